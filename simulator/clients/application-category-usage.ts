/*
 * Answers how much traffic each category of applications had, for each wireless network and for
 * the wired clients together, and lets the app block a category on wireless networks. A read adds
 * up the traffic of the clients afresh. A block changes nothing but the `blockedCategories` of a
 * network: the next read reports it, and the clients' traffic gets to know it when they catch up.
 */
import { ApiApplicationCategory } from '../../src/common/vocabulary/api-enums.ts';
import { listOf, oneOf, read, record, text } from '../body.ts';
import { Refusal } from '../http.ts';
import type { WirelessNetwork } from '../networks/state/network.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import type { Client } from './state/clients.ts';
import { type Amount, isBlockable, sumOf, topApplications } from './state/traffic.ts';

/** The total traffic of these clients by category. */
export function usageByCategory(clients: Client[]): Map<ApiApplicationCategory, Amount> {
  const sums = new Map<ApiApplicationCategory, Amount>();
  for (const [category, amount] of clients.flatMap(({ traffic }) => traffic.byCategory)) {
    // A category that comes up for the first time is added to zero. Two clients with 100 and 50
    // bytes downstream give 150.
    sums.set(category, sumOf([amount, sums.get(category) ?? { downstream: 0, upstream: 0 }]));
  }
  return sums;
}

/**
 * Without a network the elements stand for wired clients: `networkSsid` is null and nothing counts
 * as blocked.
 */
function elementsOf(clients: Client[], network?: WirelessNetwork) {
  const usage = usageByCategory(clients);
  // Blocked categories stay in the list even without traffic, so that they can be allowed again.
  const categories = new Set([...usage.keys(), ...(network?.blockedCategories ?? [])]);
  return [...categories].map((applicationCategory) => {
    const { downstream, upstream } = usage.get(applicationCategory) ?? { downstream: 0, upstream: 0 };
    return {
      applicationCategory,
      networkSsid: network?.networkName ?? null,
      downstreamDataTransferredDuringLast24HoursInBytes: downstream,
      upstreamDataTransferredDuringLast24HoursInBytes: upstream,
      isBlocked: network?.blockedCategories.has(applicationCategory) ?? false,
      isBlockable: isBlockable(applicationCategory),
      applicationUsage: topApplications(applicationCategory, downstream + upstream),
    };
  });
}

function usageRecord({ clients, networks }: Site) {
  const elements = [
    ...networks.wireless.flatMap((network) => elementsOf(clients.onWireless(network), network)),
    ...elementsOf(clients.all.filter(({ clientType }) => clientType === 'wired')),
  ];
  // One blocked category is enough for an element, so a site can have no traffic at all and still
  // not be pending.
  return { pendingAvailability: elements.length === 0, elements };
}

function setBlocked({ site, body }: SiteCall): void {
  const { networksApplicationBlockStatus: sent } = read(body, {
    networksApplicationBlockStatus: record({
      blockedNetworkIds: listOf(text),
      unblockedNetworkIds: listOf(text),
      applicationCategory: oneOf(Object.values(ApiApplicationCategory)),
    }),
  });
  const { applicationCategory } = sent;
  // Comes before the loop, so that a refused category leaves the networks as they were.
  if (!isBlockable(applicationCategory)) throw new Refusal(400, { error: `${applicationCategory} can't be blocked` });
  for (const { id, blockedCategories } of site.networks.wireless) {
    // An id in both lists ends up unblocked, since the deletion runs second. Ids that match no
    // wireless network are passed over without an error.
    if (sent.blockedNetworkIds.includes(id)) blockedCategories.add(applicationCategory);
    if (sent.unblockedNetworkIds.includes(id)) blockedCategories.delete(applicationCategory);
  }
}

export const applicationCategoryUsage: Route<SiteCall>[] = [
  { method: 'GET', path: 'applicationCategoryUsage', answer: ({ site }) => usageRecord(site) },
  {
    method: 'POST',
    path: 'applicationCategoryUsage',
    action: 'updateNetworksApplicationBlockStatus',
    answer: setBlocked,
  },
];
