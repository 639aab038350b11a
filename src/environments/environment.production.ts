/*
 * Gives a release its addresses and the app's credentials, which are only declared names here
 * until the build puts in their values.
 */
import type { BuildEnvironment } from './build-environment';

/** Replaced by the build from the variables TOVANEL_SSO_CLIENT_ID and TOVANEL_SSO_ADMIN_CREDENTIAL. */
declare const SSO_CLIENT_ID: string;
declare const SSO_ADMIN_CREDENTIAL: string;

/**
 * The partner edition copies this object, so a change here reaches it too, except for the brand
 * name.
 */
export const environment: BuildEnvironment = {
  production: true,
  whiteLabellingName: 'Tovanel',
  urlRestApi: 'https://api.tovanel.example',
  urlHealthApi: 'https://health.tovanel.example/status',
  ssoEnv: 'PRD',
  ssoBaseUrl: { PRD: 'https://sso.tovanel.example', DEV: 'https://sso-test.tovanel.example' },
  ssoRedirectUrl: 'https://portal.tovanel.example/',
  locale: 'en-us',
  ssoClientIdAuthZ: SSO_CLIENT_ID,
  ssoAdminCredential: SSO_ADMIN_CREDENTIAL,
};
