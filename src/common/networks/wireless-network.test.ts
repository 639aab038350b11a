/*
 * Checks which settings of a wireless network are sent, and how one choice adds, drops or replaces
 * others. Most tests build a model from `record`, change a setting or two, and compare the body
 * from prepareData() with `body`, which belongs to a bridged employee network with a password. The
 * rest cover what pages read from the model: bands, traffic, sort order, the number of broadcasts,
 * and whether a network is the one just created. The constants are shared, so each test builds
 * models of its own.
 */
import { AllowListStatus } from './allow-list-status';
import { IpAddressingMode } from './ip-addressing-mode';
import { NetworkType } from './network-type';
import { RadioFrequencyBand } from './radio-frequency-band';
import { SecurityLevel } from './security-level';
import { RadioBand } from '@common/devices/radio-band';
import { withOddEntries } from '@common/vocabulary/odd-entries-for-tests';
import { describe, expect, it } from 'vitest';
import { WirelessNetwork, type WirelessNetworkData } from './wireless-network';

/**
 * The hours stay in the entry although activeAllDay is set, and they must be written back.
 */
const allDay = { enabled: false, activeAllDay: true, startTime: '09:00', endTime: '17:00' };
const server = {
  serverHost: '10.0.0.9',
  sharedSecret: 'secret',
  timeout: 5,
  retryCount: 3,
  authPort: 1812,
  accountingPort: 1813,
};
/**
 * Only address and name differ between the two services. In `body` they are in order of name,
 * which is the reverse of their addresses, and `record` lists them the other way round, so the
 * model has to sort them.
 */
const service = (macAddress: string, name: string) => ({
  serviceType: 'airprint' as const,
  macAddress,
  ipAddress: '10.0.0.5',
  name,
  isShared: true,
  serviceTags: [],
});

/** The body that is sent for an employee network with a password. */
const body = {
  authentication: 'psk',
  networkName: 'Office',
  isEnabled: true,
  useVlan: false,
  vlanId: 20,
  wiredNetworkId: 'w1',
  isSsidHidden: false,
  isWireless: true,
  type: 'employee',
  preSharedKey: 'correct horse',
  isCaptivePortalEnabled: false,
  ipAddressingMode: 'network',
  isAvailableOn24GHzRadioBand: true,
  isAvailableOn5GHzRadioBand: true,
  isAvailableOn6GHzRadioBand: false,
  isLegacy80211bRatesEnabled: false,
  isHighEfficiency11axEnabled: true,
  isHighEfficiency11axOfdmaEnabled: false,
  isDynamicMulticastOptimizationEnabled: false,
  accessPoints: [
    {
      isBoundToNetwork: true,
      deviceId: 'd1',
      deviceName: 'Lobby',
      deviceModel: 'ELVARO',
      radioBandMapping: '2.4ghz_and_5ghz',
    },
  ],
  security: 'wpa2',
  schedule: { enabled: false, activeDays: ['monday'], activeTimeRange: { enabled: false } },
  weekSchedule: {
    enabled: false,
    schedulePerWeekdayMap: {
      monday: allDay,
      tuesday: allDay,
      wednesday: allDay,
      thursday: allDay,
      friday: allDay,
      saturday: allDay,
      sunday: allDay,
    },
  },
  activeSchedule: 'none',
  isBandwidthLimitEnabled: false,
  isAccessRestricted: false,
  isInternetAllowed: true,
  isIntraSubnetTrafficAllowed: false,
  isSpecificDestinationsAllowed: false,
  allowedDestinations: ['10.9.0.1'],
  localSoravelServices: [service('AA:BB:CC:00:00:02', 'Kitchen speaker'), service('AA:BB:CC:00:00:01', 'Printer')],
  sharedSoravelServices: [],
  allowList: { id: 'list', isExtendAllowListEnabled: false, isAllowListEnabled: true },
} satisfies WirelessNetworkData;

