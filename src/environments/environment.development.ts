/*
 * Lets the app run in a browser without a phone: requests go to a local server, and the scanner
 * and Bluetooth are replaced.
 */
import type { BuildEnvironment } from './build-environment';
import { SimulatedBluetooth } from './simulated-bluetooth';

const cloud = 'http://localhost:8101';

/** The simulated cloud on this computer. */
export const environment: BuildEnvironment = {
  production: false,
  whiteLabellingName: 'Tovanel',
  urlRestApi: cloud,
  urlHealthApi: `${cloud}/health`,
  ssoEnv: 'DEV',
  ssoBaseUrl: { PRD: 'http://sso.localhost:8101', DEV: 'http://sso.localhost:8101' },
  ssoRedirectUrl: `${cloud}/portal`,
  locale: '',
  ssoClientIdAuthZ: '00000000-0000-4000-8000-000000000001',
  ssoAdminCredential: '00000000-0000-4000-8000-000000000002',
  phoneStandIns: {
    // Cancelling gives null and an empty entry gives an empty text; both become undefined.
    scanBarcode: () => prompt('Text of the barcode') || undefined,
    // The account is passed as a function and read when a scan starts, so a later change of
    // account counts.
    getBluetooth: (getAccount) => new SimulatedBluetooth(cloud, getAccount),
  },
};
