/*
 * Defines which guest portal settings a call may send, and derives the stored type from the same
 * checks. The type of the portal is required, while each page can be left out. Both pages are
 * described in full, so a page that is sent has to pass the checks of all its members.
 */
import {
  ApiGuestPortalProvider,
  ApiGuestPortalProviderRegion,
  ApiGuestPortalType,
  ApiSocialLogin,
} from '../../../src/common/vocabulary/api-enums.ts';
import { type Check, clearable, flag, listOf, number, oneOf, optional, type Read, record, text } from '../../body.ts';
import { Refusal } from '../../http.ts';
import { radiusMembers } from '../../networks/state/radius-settings.ts';

/**
 * Counts characters of the whole data URL, not bytes of the image. The prefix takes 23, which
 * leaves 29,977 for base64, or about 22 kB of JPEG.
 */
const greatestLogo = 30_000;

/**
 * An empty text passes without the prefix. Null is left to `clearable`, which wraps this check in
 * the page below.
 */
const logo: Check<string> = (value, name) => {
  const sent = text(value, name);
  if (sent === '' || (sent.startsWith('data:image/jpeg;base64,') && sent.length <= greatestLogo)) return sent;
  throw new Refusal(400, { error: `${name} must be a small JPEG` });
};

/** The portal page that the devices of the site provide. */
const internalPage = record({
  backgroundColor: text,
  welcomeMsgText: text,
  welcomeMsgFontSizeInPx: number,
  welcomeMsgFontColor: text,
  welcomeMsgFontFamily: text,
  logoImageFile: clearable(logo),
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

/** The portal page of an external provider, or on the customer's own server. */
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

/** The settings of the guest portal that users can change. */
export const guestPortalMembers = {
  guestPortalType: oneOf(Object.values(ApiGuestPortalType)),
  internalAckPageSettings: optional(internalPage),
  externalPageSettings: optional(externalPage),
};

/**
 * `Required` reaches the top level alone: a stored portal has both pages, even though a call may
 * omit them, but members such as `provider` stay optional inside their page.
 */
export type GuestPortal = Required<Read<typeof guestPortalMembers>>;
