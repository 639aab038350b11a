/*
 * Checks the defaults of `LandingPageSummary` where an absent value means something else than
 * false or zero.
 */
import { describe, expect, it } from 'vitest';
import { NetworkTopology } from './network-topology';
import { type LandingPageData, LandingPageSummary } from './landing-page-summary';

const summary = (data: Partial<LandingPageData>) => new LandingPageSummary({ siteName: 'Home', ...data });

describe('LandingPageSummary', () => {
  const { WIRELESS, WIRED, WIRELESS_AND_WIRED } = NetworkTopology;

  // Without flags, a site shows only its wireless networks. If both flags are false, it counts as
  // showing both kinds, hence 2 + 3 = 5.
  it.each<[Partial<LandingPageData>, NetworkTopology, number]>([
    [{}, WIRELESS, 2],
    [{ shouldShowWiredNetworks: true }, WIRELESS_AND_WIRED, 5],
    [{ shouldShowWiredNetworks: true, shouldShowWirelessNetworks: false }, WIRED, 3],
    [{ shouldShowWiredNetworks: false, shouldShowWirelessNetworks: false }, WIRELESS_AND_WIRED, 5],
  ])('of a site with %o counts the networks it shows', (data, topology, count) => {
    const page = summary({ currentlyActiveWirelessNetworksCount: 2, currentlyActiveWiredNetworksCount: 3, ...data });
    expect(page.getNetworkTopology()).toBe(topology);
    expect(page.getTotalVisibleActiveNetworksCount()).toBe(count);
  });

  it('tells no traffic from unknown traffic', () => {
    // The parameter is optional so that `trafficOf()` can stand for a reply without the value,
    // while 0 is a real measurement.
    const trafficOf = (bytes?: number) =>
      summary({ totalDataTransferredDuringLast24HoursInBytes: bytes }).totalDataTransferredDuringLast24Hours;
    expect(trafficOf(0)?.getValueInBytes()).toBe(0);
    expect(trafficOf()).toBeUndefined();
  });
});
