/*
 * Lists, shows and deletes the sites of an account. The role in a record depends on who asks, so
 * siteRecord needs the account as well as the site.
 */
import { type AccountCall, Refusal, type Route } from '../route.ts';
import type { Site } from '../site/site.ts';
import type { Account } from './account.ts';

export function siteRecord(site: Site, account: Account) {
  const { id, name, timezoneIana, provider, alerts } = site;
  return {
    id,
    name,
    timezoneIana,
    userRoleOnSite: site.memberOf(account.email)?.role,
    mspId: provider?.id,
    mspName: provider?.name,
    ...alerts.healthRecord(),
  };
}

/**
 * An unknown id gives 404, and a site without the caller among its members gives 403. Calls for a
 * single site go through here first.
 */
function requireSite({ world, account, params }: AccountCall): Site {
  const site = world.sites.get(params.siteId);
  if (!site) throw new Refusal(404);
  if (!site.memberOf(account.email)) throw new Refusal(403);
  return site;
}

export const sites: Route<AccountCall>[] = [
  {
    method: 'GET',
    path: 'sites',
    answer: ({ world, account }) => ({
      elements: world.sitesOf(account).map((site) => siteRecord(site, account)),
    }),
  },
  { method: 'GET', path: 'sites/:siteId', answer: (call) => siteRecord(requireSite(call), call.account) },
  {
    method: 'DELETE',
    path: 'sites/:siteId',
    answer: (call) => {
      const site = requireSite(call);
      // Removing the site from the map would not release its devices, so that is done first.
      for (const device of site.devices.all) site.devices.release(device);
      call.world.sites.delete(site.id);
    },
  },
];
