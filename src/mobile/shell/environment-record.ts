import { environment } from '@environment';

/** A cloud that the app can talk to. */
export interface EnvironmentRecord {
  readonly id: string;
  readonly label: string;
  readonly urlRestApi: string;
  readonly urlHealthApi: string;
  readonly ssoRedirectUrl: string;
  readonly ssoEnv: string;
  /** The language that it forces on the app, if any. */
  readonly locale?: string;
}

export const defaultEnvironment: EnvironmentRecord = {
  id: 'default',
  label: 'Production (default)',
  urlRestApi: environment.urlRestApi,
  urlHealthApi: environment.urlHealthApi,
  ssoRedirectUrl: environment.ssoRedirectUrl,
  ssoEnv: environment.ssoEnv,
  locale: environment.production ? undefined : environment.locale || undefined,
};

const { ssoRedirectUrl } = environment;
const urlHealthApi = 'https://health-test.tovanel.example/status';

/** For tests of the app against clouds that are not in production. */
export const debugEnvironments: readonly EnvironmentRecord[] = [
  {
    id: 'BetaDemo',
    label: 'Beta',
    urlRestApi: 'https://api-beta.tovanel.example',
    urlHealthApi,
    ssoRedirectUrl,
    ssoEnv: 'PRD',
  },
  {
    id: 'AlphaUsers',
    label: 'Alpha',
    urlRestApi: 'https://api-alpha.tovanel.example',
    urlHealthApi,
    ssoRedirectUrl,
    ssoEnv: 'PRD',
  },
  {
    id: 'maintenance',
    label: 'Maintenance',
    urlRestApi: 'https://api-maintenance.tovanel.example',
    urlHealthApi: environment.urlHealthApi,
    ssoRedirectUrl,
    ssoEnv: 'PRD',
  },
  {
    id: 'QALAB-MTL',
    label: 'QALab-Mtl',
    urlRestApi: 'https://api-qalab.tovanel.example',
    urlHealthApi,
    ssoRedirectUrl,
    ssoEnv: 'DEV',
  },
];
