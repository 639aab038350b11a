/*
 * Lets a site's guest portal settings be read and changed. Both calls reply through
 * `portalRecord`, so a change returns the same form as a read.
 */
import type { ApiSocialLogin } from '../../src/common/vocabulary/api-enums.ts';
import { read } from '../body.ts';
import type { Route, SiteCall } from '../route.ts';
import { type GuestPortal, guestPortalMembers } from './state/guest-portal.ts';

/** The domains that each social login needs. Guests can reach them before they have signed in. */
const socialLoginDomainsMap: Record<ApiSocialLogin, string[]> = {
  facebook: ['facebook.com', 'fbcdn.net'],
  twitter: ['twitter.com', 'twimg.com'],
  linkedin: ['linkedin.com', 'licdn.com'],
  weibo: ['weibo.com'],
  wechat: ['wechat.com', 'weixin.qq.com'],
  instagram: ['instagram.com', 'cdninstagram.com'],
};

/**
 * The id and the domains are added to the reply alone; the stored portal doesn't contain them.
 */
function portalRecord({ externalPageSettings, ...portal }: GuestPortal) {
  return {
    ...portal,
    externalPageSettings: { id: 'external-portal', ...externalPageSettings, socialLoginDomainsMap },
  };
}

export const guestPortalSettings: Route<SiteCall>[] = [
  { method: 'GET', path: 'guestPortalSettings', answer: ({ site }) => portalRecord(site.guestPortal) },
  {
    method: 'PUT',
    path: 'guestPortalSettings',
    answer: ({ site, body }) => {
      // `read` runs before the assignment, so a refused body changes nothing. The merge is
      // shallow: a page that is sent replaces the stored page as a whole.
      site.guestPortal = { ...site.guestPortal, ...read(body, guestPortalMembers) };
      return portalRecord(site.guestPortal);
    },
  },
];
