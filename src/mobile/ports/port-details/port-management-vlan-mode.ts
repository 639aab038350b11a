import { type WiredNetwork } from '@common/networks/wired-network';
import { type Port, type PortNetworkMappingValue } from '@common/ports/port';

/** How the network that the devices are managed by leaves a port. */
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

/** All networks pass, the management network as chosen. */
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
