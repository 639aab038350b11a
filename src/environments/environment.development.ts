import type { BuildEnvironment } from './build-environment';

/** The simulated cloud on this computer. */
export const environment: BuildEnvironment = {
  production: false,
  whiteLabellingName: 'Tovanel',
  urlRestApi: 'http://localhost:8101',
  urlHealthApi: 'http://localhost:8101/health',
  ssoEnv: 'DEV',
  ssoBaseUrl: { PRD: 'http://sso.localhost:8101', DEV: 'http://sso.localhost:8101' },
  ssoRedirectUrl: 'http://localhost:8101/portal',
  locale: '',
  ssoClientIdAuthZ: '00000000-0000-4000-8000-000000000001',
  ssoAdminCredential: '00000000-0000-4000-8000-000000000002',
  phoneStandIns: { scanBarcode: () => prompt('Text of the barcode') || undefined },
};
