/*
 * Checks how the container arranges wired networks and the wireless networks that belong to them.
 * The cases cover sorting, moving a wireless network to the wired network it names, the common
 * view of both kinds, and records that cannot be read. The helpers build complete records from an
 * id and a VLAN, and each test makes its own container.
 */
import { NetworkTopology } from '@common/sites/network-topology';
import { NetworkType } from './network-type';
import { describe, expect, it, vi } from 'vitest';
import { type WiredNetworkData } from './wired-network';
import { WiredNetworkContainer } from './wired-network-container';

/**
 * VLAN 1 makes the management network; the name follows from the VLAN, so 20 gives 'Net 20'.
 */
const wired = (
  id: string,
  vlanId: number,
  wirelessNetworks: WiredNetworkData['wirelessNetworks'] = [],
): WiredNetworkData => ({
  id,
  vlanId,
  wirelessNetworks,
  wiredNetworkName: `Net ${vlanId}`,
  isManagement: vlanId === 1,
  isEnabled: true,
  isDeletable: false,
  useDhcpScope: false,
  isInternetAllowed: true,
  isIpRoutingEnabled: false,
  isVoiceNetwork: false,
  isSharedServicesEnabled: true,
});

const wireless = (id: string, wiredNetworkId: string, security: 'owe' | 'open') => ({
  id,
  wiredNetworkId,
  security,
  networkName: id,
  isEnabled: true,
  authentication: 'none' as const,
});

describe('WiredNetworkContainer', () => {
  // The VLANs are out of order on purpose. The wireless network n2 names a wired network, 'gone',
  // that does not exist.
  const elements = () => [
    wired('b', 20, [wireless('n1', 'b', 'owe'), wireless('n2', 'gone', 'open')]),
    wired('a', 1, [wireless('n3', 'a', 'open')]),
    wired('c', 10),
  ];
  const container = () => new WiredNetworkContainer({ elements: elements() });
  const idsOf = (networks: { id?: string | null }[]) => networks.map(({ id }) => id);

  it('sorts a network without a name like the others', () => {
    // The double cast gets a null past the type, which does not allow one.
    const nameless = { ...wired('d', 30), wiredNetworkName: null as unknown as string };
    const networks = new WiredNetworkContainer({ elements: [...elements(), nameless] });
    expect(idsOf(networks.getWiredNetworksSortedByName())).toEqual(['d', 'a', 'c', 'b']);
  });

  it('has a wireless network that was moved in its new wired network, even if the cloud still lists it in the old', () => {
    // Both wireless networks are listed under 'old', but n1 names 'new' as its wired network. That
    // reference wins over the place in the list.
    const moved = [wired('old', 20, [wireless('n1', 'new', 'open'), wireless('n2', 'old', 'open')]), wired('new', 1)];
    const networks = new WiredNetworkContainer({ elements: moved }).getWiredNetworks();
    expect(networks.map(({ wirelessNetworks }) => idsOf(wirelessNetworks))).toEqual([['n2'], ['n1']]);
  });

  it('orders networks by VLAN for good, by name in a copy', () => {
    const networks = container();
    expect(idsOf(networks.getWiredNetworksSortedByName())).toEqual(['a', 'c', 'b']);
    // Still the order of the record, so sorting by name has worked on a copy.
    expect(idsOf(networks.getWiredNetworks())).toEqual(['b', 'a', 'c']);
    // Called for its side effect: it sorts the container's own list by VLAN (1, 10, 20), and the
    // next line sees the new order.
    networks.getNetworks();
    expect(idsOf(networks.getWiredNetworks())).toEqual(['a', 'c', 'b']);
    expect(idsOf(networks.getWireless())).toEqual(['n1', 'n2', 'n3']);
    expect(networks.getManagementNetwork()?.id).toBe('a');
    // The 'owe' network n1 counts twice and the two open ones once each: 2 + 1 + 1 = 4.
    expect(networks.getWirelessBssCount()).toBe(4);
  });

  it('shows both kinds of network through one view', () => {
    const networks = container();
    // There is no view for n2, whose wired network is missing, nor for an id that matches nothing.
    const views = ['a', 'b', 'n1', 'n2', 'none'].map((id) => networks.getEntity(id));
    expect(views.map((view) => view && [view.networkName, view.type, view.useVlan, view.bssCount])).toEqual([
      ['Net 1', NetworkType.DEFAULT, true, 0],
      ['Net 20', NetworkType.WIRED, true, 0],
      ['n1', NetworkType.DEFAULT, false, 2],
      undefined,
      undefined,
    ]);
    // The view passes changes on to the network behind it, so the wired network found by id shows
    // the new value.
    views[1]!.restrictedAccess = true;
    expect(networks.findWiredNetwork('b')?.isRestrictedAccess).toBe(true);
    expect([views[1]?.scheduleEnabled, views[1]?.isSharedServicesSupported]).toEqual([false, true]);
  });

  it('leaves wired networks out on a site of access points only', () => {
    // Each wired network is followed by its own wireless ones, in the order of the record. n2
    // stays under b, where it is listed, because its named network is unknown.
    expect(idsOf(container().getComposedNetworkList())).toEqual(['b', 'n1', 'n2', 'a', 'n3', 'c']);
    expect(idsOf(container().getComposedNetworkList(NetworkTopology.WIRELESS))).toEqual(['n1', 'n2', 'n3']);
  });

  it('shows the others when one cannot be read', () => {
    // Keeps the expected error message out of the test output.
    vi.spyOn(console, 'error').mockReturnValue();
    // A number cannot be read as destinations, so this network is dropped while the other three
    // remain, sorted by VLAN.
    const odd = { ...wired('d', 5), allowedDestinations: 5 } as never;
    const networks = new WiredNetworkContainer({ elements: [odd, ...elements()] });
    expect(idsOf(networks.getNetworks())).toEqual(['a', 'c', 'b']);
  });
});
