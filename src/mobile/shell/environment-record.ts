/*
 * Describes the clouds that the app can use: the one of the build, which is the default, and a
 * fixed list for tests. `EnvironmentConfigService` offers them as choices and returns the record
 * whose `id` was saved.
 */
import { environment } from '@environment';
import { type CloudSettings } from '@common/session/config-service';

/** A cloud that the app can connect to. */
export interface EnvironmentRecord extends CloudSettings {
  /**
   * Kept in the storage as the user's choice. After a rename, an older choice matches no entry,
   * and the default is used.
   */
  readonly id: string;
  readonly label: string;
}

/**
 * `locale` is set only if the build isn't for production, and an empty one becomes undefined.
 */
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
/**
 * Shared by the test clouds except 'maintenance', which takes the health address of the build.
 */
const urlHealthApi = 'https://health-test.tovanel.example/status';

/** Clouds for tests. */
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
