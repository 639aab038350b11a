import { describe, expect, it, vi } from 'vitest';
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

describe('WiredNetworkContainer', () => {
  const elements = [
    wired('b', 20, [wireless('n1', 'b', 'owe'), wireless('n2', 'gone', 'open')]),
    wired('a', 1, [wireless('n3', 'a', 'open')]),
    wired('c', 10),
  ];
  const idsOf = (networks: { id?: string }[]) => networks.map(({ id }) => id);

  it('orders wired networks by VLAN and holds the wireless ones', () => {
    const networks = new WiredNetworkContainer({ elements });
    expect(idsOf(networks.getNetworks())).toEqual(['a', 'c', 'b']);
    expect(idsOf(networks.getWireless())).toEqual(['n1', 'n2', 'n3']);
    expect(networks.getWirelessBssCount()).toBe(4);
  });

  it('shows the others when one cannot be read', () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const odd = { ...wired('d', 5), devicePortMappings: [{ deviceId: 'x' }] } as WiredNetworkData;
    expect(idsOf(new WiredNetworkContainer({ elements: [odd, ...elements] }).getNetworks())).toEqual(['a', 'c', 'b']);
  });
});
