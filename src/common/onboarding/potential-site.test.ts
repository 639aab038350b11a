/*
 * Checks how the cloud's answer becomes potential sites and ignored devices, and what a site says
 * when the planned networks need a device that it lacks. The records pass through the real
 * constructors, so the results depend on what the device models can do. The first test reads a
 * whole answer; the others build small sites with `siteOf` and vary the topology and the
 * connection type.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { CountryNameTable } from '@common/vocabulary/country-name-table';
import { NetworkTopology } from '@common/sites/network-topology';
import { PotentialSiteRequestError } from './potential-site-request-error';
import { SiteConnectionType } from '@common/sites/site-connection-type';
import { PotentialSite, PotentialSiteContainer, type PotentialSiteData } from './potential-site';

const accessPoint = { serialNumber: 'TVAP1001', deviceModel: 'TRESSIK', deviceType: 'accessPoint' } as const;
/**
 * Unlike the other access point, this one can also connect switches. It still has wireless, so it
 * doesn't count as a switch.
 */
const switchingAccessPoint = { serialNumber: 'TVAP1004', deviceModel: 'ELVARO', deviceType: 'accessPoint' } as const;
/**
 * The conductor is the second device, so a lookup that just takes the first one would fail.
 */
const stack = {
  availableDeviceStackId: 'free-stack',
  devices: [
    { serialNumber: 'TVSW2101', model: 'DORNAK_24G_POE_2XGT_2SFP_370W', deviceStackRole: 'backup' },
    { serialNumber: 'TVSW2102', model: 'DORNAK_24G_POE_2XGT_2SFP_370W', deviceStackRole: 'conductor' },
  ],
} as const;

/**
 * The cast lets a test give only the fields that matter to it. The id comes first, so `data` could
 * replace it.
 */
const siteOf = (data: object) => new PotentialSite({ id: 'potential-site-1', ...data } as PotentialSiteData);

beforeEach(() => {
  // The table is shared static state. It has no name for JP, which the first test relies on.
  CountryNameTable.countries = { DE: 'Germany', ES: 'Spain', FR: 'France' };
});

describe('what the cloud makes of found devices', () => {
  it('contains the possible sites, and the reasons why devices are ignored', () => {
    const { potentialSites, ignoredDevices } = new PotentialSiteContainer({
      potentialSites: [
        {
          id: 'potential-site-1',
          devices: [accessPoint],
          deviceStacks: [structuredClone(stack) as never],
          supportedRegulatoryDomainCodes: ['ES', 'FR', 'DE', 'JP'],
        },
      ],
      ignoredDevices: [
        { serialNumber: 'TVAP1008', deviceModel: 'OMBREL', ignoredReason: 'deviceAlreadyInASite' },
        { serialNumber: 'TVAP1010', deviceModel: 'FENWOLD', ignoredReason: 'deviceCurrentlyUnreachable' },
      ],
    });
    const [site] = potentialSites;
    expect(site.deviceList.map(({ model }) => model.getApiId())).toEqual(['TRESSIK']);
    expect(site.deviceStackList[0].conductor?.serialNumber).toBe('TVSW2102');
    // The access point brings the wireless part, and the stack alone brings the switching part.
    expect([site.hasWirelessCapableDevices, site.hasSwitchingOnlyCapableDevices]).toEqual([true, true]);
    // Four codes give three countries: JP has no name and is dropped. The order is that of the
    // names; sorted by code, Germany (DE) would come first.
    expect(site.countryList.map((country) => country.getStr())).toEqual(['France', 'Germany', 'Spain']);
    // The unreachable device TVAP1010 is left out, since its reason isn't one to show.
    expect(ignoredDevices.map(({ serialNumber, model }) => [serialNumber, model.getApiId()])).toEqual([
      ['TVAP1008', 'OMBREL'],
    ]);
    expect(new PotentialSiteContainer({})).toEqual({ potentialSites: [], ignoredDevices: [] });
  });

  const { WIRELESS, WIRED, WIRELESS_AND_WIRED } = NetworkTopology;
  // These sites are built while the tests are collected, before `beforeEach` runs, so they can't
  // rely on the country names.
  const onlyAccessPoint = siteOf({ devices: [accessPoint, switchingAccessPoint] });
  const onlyStack = siteOf({ deviceStacks: [stack] });

  // "Nothing found" means that there is no site at all. An empty site is another case: it gets
  // only the message about access points.
  it.each([
    ['wireless, nothing found', WIRELESS, undefined, ['deviceNotFound']],
    ['wireless, only switches', WIRELESS, onlyStack, ['deviceNotFound']],
    ['wireless, an access point', WIRELESS, onlyAccessPoint, undefined],
    ['wired, nothing found', WIRED, undefined, ['switchNotFound']],
    ['wired, only access points', WIRED, onlyAccessPoint, ['switchNotFound']],
    ['both, nothing found', WIRELESS_AND_WIRED, undefined, ['deviceNotFound', 'switchNotFound']],
    ['both, an empty site', WIRELESS_AND_WIRED, siteOf({}), ['deviceNotFound']],
    ['both, only access points', WIRELESS_AND_WIRED, onlyAccessPoint, ['switchNotFound']],
    ['both, only switches', WIRELESS_AND_WIRED, onlyStack, ['deviceNotFound']],
  ])('tells which kind of device is missing: %s', (_, topology, site, ids) => {
    expect(PotentialSite.getNetworkTopologyDeviceNotFoundMessageForSite(topology, site)?.ids).toEqual(ids);
  });

  it('needs a first device that can connect switches when the site has them behind a modem', () => {
    const { GATEWAY, PRIVATE } = SiteConnectionType;
    const missing = PotentialSiteRequestError.DEVICE_WIRED_CONNECTION_NOT_SUPPORTED;
    const site = siteOf({ devices: [accessPoint] });
    // The error needs both conditions: each of the next two lines changes one of them, and the
    // error is gone.
    expect(site.getPotentialSiteRequestError(WIRELESS_AND_WIRED, GATEWAY)).toBe(missing);
    expect(site.getPotentialSiteRequestError(WIRELESS_AND_WIRED, PRIVATE)).toBeUndefined();
    expect(site.getPotentialSiteRequestError(WIRELESS, GATEWAY)).toBeUndefined();
    const switching = siteOf({ devices: [switchingAccessPoint] });
    expect(switching.getPotentialSiteRequestError(WIRELESS_AND_WIRED, GATEWAY)).toBeUndefined();
    // The first device can't connect switches here either, but the cloud's error wins, even one
    // that the app doesn't know.
    const refused = siteOf({ devices: [accessPoint], potentialSiteRequestError: 'somethingNew' });
    expect(refused.getPotentialSiteRequestError(WIRELESS_AND_WIRED, GATEWAY)).toBe(
      PotentialSiteRequestError.UNKNOWN_ERROR,
    );
  });
});