/** The same network in the cloud's form. */
const record: WirelessNetworkData = {
  ...body,
  id: 'n1',
  isDeletable: true,
  dhcpScope: { network: '172.16.0.0', netmask: '255.255.255.0', ipReservations: [] },
  localSoravelServices: body.localSoravelServices.toReversed(),
  allowList: { ...body.allowList, allowListState: 'allowed', allowedClients: [{ macAddress: 'aa' }] },
  perClientBandwidthLimitInMbps: 10,
  perClientUploadBandwidthLimitInMbps: 5,
  perNetworkDownstreamBandwidthLimitInMbps: 100,
  perNetworkUpstreamBandwidthLimitInMbps: 50,
  radiusServerPrimary: server,
  radiusServerSecondary: { ...server, sharedSecret: '' },
  wirelessClientsCount: 7,
  applicationCategoryUsage: [
    { applicationCategory: 'gaming', downstreamDataTransferredInBytes: 200, upstreamDataTransferredInBytes: 100 },
    { applicationCategory: 'web', downstreamDataTransferredInBytes: 600, upstreamDataTransferredInBytes: 100 },
  ],
};

/**
 * Gives plain objects without undefined members, as they would reach the cloud.
 */
const sent = (network: WirelessNetwork) => JSON.parse(JSON.stringify(network.prepareData()));
/**
 * Top-level names only; members of nested objects, such as serviceType, don't appear.
 */
const keysSent = (network: WirelessNetwork) => Object.keys(sent(network));

