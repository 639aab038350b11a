import { existing, type SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { type AllowListPlace, allowListRoutes } from './allow-list.ts';
import { hasAllowList, type WirelessNetwork } from './network.ts';

export function allowListPlaceOf({ clients, networks }: Site, network: WirelessNetwork): AllowListPlace {
  return {
    id: network.id,
    list: network.allowList,
    clients: clients.onWireless(network),
    lists: networks.wireless.filter(hasAllowList).map(({ allowList }) => allowList),
  };
}

function requirePlace({ site, params }: SiteCall): AllowListPlace {
  const network = site.networks.wireless.filter(hasAllowList).find(({ id }) => id === params.id);
  return allowListPlaceOf(site, existing(network));
}

export const extendWirelessNetworkAllowList = allowListRoutes('extendWirelessNetworkAllowList', requirePlace);
