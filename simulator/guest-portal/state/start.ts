/*
 * Puts together the guest portal that a site starts with. Two complete base pages, one internal
 * and one external, serve as defaults. The named portals hold just the top-level members that
 * differ, and `startGuestPortal` lays the chosen one over the defaults. Because these merges are
 * shallow, a portal that changes a page must supply the whole page, which is why the pages here
 * spread a base page first.
 */
import { readFileSync } from 'node:fs';
import type { GuestPortal } from './guest-portal.ts';

/**
 * Taken from `GuestPortal`, so that a member added to the checks is demanded here too.
 */
type InternalPage = GuestPortal['internalAckPageSettings'];
type ExternalPage = GuestPortal['externalPageSettings'];

/**
 * The shared text colour of the welcome message, the terms title and the agreement.
 */
const ink = '#22303C';

/**
 * Also the base of `designedPage`, so a change here shows there wherever that page doesn't
 * override it.
 */
const plainPage: InternalPage = {
  backgroundColor: '#FFFFFF',
  welcomeMsgText: 'Welcome to our guest Wi-Fi',
  welcomeMsgFontSizeInPx: 32,
  welcomeMsgFontColor: ink,
  welcomeMsgFontFamily: 'Georgia',
  logoImageFile: null,
  termsTitle: 'Terms of use',
  termsTitleFontSizeInPx: 18,
  termsTitleFontColor: ink,
  termsTitleFontFamily: 'Verdana',
  termsContent:
    'Be kind to the other guests: no large downloads in the evening. We keep no record of the pages you visit.',
  termsAgreeText: 'I agree to the terms of use',
  termsAgreeTextFontColor: ink,
  termsAgreeTextFontFamily: 'Verdana',
  acceptBtnText: 'Go online',
  acceptBtnBorderRadiusInPx: 8,
  acceptBtnBackgroundColor: '#0B6E4F',
  acceptBtnFontColor: '#FFFFFF',
  acceptBtnFontFamily: 'Verdana',
  redirectUrl: 'https://www.example.com/',
};

/**
 * `provider` and `region` are left out, not null: their checks are optional but not clearable.
 */
const noProvider: ExternalPage = {
  socialWifiIdentifier: null,
  serverHost: null,
  serverUrlPath: null,
  serverPort: null,
  useHttps: null,
  redirectUrl: null,
  whitelistedDomains: [],
  socialLogins: [],
  isAuthenticationRequired: false,
  isRadiusAccountingEnabled: false,
  radiusServerPrimary: null,
  isSecondaryRadiusServerEnabled: false,
  radiusServerSecondary: null,
  radiusNasIpSettings: { useNasIpAddress: false, nasIpAddress: null },
};

/**
 * Replaces `ink` for the welcome message and the terms title; the agreement text keeps `ink`.
 */
const deepBlue = '#17405C';
/**
 * Read once when the module loads, relative to this module and not to the working directory, so a
 * missing image stops the import. If the finished data URL grew beyond 30,000 characters, the logo
 * check would refuse the page when a client sends it back.
 */
const logo = readFileSync(new URL('logo.jpg', import.meta.url)).toString('base64');

/** A page with its own logo and colours. */
const designedPage: InternalPage = {
  ...plainPage,
  backgroundColor: '#F7EFE0',
  welcomeMsgText: 'Welcome to Riverside Office',
  welcomeMsgFontSizeInPx: 40,
  welcomeMsgFontColor: deepBlue,
  logoImageFile: `data:image/jpeg;base64,${logo}`,
  termsTitleFontColor: deepBlue,
  termsTitleFontFamily: 'Trebuchet MS',
  termsContent: [
    'Our Wi-Fi is free for everybody who visits us.',
    "Be kind to the other guests: no large downloads during the day. We keep no record of the pages you visit, and we can't help with your own device.",
    'Whoever breaks the law here is on their own. We may end the service at any time.',
  ].join('\n\n'),
  acceptBtnBorderRadiusInPx: 20,
  acceptBtnBackgroundColor: '#B4530A',
  acceptBtnFontFamily: 'Trebuchet MS',
};

/**
 * The primary and secondary servers differ just in host and secret. 1812 and 1813 are the usual
 * RADIUS ports for authentication and accounting.
 */
const radiusServer = { timeout: 5, retryCount: 3, authPort: 1812, accountingPort: 1813 };

/**
 * `satisfies` checks each entry but keeps the exact keys, from which `GuestPortalKind` is made. A
 * plain type annotation would turn them into any string.
 */
const portals = {
  designed: { internalAckPageSettings: designedPage },
  /** A provider that identifies the site by an id. */
  provider: {
    guestPortalType: 'external',
    externalPageSettings: {
      ...noProvider,
      provider: 'aislelabs',
      region: 'aislelabs-public',
      socialWifiIdentifier: 'market-street-7731',
      socialLogins: ['facebook', 'linkedin'],
      whitelistedDomains: ['shop.example.com', 'loyalty.example.com', 'parking.example.org'],
    },
  },
  /** Providers in Asia offer more social logins. */
  asianProvider: {
    guestPortalType: 'external',
    externalPageSettings: {
      ...noProvider,
      provider: 'purple',
      region: 'purple-apac',
      socialLogins: ['facebook', 'weibo', 'wechat'],
      whitelistedDomains: ['courses.example.in'],
    },
  },
  /** The customer's own server, on which guests sign in. */
  ownServer: {
    guestPortalType: 'external',
    externalPageSettings: {
      ...noProvider,
      provider: 'custom',
      serverHost: 'visitors.example.com',
      serverPort: 8443,
      serverUrlPath: '/sign-in?site=warehouse',
      useHttps: true,
      redirectUrl: 'https://www.example.com/safety',
      whitelistedDomains: ['maps.example.com'],
      isAuthenticationRequired: true,
      isRadiusAccountingEnabled: true,
      radiusServerPrimary: { ...radiusServer, serverHost: '192.168.8.20', sharedSecret: 'seven-silver-pallets' },
      isSecondaryRadiusServerEnabled: true,
      radiusServerSecondary: { ...radiusServer, serverHost: '192.168.8.21', sharedSecret: 'eight-copper-crates' },
      radiusNasIdentifier: 'warehouse',
      radiusNasIpSettings: { useNasIpAddress: true, nasIpAddress: '192.168.8.1' },
    },
  },
  /** A service that is no longer supported. */
  withdrawn: { guestPortalType: 'facebook' },
} satisfies Record<string, Partial<GuestPortal>>;

export type GuestPortalKind = keyof typeof portals;

/** Creates the guest portal that a site has at the start. */
export function startGuestPortal(kind?: GuestPortalKind): GuestPortal {
  // The chosen portal comes last so that it wins. `withdrawn` changes the type alone and keeps
  // both default pages, `designed` keeps the type `internalAck`, and without a kind nothing is
  // overridden. The page objects are shared between the sites that start with them, so a change
  // must replace a page and not modify it in place.
  return {
    guestPortalType: 'internalAck',
    internalAckPageSettings: plainPage,
    externalPageSettings: noProvider,
    ...(kind && portals[kind]),
  };
}
