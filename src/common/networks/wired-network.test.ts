/*
 * Checks that a wired network record survives the way into the model and back into the body of a
 * write. Each test builds its own model from the shared `record`, changes it or its clone, and
 * compares what would be sent with `body`. Both constants serve all tests, so a model must not
 * write into them.
 */
import { EthernetPortTagging } from '@common/ports/ethernet-port-tagging';
import { withOddEntries } from '@common/vocabulary/odd-entries-for-tests';
import { describe, expect, it } from 'vitest';
import { WiredNetwork, type WiredNetworkData } from './wired-network';

/**
 * Has all members of a port, while port 2 in `body` lacks those of a connected device. Both must
 * come out just as they went in.
 */
const mapping = {
  portNumber: 1,
  mapping: 'tagged' as const,
  directlyConnectedDeviceId: 'd2',
  directlyConnectedDeviceMacAddress: 'AA:BB:CC:00:00:02',
  directlyConnectedDeviceModel: 'ELVARO' as const,
  isUplink: false,
  isVoiceClientConnected: false,
  memberOfTrunkNumber: 3,
};

const body = {
  kind: 'wiredNetwork',
  wiredNetworkName: 'Cameras',
  isEnabled: true,
  shouldApplyNetworkSecurityProtections: true,
  vlanId: 20,
  useDhcpScope: true,
  dhcpScope: { network: '172.30.1.0', netmask: '255.255.255.0', ipReservations: [] },
  isAccessRestricted: false,
  isInternetAllowed: true,
  isIntraSubnetTrafficAllowed: false,
  isSpecificDestinationsAllowed: false,
  allowedDestinations: [],
  isIpRoutingEnabled: true,
  ipRoutingConfig: { isStatic: true, staticIpAddress: '172.30.1.2', staticSubnetMask: '255.255.255.0' },
  isVoiceNetwork: true,
  devicePortMappings: [
    {
      deviceId: 'd1',
      portMappings: [
        mapping,
        { portNumber: 2, mapping: 'absent' as const, isUplink: true, isVoiceClientConnected: true },
      ],
    },
  ],
  isIgmpSnoopingEnabled: false,
};

/**
 * The cloud's record has no `kind`; prepareData() adds it. What `record` has beyond these members
 * is read but not written.
 */
const { kind: _, ...members } = body;
const record: WiredNetworkData = {
  ...members,
  id: 'w1',
  isManagement: false,
  isDeletable: true,
  wiredClientsCount: 4,
  wirelessNetworks: [
    { id: 'n1', networkName: 'Office', isEnabled: true, authentication: 'psk', ipAddressingMode: 'network' },
    { id: 'n2', networkName: 'Guests', isEnabled: true, authentication: 'none', ipAddressingMode: 'internal' },
  ],
};

/**
 * The trip through JSON drops undefined members, so the result has only what would reach the
 * cloud.
 */
const sent = (network: WiredNetwork) => JSON.parse(JSON.stringify(network.prepareData()));

describe('WiredNetwork', () => {
  it('writes its whole record, member by member in the order of the cloud', () => {
    // Compares text, since toEqual() would accept the members in another order.
    expect(JSON.stringify(new WiredNetwork(record).prepareData(), null, 1)).toBe(JSON.stringify(body, null, 1));
  });

  it('keeps a scope that is switched off, and loses a route that is', () => {
    const network = new WiredNetwork(record);
    network.useDhcpScope = false;
    network.isIpRoutingEnabled = false;
    expect(sent(network)).toEqual({
      ...body,
      useDhcpScope: false,
      dhcpScope: null,
      isIpRoutingEnabled: false,
      ipRoutingConfig: null,
    });
    // Cloned twice, since a scope that is off has to outlast each copy, not just the first.
    const clone = network.clone().clone();
    clone.useDhcpScope = true;
    expect(sent(clone).dhcpScope).toEqual(body.dhcpScope);
    expect([clone.ipRoutingConfig.isStatic, clone.ipRoutingConfig.staticSubnet]).toEqual([false, undefined]);
  });

  it('is there whatever stands in its lists', () => {
    const odd = new WiredNetwork(withOddEntries(record));
    // The odd entries must vanish: the body is the same as without them, and two wireless networks
    // remain.
    expect([sent(odd), odd.wirelessNetworks.length]).toEqual([body, 2]);
  });

  it('is no voice network as the management network', () => {
    // The record itself says true here; isManagement overrides it when the body is made.
    expect(sent(new WiredNetwork({ ...record, isManagement: true })).isVoiceNetwork).toBe(false);
  });

  it('does not count as changed by what it does not write', () => {
    const network = new WiredNetwork(record);
    // The two differ in clients, 4 against 9, and in wireless networks, two against none, but
    // would send the same body.
    expect(network.isEqual(new WiredNetwork({ ...record, wiredClientsCount: 9, wirelessNetworks: [] }))).toBe(true);
  });

  it('clones its ports', () => {
    const network = new WiredNetwork(record);
    const port = network.clone().getDevicePortMappings('d1')?.getPortMapping(1);
    if (port) {
      port.mapping = EthernetPortTagging.UNTAGGED;
    }
    // Also fails if the port wasn't found, so the test can't pass by skipping the change above.
    expect(port?.directlyConnectedDeviceMac).toBe('AA:BB:CC:00:00:02');
    expect(sent(network)).toEqual(body);
    expect(network.getDevicePortMappings('d1')?.getPortMapping(5)).toBeUndefined();
  });

  it('tells bridged wireless networks from those with addresses of their own', () => {
    const { bridgedWirelessNetworks, nattedWirelessNetworks } = new WiredNetwork(record);
    // Takes the first network of each list: n1 has the mode "network", n2 "internal".
    expect([bridgedWirelessNetworks, nattedWirelessNetworks].map(([network]) => network.id)).toEqual(['n1', 'n2']);
  });
});
