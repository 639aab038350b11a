import { Refusal, type SiteCall } from '../route.ts';
import type { Site } from '../site/site.ts';
import { type AllowListPlace, allowListRoutes } from './allow-list.ts';
import { hasAllowList, type WirelessNetwork } from './networks.ts';

export function allowListPlaceOf({ clients, networks }: Site, network: WirelessNetwork): AllowListPlace {
  return {
    id: network.id,
    list: network.allowList,
    clients: clients.onWireless(network),
    lists: networks.wireless.filter(hasAllowList).map(({ allowList }) => allowList),
  };
}

function requirePlace({ site, params }: SiteCall): AllowListPlace {
  const network = site.networks.findWireless(params.id);
  if (!network || !hasAllowList(network)) throw new Refusal(404);
  return allowListPlaceOf(site, network);
}

export const extendWirelessNetworkAllowList = allowListRoutes('extendWirelessNetworkAllowList', requirePlace);
