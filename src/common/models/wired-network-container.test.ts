import { NetworkTopology } from '@common/vocabulary/network-topology';
import { NetworkType } from '@common/vocabulary/network-type';
import { describe, expect, it } from 'vitest';
import { type WiredNetworkData } from './wired-network';
import { WiredNetworkContainer } from './wired-network-container';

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

const container = () =>
  new WiredNetworkContainer({
    elements: [
      wired('b', 20, [wireless('n1', 'b', 'owe'), wireless('n2', 'gone', 'open')]),
      wired('a', 1, [wireless('n3', 'a', 'open')]),
      wired('c', 10),
    ],
  });

describe('WiredNetworkContainer', () => {
  it('orders networks by VLAN for good, by name in a copy', () => {
    const networks = container();
    expect(networks.getWiredNetworksSortedByName().map(({ id }) => id)).toEqual(['a', 'c', 'b']);
    expect(networks.getWiredNetworks().map(({ id }) => id)).toEqual(['b', 'a', 'c']);
    networks.getNetworks();
    expect(networks.getWiredNetworks().map(({ id }) => id)).toEqual(['a', 'c', 'b']);
    expect(networks.getManagementNetwork()?.id).toBe('a');
    expect(networks.getWirelessBssCount()).toBe(4);
    expect(new WiredNetworkContainer().getWireless()).toEqual([]);
  });

  it('shows both kinds of network through one view', () => {
    const networks = container();
    const views = ['a', 'b', 'n1', 'n2', 'none'].map((id) => networks.getEntity(id));
    expect(views.map((view) => view && [view.networkName, view.type, view.useVlan, view.bssCount])).toEqual([
      ['Net 1', NetworkType.DEFAULT, true, 0],
      ['Net 20', NetworkType.WIRED, true, 0],
      ['n1', NetworkType.DEFAULT, false, 2],
      undefined,
      undefined,
    ]);
    const [, view] = views;
    if (view) {
      view.restrictedAccess = true;
    }
    expect(networks.findWiredNetwork('b')?.isRestrictedAccess).toBe(true);
    expect([view?.scheduleEnabled, view?.isSharedServicesSupported]).toEqual([false, true]);
  });

  it('leaves wired networks out on a site of access points only', () => {
    const ids = (topology?: NetworkTopology) =>
      container()
        .getComposedNetworkList(topology)
        .map(({ id }) => id);
    expect(ids()).toEqual(['b', 'n1', 'n2', 'a', 'n3', 'c']);
    expect(ids(NetworkTopology.WIRELESS)).toEqual(['n1', 'n2', 'n3']);
  });
});
