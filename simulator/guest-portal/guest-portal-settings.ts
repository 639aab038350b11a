import {
  ApiGuestPortalProvider,
  ApiGuestPortalProviderRegion,
  ApiGuestPortalType,
  ApiSocialLogin,
} from '../../src/common/vocabulary/api-enums.ts';
import { clearable, flag, listOf, number, oneOf, optional, read, record, text } from '../body.ts';
import type { Route, SiteCall } from '../route.ts';
import { radiusMembers } from '../networks/radius-settings.ts';

/** The page that the devices serve themselves. */
const internalPage = record({
  backgroundColor: text,
  welcomeMsgText: text,
  welcomeMsgFontSizeInPx: number,
  welcomeMsgFontColor: text,
  welcomeMsgFontFamily: text,
  logoImageFile: clearable(text),
  termsTitle: text,
  termsTitleFontSizeInPx: number,
  termsTitleFontColor: text,
  termsTitleFontFamily: text,
  termsContent: text,
  termsAgreeText: text,
  termsAgreeTextFontColor: text,
  termsAgreeTextFontFamily: text,
  acceptBtnText: text,
  acceptBtnBorderRadiusInPx: number,
  acceptBtnBackgroundColor: text,
  acceptBtnFontColor: text,
  acceptBtnFontFamily: text,
  redirectUrl: clearable(text),
});

/** The page of a portal provider, or of a server of one's own. */
const externalPage = record({
  socialWifiIdentifier: clearable(text),
  serverHost: clearable(text),
  serverUrlPath: clearable(text),
  serverPort: clearable(number),
  useHttps: clearable(flag),
  redirectUrl: clearable(text),
  whitelistedDomains: listOf(text),
  provider: optional(oneOf(Object.values(ApiGuestPortalProvider))),
  region: optional(oneOf(Object.values(ApiGuestPortalProviderRegion))),
  socialLogins: optional(listOf(oneOf(Object.values(ApiSocialLogin)))),
  isAuthenticationRequired: flag,
  ...radiusMembers,
});

export interface GuestPortal {
  guestPortalType: ApiGuestPortalType;
  internalAckPageSettings: ReturnType<typeof internalPage>;
  externalPageSettings: ReturnType<typeof externalPage>;
}

const ink = '#22303C';

export const startGuestPortal: GuestPortal = {
  guestPortalType: 'internalAck',
  internalAckPageSettings: {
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
  },
  externalPageSettings: {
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
  },
};

/** The sites that a social login needs, reachable without having passed the portal. */
const socialLoginDomainsMap: Record<ApiSocialLogin, string[]> = {
  facebook: ['facebook.com', 'fbcdn.net'],
  twitter: ['twitter.com', 'twimg.com'],
  linkedin: ['linkedin.com', 'licdn.com'],
  weibo: ['weibo.com'],
  wechat: ['wechat.com', 'weixin.qq.com'],
  instagram: ['instagram.com', 'cdninstagram.com'],
};

function portalRecord({ externalPageSettings, ...portal }: GuestPortal) {
  return {
    ...portal,
    externalPageSettings: { id: 'external-portal', ...externalPageSettings, socialLoginDomainsMap },
  };
}

export const guestPortalSettings: Route<SiteCall>[] = [
  { method: 'GET', path: 'guestPortalSettings', answer: ({ site }) => portalRecord(site.networks.guestPortal) },
  {
    method: 'PUT',
    path: 'guestPortalSettings',
    answer: ({ site, body }) => {
      const sent = read(body, {
        guestPortalType: oneOf(Object.values(ApiGuestPortalType)),
        internalAckPageSettings: optional(internalPage),
        externalPageSettings: optional(externalPage),
      });
      site.networks.guestPortal = { ...site.networks.guestPortal, ...sent };
      return portalRecord(site.networks.guestPortal);
    },
  },
];
