/*
 * Translates between two views of the same data. Ports and link aggregations store the ids of
 * their networks, while the calls ask for one network and its tagging on each port. portMappingsOf
 * reads through networksOn, which adds what the wiring dictates, and changePortMappings writes to
 * the stored sets. Both use isFixed, so a port reported as forbidden can't be changed either.
 */
import { ApiPortTagging } from '../../../src/common/vocabulary/api-enums.ts';
import { listOf, number, oneOf, record, text } from '../../body.ts';
import type { Device } from '../../devices/state/device.ts';
import { factsOf } from '../../devices/state/models.ts';
import { leadsToModem, type Wiring } from '../../devices/state/wiring.ts';
import type { WiredNetwork } from '../../networks/state/network.ts';
import type { Site } from '../../sites/site.ts';
import type { NetworkMapping, Port } from '../state/ports.ts';

/** The networks that are set on a port or link aggregation, without deleted ones. */
export function mappingOf({ networks }: Site, set: NetworkMapping, voice?: WiredNetwork): NetworkMapping {
  const ids = networks.wired.map(({ id }) => id);
  const untagged = ids.find((id) => id === set.customMappingUntaggedWiredNetworkId);
  // The voice network counts as tagged even if it isn't in the set.
  const isTagged = (id: string) => id === voice?.id || set.customMappingTaggedWiredNetworkIds.includes(id);
  // Untagged wins over tagged, and the order is that of the site's networks. With networks A, B
  // and C, untagged A and tagged C, A and a deleted X, the result is untagged A and tagged C.
  return {
    customMappingUntaggedWiredNetworkId: untagged,
    customMappingTaggedWiredNetworkIds: ids.filter((id) => id !== untagged && isTagged(id)),
  };
}

/** The networks of a port. If it belongs to a link aggregation, those of the aggregation. */
export function networksOn(site: Site, wiring: Wiring, device: Device, port: Port): NetworkMapping {
  const { management, wired } = site.networks;
  const set = holderOf(site, device, port);
  if (leadsToModem(device, port.portNumber)) return { customMappingTaggedWiredNetworkIds: [] };
  // Ports between devices carry all networks. On an access point, users can choose whether the management network is
  // tagged.
  if (wiring.isAutomatic(device, port.portNumber) || !factsOf(device.model).isSwitching) {
    // Only the management network's tagging is taken from the set. With management network M and
    // others A and B, the result is untagged M with A and B tagged, or all three tagged if the set
    // lists M as tagged.
    const isTagged = set.customMappingTaggedWiredNetworkIds.includes(management.id);
    const untagged = isTagged ? undefined : management.id;
    return {
      customMappingUntaggedWiredNetworkId: untagged,
      customMappingTaggedWiredNetworkIds: wired.flatMap(({ id }) => (id === untagged ? [] : id)),
    };
  }
  const voice = wired.find((network) => isForVoice(wiring, device, port, network));
  return mappingOf(site, set, voice);
}

/** The `devicePortMappings` of a wired network. Without a network, the defaults for a new one. */
export function portMappingsOf(site: Site, network?: WiredNetwork) {
  const wiring = site.traceCables();
  const taggingOf = (device: Device, port: Port): ApiPortTagging => {
    // Comes first, so that fixed ports are forbidden for a new network too. Without a network, the
    // voice rule can't apply and only automatic ports are fixed.
    if (isFixed(wiring, device, port, network)) return 'forbidden';
    const mapping = networksOn(site, wiring, device, port);
    if (!network) return 'absent';
    if (mapping.customMappingUntaggedWiredNetworkId === network.id) return 'untagged';
    return mapping.customMappingTaggedWiredNetworkIds.includes(network.id) ? 'tagged' : 'absent';
  };
  return site.devices.all.filter(hasMappings).map((device) => ({
    deviceId: device.id,
    portMappings: device.ports.map((port) => {
      const neighbour = wiring.neighbourAt(device, port.portNumber);
      return {
        portNumber: port.portNumber,
        mapping: taggingOf(device, port),
        directlyConnectedDeviceId: neighbour?.id,
        directlyConnectedDeviceMacAddress: neighbour?.macAddress,
        directlyConnectedDeviceModel: neighbour?.model,
        isUplink: wiring.isUplink(device, port.portNumber),
        isVoiceClientConnected: wiring.hasVoiceClient(device, port.portNumber),
        memberOfTrunkNumber: port.trunkNumber,
      };
    }),
  }));
}

/**
 * Also accepts 'forbidden', so mappings can be sent back as they were reported. changePortMappings
 * skips those.
 */
export const devicePortMappings = listOf(
  record({
    deviceId: text,
    portMappings: listOf(record({ portNumber: number, mapping: oneOf(Object.values(ApiPortTagging)) })),
  }),
);

/** Changes which ports carry a wired network. */
export function changePortMappings(
  site: Site,
  network: WiredNetwork,
  sent: ReturnType<typeof devicePortMappings>,
): void {
  const wiring = site.traceCables();
  for (const { deviceId, portMappings } of sent) {
    const device = site.devices.find(deviceId);
    if (!device || !hasMappings(device)) continue;
    for (const { portNumber, mapping } of portMappings) {
      const port = device.ports.find((each) => each.portNumber === portNumber);
      if (!port || mapping === 'forbidden' || isFixed(wiring, device, port, network)) continue;
      // Ports of one link aggregation share a set, so the last entry sent for them decides. If
      // port 3 sends 'tagged' and then port 4 'absent', the network is on neither.
      const set = holderOf(site, device, port);
      // The network is removed from both places before it is added again, so it is never both
      // untagged and tagged, nor listed twice. For 'absent', the removal is all that's needed.
      if (set.customMappingUntaggedWiredNetworkId === network.id) set.customMappingUntaggedWiredNetworkId = undefined;
      set.customMappingTaggedWiredNetworkIds = set.customMappingTaggedWiredNetworkIds.filter((id) => id !== network.id);
      // Replaces any other untagged network, as a port has at most one.
      if (mapping === 'untagged') set.customMappingUntaggedWiredNetworkId = network.id;
      if (mapping === 'tagged') set.customMappingTaggedWiredNetworkIds.push(network.id);
    }
  }
}

const hasMappings = ({ model }: Device) => factsOf(model).ports.length > 1;

/**
 * The aggregation that a port belongs to, else the port itself. changePortMappings writes to the
 * result, so it must be the stored object and not a copy.
 */
function holderOf(site: Site, device: Device, port: Port): NetworkMapping {
  return site.devices.trunksOf(device).find(({ trunkNumber }) => trunkNumber === port.trunkNumber) ?? port;
}

function isForVoice(wiring: Wiring, device: Device, port: Port, network?: WiredNetwork): boolean {
  return network?.isVoiceNetwork === true && wiring.hasVoiceClient(device, port.portNumber);
}

/**
 * Whether the wiring decides about this network on the port, and not the user.
 */
function isFixed(wiring: Wiring, device: Device, port: Port, network?: WiredNetwork): boolean {
  return wiring.isAutomatic(device, port.portNumber) || isForVoice(wiring, device, port, network);
}
