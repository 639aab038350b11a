/*
 * Answers what an app asks before anyone signs in: whether the server is up, whether it supports
 * the app's version of the interface, and which countries there are.
 */
import { ApiCountryCode } from '../../src/common/vocabulary/api-enums.ts';
import { oneOf, optional, read, text } from '../body.ts';
import type { Call, Route } from '../route.ts';

export const apiVersion = 13;

/**
 * The push token can be missing or null, while the other members are required.
 */
export const mobileDevice = {
  kind: oneOf(['mobileDevice']),
  appVersion: text,
  locale: text,
  fcmRegistrationToken: optional(text),
};

/** Calls that need no sign-in. */
export const publicRoutes: Route<Call>[] = [
  { method: 'GET', path: 'health', answer: () => ({ status: 'ok' }) },
  {
    method: 'POST',
    path: 'public/portalManager',
    answer: ({ body, headers }) => {
      read(body, mobileDevice);
      // Headers are text, so the number is compared as 13 in text form. A missing header counts as
      // unsupported.
      return {
        restApiMinimumVersion: apiVersion,
        restApiCurrentVersion: apiVersion,
        isApiSupported: headers['x-zyn-api-version'] === String(apiVersion),
      };
    },
  },
  {
    method: 'GET',
    path: 'public/country',
    answer: () => ({ countryCode: 'US', supportedCountryCodes: Object.values(ApiCountryCode) }),
  },
];