describe('WirelessNetwork', () => {
  it('writes its whole record, member by member in the order of the cloud', () => {
    const network = new WirelessNetwork(record);
    // What `record` has beyond `body` must be left out: the scope because the network is bridged,
    // the limits because they are switched off, and the RADIUS servers because it uses a password.
    // Comparing text also checks the order of the members.
    expect(JSON.stringify(network.prepareData(), null, 1)).toBe(JSON.stringify(body, null, 1));
    // The state of the list is read, though the body doesn't contain it.
    expect(network.allowList?.allowListState).toBe(AllowListStatus.ALLOWED);
  });

  it('is there whatever stands in its lists', () => {
    const odd = new WirelessNetwork(withOddEntries(record));
    // Nothing of the odd entries may remain: the body is unchanged, with the two applications and
    // the one allowed client of `record`.
    expect([sent(odd), odd.applicationList.length, odd.allowList?.allowedClients.length]).toEqual([body, 2, 1]);
  });

  it('gives up the allow list for RADIUS servers', () => {
    const network = new WirelessNetwork(record);
    network.securityLevel = SecurityLevel.AUTHENTICATION_SERVER;
    network.isWpa3Enabled = true;
    // All but the allow list is still expected, including the password, which stays in the body
    // although the authentication is now 802.1x.
    const { allowList: _, ...others } = body;
    expect(sent(network)).toEqual({
      ...others,
      authentication: '802.1x',
      security: 'wpa3',
      isRadiusAccountingEnabled: false,
      radiusServerPrimary: server,
      isSecondaryRadiusServerEnabled: false,
      radiusServerSecondary: null,
      radiusNasIpSettings: { useNasIpAddress: false, nasIpAddress: null },
    });
    expect(network.allowList).toBeUndefined();
    // The second server is sent as null because it isn't enabled, but the model and its clone keep
    // it, so it is there again when it is switched on.
    expect(network.clone().radiusServerSecondary.serverHost).toBe(server.serverHost);
  });

  it('never begins a search for clients, even if the cloud still shows one that has ended', () => {
    const allowList = { ...record.allowList!, isExtendAllowListEnabled: true };
    // The record says true, while the expected list has false for isExtendAllowListEnabled.
    expect(sent(new WirelessNetwork({ ...record, allowList })).allowList).toEqual(body.allowList);
  });

  it('has addresses of its own, a portal and restricted access as a guest network', () => {
    // Takes out the members whose defaults are under test, so that the values below can only come
    // from the guest type.
    const { type: _, ipAddressingMode: __, isAccessRestricted: ___, isInternetAllowed: ____, ...others } = record;
    const network = new WirelessNetwork({ ...others, type: 'guest', isCaptivePortalEnabled: true });
    expect(network.ipAddressingMode).toBe(IpAddressingMode.INTERNAL);
    // Looks at the named members only. The scope is sent now because the network has addresses of
    // its own; the bridged `body` has none.
    expect(sent(network)).toMatchObject({
      type: 'guest',
      isCaptivePortalEnabled: true,
      ipAddressingMode: 'internal',
      dhcpScope: record.dhcpScope,
      isAccessRestricted: true,
      isInternetAllowed: true,
    });
    // Left out although the record has a list.
    expect(keysSent(network)).not.toContain('allowList');
  });

  it('keeps a security that the app does not know until another one is chosen', () => {
    // The cast lets a value through that the type doesn't allow, as a newer cloud might send it.
    const network = new WirelessNetwork({ ...record, security: 'wpa4' as never });
    network.ssid = 'Home';
    // Neither a change elsewhere nor cloning may replace the unknown value; only the choice of a
    // security below does.
    expect(sent(network.clone()).security).toBe('wpa4');
    network.isWpa3Enabled = true;
    expect(sent(network).security).toBe('wpa3');
  });

  it('is broadcast twice with enhanced open', () => {
    const network = new WirelessNetwork({ ...record, authentication: 'none', security: 'owe' });
    expect([network.bssCount, sent(network).security]).toEqual([2, 'owe']);
    // Leaving enhanced open ends the second broadcast, so the count falls from 2 to 1, and the
    // security becomes WPA3 rather than staying at a value meant for networks without a password.
    network.securityLevel = SecurityLevel.NETWORK_PASSWORD;
    expect([network.bssCount, sent(network).security]).toEqual([1, 'wpa3']);
  });

  it.each([
    ['perClient', ['perClientBandwidthLimitInMbps', 'perClientUploadBandwidthLimitInMbps']],
    ['perNetwork', ['perNetworkDownstreamBandwidthLimitInMbps', 'perNetworkUpstreamBandwidthLimitInMbps']],
  ] as const)('writes the limits %s only', (bandwidthLimitMode, members) => {
    // The record holds all four limits, so the two that are missing from the body were left out
    // because of the mode.
    const network = new WirelessNetwork({ ...record, isBandwidthLimitEnabled: true, bandwidthLimitMode });
    expect(keysSent(network).filter((key) => key.endsWith('InMbps'))).toEqual(members);
  });

  it('has neither kind nor schedule without a type', () => {
    const { type: _, ...others } = record;
    const network = new WirelessNetwork(others);
    expect(network.type).toBe(NetworkType.DEFAULT);
    // Ignores case, so the pattern finds `type`, `schedule`, `weekSchedule` and `activeSchedule`.
    // None of them may be sent.
    expect(keysSent(network).filter((key) => /type|schedule/i.test(key))).toEqual([]);
  });

  it('clones the settings under edit and leaves the network alone', () => {
    const network = new WirelessNetwork(record);
    // Comes before the clone, which therefore has to take over the edited list with two
    // destinations, not the one of the record.
    network.allowedDestinations.push('10.9.0.2');
    const clone = network.clone();
    expect(clone.isEqual(network)).toBe(true);
    // These three aren't in the body of a bridged network, so they are checked one by one.
    expect([clone.id, clone.wirelessClientCount, clone.dhcpScope?.netmask]).toEqual([
      'n1',
      7,
      network.dhcpScope?.netmask,
    ]);
    clone.allowedDestinations.pop();
    clone.ssid = 'Home';
    expect(network.isEqual(clone)).toBe(false);
    expect(sent(new WirelessNetwork(record))).toEqual(body);
  });

  it('lets the allowed clients be edited only while the list is in force', () => {
    const network = new WirelessNetwork(record);
    const edited = network.clone();
    // Without an argument the network judges itself; with one, it is the edited state that counts.
    // That is why switching off the clone is enough for false below, while `network` stays on.
    expect([network.canEditAllowListClient(), network.canEditAllowListClient(edited)]).toEqual([true, true]);
    edited.active = false;
    expect(network.canEditAllowListClient(edited)).toBe(false);
  });

  it('sums up its traffic', () => {
    const network = new WirelessNetwork(record);
    // 200 + 100 for gaming and 600 + 100 for web make 1000 bytes, hence the shares of 30 and 70
    // percent below.
    expect(network.totalDataTransferred.getValueInBytes()).toBe(1000);
    // Replaces the whole usage list by an entry without figures, which must count as 0 instead of
    // spoiling the sum.
    const withoutFigures = { applicationCategoryUsage: [{ applicationCategory: 'web' as const }] };
    expect(new WirelessNetwork({ ...record, ...withoutFigures }).totalDataTransferred.getValueInBytes()).toBe(0);
    expect(network.applicationList.map((usage) => [usage.getId(), usage.getUsagePercent()])).toEqual([
      ['gaming', 30],
      ['web', 70],
    ]);
  });

  it('is on 6 GHz with WPA3 and Wi-Fi 6 only', () => {
    // Wi-Fi 6 is on in the record already, so only WPA3 and the band are added here. With all
    // three bands on, the result is BAND_ALL.
    const network = new WirelessNetwork({ ...record, security: 'wpa3', isAvailableOn6GHzRadioBand: true });
    expect(network.radioFrequencyBand).toBe(RadioFrequencyBand.BAND_ALL);
    // Takes away one of the two conditions: 6 GHz disappears from the result, while 2.4 and 5 GHz
    // remain.
    network.isWpa3Enabled = false;
    expect(network.radioFrequencyBand).toBe(RadioFrequencyBand.BAND_2_4GHZ_AND_5GHZ);
    // The only band shows in any case, so that the user can change it.
    network.radioBands = [RadioBand.BAND_6GHZ];
    expect(network.radioFrequencyBand).toBe(RadioFrequencyBand.BAND_6GHZ_ONLY);
  });

  it('is found again after it was created, even if the cloud drops a password that it does not need', () => {
    // Hides the helper of the same name within this test: here it is the model that was sent for
    // creation.
    const sent = new WirelessNetwork({ ...body, type: 'guest' } as WirelessNetworkData);
    // Builds the network that the cloud would list, from `body` plus the given differences. It
    // reads `sent` when called, so the later change of security counts.
    const isMade = (record: object) =>
      new WirelessNetwork({ ...body, ...record } as WirelessNetworkData).isMadeFrom(sent);
    // The first one matches although it is an employee network and `sent` a guest one, so the type
    // doesn't decide here. Another password or another name does.
    expect([{}, { preSharedKey: 'of somebody else' }, { networkName: 'Yard' }].map(isMade)).toEqual([
      true,
      false,
      false,
    ]);
    sent.changeSecurityLevel(SecurityLevel.OPEN);
    // On an open network the password no longer counts, so a record without one still matches.
    expect(isMade({ authentication: 'none', preSharedKey: undefined })).toBe(true);
  });

  it('puts main networks first', () => {
    const networks = (['guest', 'employee', 'employee'] as const).map(
      (type, index) => new WirelessNetwork({ ...record, type, networkName: `${9 - index}` }),
    );
    expect(networks.sort((one, other) => one.compareTo(other)).map((network) => network.ssid)).toEqual(['7', '8', '9']);
    // The sort works in place, so this is network 7. It has the bands of the record, where 6 GHz
    // is off.
    expect(networks[0].radioFrequencyBand).toBe(RadioFrequencyBand.BAND_2_4GHZ_AND_5GHZ);
  });
});
