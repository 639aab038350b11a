/*
 * Ranks clients by their traffic of the last day for the usage call. The network in the path
 * selects the clients and the optional category in the query selects which of their traffic
 * counts; clients with none are dropped.
 */
import type { Route, SiteCall } from '../route.ts';
import type { Client } from './state/clients.ts';

function clientsOn({ site, params }: SiteCall): Client[] {
  // Includes wired and offline clients, whereas a single network gives its wireless clients alone.
  if (params.network === 'allNetworks') return site.clients.all;
  // The app sends either the SSID or the id of a network.
  const network = site.networks.wireless.find(({ id, networkName }) => [id, networkName].includes(params.network));
  // An unknown network gives an empty ranking, not an error.
  return network ? site.clients.onWireless(network) : [];
}

/** The clients with the most traffic in a category. */
function ranking(call: SiteCall) {
  const wanted = call.query.get('appCategory') ?? 'allAppCategories';
  return clientsOn(call)
    .map((client) => {
      const amounts = client.traffic.byCategory.filter(
        ([category]) => wanted === 'allAppCategories' || category === wanted,
      );
      // Without a wanted category, each client reports its own largest one, while its bytes cover
      // all categories.
      return {
        clientName: client.name ?? client.macAddress,
        clientId: client.id,
        dataTransferredDuringLast24HoursInBytes: amounts.reduce(
          (sum, [, { downstream, upstream }]) => sum + downstream + upstream,
          0,
        ),
        clientCurrentlyActive: client.isOnline,
        applicationCategory: wanted === 'allAppCategories' ? client.traffic.topCategory : wanted,
      };
    })
    .filter(({ dataTransferredDuringLast24HoursInBytes: bytes }) => bytes > 0)
    .sort((a, b) => b.dataTransferredDuringLast24HoursInBytes - a.dataTransferredDuringLast24HoursInBytes);
}

export const stats: Route<SiteCall>[] = [
  { method: 'GET', path: 'stats/:network/client/usage', answer: (call) => ({ elements: ranking(call) }) },
];
