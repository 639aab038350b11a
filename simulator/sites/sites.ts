/*
 * Lists, reads and deletes the sites of an account. The list and the single site share one record,
 * which combines the site's identity with its current health. The role in it is that of the
 * account that asks, so two users can get different records of the same site.
 */
import type { Account } from '../account/state/account.ts';
import { releaseDevice } from '../devices/rules/coming-and-going.ts';
import { healthRecord } from '../monitoring/rules/alerts.ts';
import type { AccountCall, Route } from '../route.ts';
import type { Site } from './site.ts';

export function siteRecord(site: Site, account: Account) {
  const { id, name, timezoneIana, provider } = site;
  return {
    id,
    name,
    timezoneIana,
    userRoleOnSite: site.memberOf(account.email)?.role,
    mspId: provider?.id,
    mspName: provider?.name,
    ...healthRecord(site),
  };
}

export const sites: Route<AccountCall>[] = [
  {
    method: 'GET',
    path: 'sites',
    answer: ({ world, account }) => ({
      elements: world.sitesOf(account).map((site) => siteRecord(site, account)),
    }),
  },
  {
    method: 'GET',
    path: 'sites/:siteId',
    answer: ({ world, account, params }) => siteRecord(world.siteOf(account, params.siteId), account),
  },
  {
    method: 'DELETE',
    path: 'sites/:siteId',
    answer: ({ world, account, params }) => {
      const site = world.siteOf(account, params.siteId);
      // The devices are released while the site still exists, because releasing needs it. Deleting
      // only the site would leave them attached to it.
      for (const device of site.devices.all) releaseDevice(site, device);
      world.sites.delete(site.id);
    },
  },
];
