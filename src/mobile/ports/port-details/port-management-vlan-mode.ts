import { type WiredNetwork } from '@common/networks/wired-network';
import { type Port, type PortNetworkMappingValue } from '@common/ports/port';

/** Whether a port sends the traffic of the management network with or without a VLAN tag. */
export enum PortManagementVlanMode {
  UNTAGGED = 'untagged',
  TAGGED = 'tagged',
}

const findManagementNetworkId = (networks: readonly WiredNetwork[]): string | undefined =>
  networks.find(({ isManagement }) => isManagement)?.id;

export function getManagementVlanMode(port: Port, networks: readonly WiredNetwork[]): PortManagementVlanMode {
  return port.customMappingTaggedWiredNetworkIds.includes(findManagementNetworkId(networks) ?? '')
    ? PortManagementVlanMode.TAGGED
    : PortManagementVlanMode.UNTAGGED;
}

/** The networks of a port that carries all networks, with the management network in the chosen mode. */
export function getManagementVlanMapping(
  mode: PortManagementVlanMode,
  networks: readonly WiredNetwork[],
): PortNetworkMappingValue {
  const untaggedNetworkId = mode === PortManagementVlanMode.UNTAGGED ? findManagementNetworkId(networks) : undefined;
  return {
    untaggedNetworkId: untaggedNetworkId ?? null,
    taggedNetworkIdList: networks.flatMap(({ id }) => (id && id !== untaggedNetworkId ? id : [])),
  };
}
