/*
 * Offers the allow lists of wireless networks as a resource of their own, addressed by the id of
 * the network.
 */
import { existing } from '../http.ts';
import type { SiteCall } from '../route.ts';
import { allowListRoutes } from './allow-list-routes.ts';
import { type AllowListPlace, allowListPlaceOf } from './rules/allow-lists.ts';
import { hasAllowList } from './state/network.ts';

/**
 * A network that hasAllowList filters out is treated like an unknown id.
 */
function requirePlace({ site, params }: SiteCall): AllowListPlace {
  const network = site.networks.wireless.filter(hasAllowList).find(({ id }) => id === params.id);
  return allowListPlaceOf(site, existing(network));
}

export const extendWirelessNetworkAllowList = allowListRoutes('extendWirelessNetworkAllowList', requirePlace);
