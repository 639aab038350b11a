/*
 * Builds one container from seven elements on two wireless networks and the wire, and checks its
 * orders, sums and lookups; smaller containers cover missing elements, missing figures and wired
 * traffic alone. The shared container is only read, so the tests don't depend on each other.
 */
import { describe, expect, it } from 'vitest';
import { type ApiApplicationCategory } from '@common/vocabulary/api-enums';
import { ApplicationCategory } from './application-category';
import { ApplicationUsageContainer, type NetworkCategoryUsageData } from './application-usage-container';

/**
 * Puts one byte of the amount into the upload and the rest into the download, so an element's
 * total is exactly the number given: 10 becomes 9 + 1. The number is used as bytes, without
 * conversion.
 */
const element = (
  applicationCategory: ApiApplicationCategory,
  networkSsid: string | null,
  megabytes: number,
  more: Partial<NetworkCategoryUsageData> = {},
): NetworkCategoryUsageData => ({
  applicationCategory,
  networkSsid,
  downstreamDataTransferredDuringLast24HoursInBytes: megabytes - 1,
  upstreamDataTransferredDuringLast24HoursInBytes: 1,
  isBlockable: true,
  ...more,
});

describe('ApplicationUsageContainer', () => {
  const applicationUsage = [{ applicationName: 'Videos', dataTransferredInBytes: 5 }];
  // The amounts add up to 285: 45 on Staff, 140 on Guests and 100 wired.
  const usage = new ApplicationUsageContainer({
    elements: [
      element('web', 'Staff', 10),
      element('gaming', 'Staff', 5, { isBlocked: true }),
      element('streaming', 'Staff', 30),
      element('streaming', 'Guests', 40, { isBlocked: true, applicationUsage }),
      element('wired', null, 100, { isBlockable: false }),
      element('web', 'Guests', 10),
      element('gaming', 'Guests', 90, { isBlocked: true, isBlockable: false }),
    ],
  });
  const idsOf = (list: { id: string }[]) => list.map(({ id }) => id);

  it('sorts blocked categories last', () => {
    // Over all networks gaming has 95 and streaming 70, but gaming is blocked on both its networks
    // and goes last, while streaming is blocked on one and keeps its place by traffic.
    expect(idsOf(usage.getApplicationUsageSortedListAllNetworks())).toEqual(['wired', 'streaming', 'web', 'gaming']);
    // Both streaming and gaming are blocked on Guests. Gaming comes last despite its 90 against
    // 40, because it is blocked on Staff too.
    expect(idsOf(usage.getApplicationUsageSortedList('Guests'))).toEqual(['web', 'streaming', 'gaming']);
    expect(idsOf(usage.getApplicationUsageSortedList('Staff'))).toEqual(['streaming', 'web', 'gaming']);
  });

  it('can sort the categories alphabetically', () => {
    expect(idsOf(usage.getApplicationAlphabeticalSortedListAllNetworks())).toEqual([
      'gaming',
      'streaming',
      'web',
      'wired',
    ]);
    expect(idsOf(usage.getApplicationAlphabeticalSortedList('Guests'))).toEqual(['gaming', 'streaming', 'web']);
  });

  it('adds up a category over all networks', () => {
    const streaming = usage.getApplication(ApplicationCategory.STREAMING);
    expect(streaming?.getDataTransferred().getValueInBytes()).toBe(70);
    expect(streaming?.getUsagePercent()).toBeCloseTo((70 / 285) * 100);
    expect(streaming?.getTopApplications()).toEqual(applicationUsage);
    // The last gaming element, the one on Guests, decides.
    expect(usage.getApplication(ApplicationCategory.GAMING)?.isBlockable).toBe(false);
    expect(usage.getApplicationByNetwork(ApplicationCategory.STREAMING, 'Staff')?.getTopApplications()).toEqual([]);
    expect(usage.getApplicationByNetwork(ApplicationCategory.STREAMING, 'Guests')?.isBlocked('Guests')).toBe(true);
  });

  it('has totals for each network, and none for an unknown one', () => {
    // Names come in the order in which the elements first mention them, with 'null' for the wire.
    expect(usage.getNetworkSsidList()).toEqual(['Staff', 'Guests', 'null']);
    expect(usage.getTotalDataTransferredAllNetworks().getValueInBytes()).toBe(285);
    // 9 + 4 + 29 down, and one byte up for each of the three elements.
    expect(usage.getTotalDataDownloaded('Staff').getValueInBytes()).toBe(42);
    expect(usage.getTotalDataUploaded('Staff').getValueInBytes()).toBe(3);
    expect(usage.getTotalDataTransferred('Elsewhere').getValueInBytes()).toBe(0);
    expect(usage.getDataTransferred(ApplicationCategory.WEB, 'Staff').getValueInBytes()).toBe(10);
    expect(usage.getDataTransferred(ApplicationCategory.WIRED, 'Staff').getValueInBytes()).toBe(0);
    expect(new ApplicationUsageContainer({ pendingAvailability: true }).getNetworkSsidList()).toEqual([]);
  });

  it('counts an element without figures as nothing', () => {
    const odd: NetworkCategoryUsageData = { applicationCategory: 'web', networkSsid: 'Staff' };
    const withOdd = new ApplicationUsageContainer({ elements: [element('web', 'Staff', 10), odd] });
    expect(withOdd.getTotalDataTransferredAllNetworks().getValueInBytes()).toBe(10);
  });

  it('knows whether all traffic of a site is wired', () => {
    const ofElements = (...elements: NetworkCategoryUsageData[]) => new ApplicationUsageContainer({ elements });
    const wired = element('wired', null, 1);
    // In turn: wired alone, wired beside another category, and a single category that is not
    // wired.
    expect(
      [ofElements(wired), ofElements(wired, element('web', 'Staff', 1)), ofElements(element('web', 'Staff', 1))].map(
        ({ hasWiredTrafficOnly }) => hasWiredTrafficOnly,
      ),
    ).toEqual([true, false, false]);
  });
});
