/*
 * Builds the detail page of a device: its forwarding tables and the allow lists of its ports and
 * link aggregations. A read traces the cables once and derives both tables and all lists from that
 * one wiring. The tables follow each port to its neighbour and, where the neighbour hangs below
 * the device, on to everything beneath it. A write changes only allow lists, then builds the
 * record anew, so the answer already shows the change.
 */
import { mapOf, optional, read } from '../body.ts';
import { networksOf } from '../clients/rules/client-networks.ts';
import type { Client } from '../clients/state/clients.ts';
import {
  type AllowListPlace,
  allowListRecord,
  allowListSettings,
  type AllowListSettings,
  changeAllowLists,
} from '../networks/rules/allow-lists.ts';
import type { WiredNetwork } from '../networks/state/network.ts';
import { networksOn } from '../ports/rules/network-mapping.ts';
import { allowedRecord, portPlacesOf } from '../ports/rules/port-allow-lists.ts';
import type { Port } from '../ports/state/ports.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { requireDevice } from './inventory.ts';
import type { Device } from './state/device.ts';
import type { Wiring } from './state/wiring.ts';

/** An entry in the forwarding table of a switch. */
interface Learned {
  macAddress: string;
  name: string;
  /**
   * An entry carries this id if it stands for a device of the site, `clientId` if it stands for a
   * client, and neither for an address nobody knows.
   */
  deviceId?: string;
  clientId?: string;
  vlanId: number;
  networkName: string;
}

const networkMembers = ({ vlanId, wiredNetworkName }: WiredNetwork) => ({ vlanId, networkName: wiredNetworkName });

function learnedOfDevice({ networks }: Site, { id, macAddress, name }: Device): Learned {
  return { macAddress, name, deviceId: id, ...networkMembers(networks.management) };
}

function learnedOfClient(site: Site, client: Client): Learned {
  const { id, macAddress, name } = client;
  return { macAddress, name: name ?? macAddress, clientId: id, ...networkMembers(wiredNetworkOf(site, client)) };
}

/**
 * A wireless client counts towards the wired network that carries its wireless one. The management
 * network stands in whenever no other is found, so each entry has a VLAN.
 */
function wiredNetworkOf(site: Site, client: Client): WiredNetwork {
  const { networks } = site;
  if (client.clientType === 'wired') return networksOf(site, client).at(0) ?? networks.management;
  const network = networks.findWireless(client.wirelessNetworkId);
  return network ? networks.carrierOf(network) : networks.management;
}

/** The entries for a device and for everything that is connected through it. */
function learnedBelow(site: Site, wiring: Wiring, device: Device): Learned[] {
  // Only clients that are online are learned; `deviceId` names the device they are connected to.
  const clients = site.clients.online.filter(({ deviceId }) => deviceId === device.id);
  return [
    learnedOfDevice(site, device),
    ...clients.map((client) => learnedOfClient(site, client)),
    ...wiring.lowerOf(device).flatMap((lower) => learnedBelow(site, wiring, lower)),
  ];
}

function learnedAt(site: Site, wiring: Wiring, device: Device, port: Port): Learned[] {
  const { portNumber, unknownAddresses = [] } = port;
  const neighbour = wiring.neighbourAt(device, portNumber);
  if (neighbour) {
    // A neighbour whose uplink ends at this device brings along all that hangs below it. Any other
    // neighbour, such as the one this device's own uplink leads to, is a single entry.
    return wiring.uplinkOf(neighbour).upper === device
      ? learnedBelow(site, wiring, neighbour)
      : [learnedOfDevice(site, neighbour)];
  }
  const { networks } = site;
  // An unknown address has no client record that could tell its network, so the untagged network
  // of the port decides.
  const untagged = networksOn(site, wiring, device, port).customMappingUntaggedWiredNetworkId ?? '';
  const network = networks.findWired(untagged) ?? networks.management;
  return [
    ...wiring.clientsAt(device, portNumber).map((client) => learnedOfClient(site, client)),
    ...unknownAddresses.map((macAddress) => ({ macAddress, name: macAddress, ...networkMembers(network) })),
  ];
}

/** The entries of all ports or, with `isForTrunks`, those of all link aggregations. */
function forwardingTable(site: Site, wiring: Wiring, device: Device, isForTrunks: boolean) {
  // The comparison puts each port into exactly one of the two tables, and a port without a link
  // has no entries.
  const entries = device.ports
    .filter((port) => (port.trunkNumber !== undefined) === isForTrunks && wiring.isLinkUp(device, port))
    .flatMap((port) => {
      // Ports 23 and 24 of aggregation 1 both report as number 1. The key of number and address
      // then occurs twice, and the map below keeps one entry for it.
      const portNumber = port.trunkNumber ?? port.portNumber;
      return learnedAt(site, wiring, device, port).map((learned) => ({ portNumber, ...learned }));
    });
  // The ports of a link aggregation have the same entries.
  return [...new Map(entries.map((entry) => [`${entry.portNumber} ${entry.macAddress}`, entry])).values()];
}

function detailsRecord(site: Site, device: Device) {
  const wiring = site.traceCables();
  const { ports, trunks } = portPlacesOf(site, wiring, device);
  const listsRecord = (places: Map<number, AllowListPlace>) =>
    Object.fromEntries([...places].map(([number, place]) => [number, allowListRecord(site, place)]));
  return {
    id: device.id,
    portForwardingTableEntries: forwardingTable(site, wiring, device, false),
    trunkForwardingTableEntries: forwardingTable(site, wiring, device, true),
    allowedWiredClientsDevicesByPortNumber: allowedRecord(site, ports),
    allowedWiredClientsDevicesByTrunkNumber: allowedRecord(site, trunks),
    allowListByPortNumber: listsRecord(ports),
    allowListByTrunkNumber: listsRecord(trunks),
  };
}

function change(site: Site, device: Device, body: unknown): void {
  const sent = read(body, {
    allowListByPortNumber: optional(mapOf(allowListSettings)),
    allowListByTrunkNumber: optional(mapOf(allowListSettings)),
  });
  const { ports, trunks } = portPlacesOf(site, site.traceCables(), device);
  const changesOf = (places: Map<number, AllowListPlace>, lists: Record<string, AllowListSettings> = {}) =>
    Object.entries(lists).flatMap(([number, settings]): [AllowListPlace, AllowListSettings][] => {
      // Keys of a JSON object are strings while the places are keyed by number, so "30" must
      // become 30 to be found. A number without a place is passed over without an error.
      const place = places.get(Number(number));
      return place ? [[place, settings]] : [];
    });
  // Both kinds of list go into a single call. A kind that was not sent adds nothing, which leaves
  // its lists as they are.
  changeAllowLists(site, [
    ...changesOf(ports, sent.allowListByPortNumber),
    ...changesOf(trunks, sent.allowListByTrunkNumber),
  ]);
}

export const deviceDetails: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'deviceDetails/:id',
    answer: (call) => detailsRecord(call.site, requireDevice(call)),
  },
  {
    method: 'PUT',
    path: 'deviceDetails/:id',
    answer: (call) => {
      const device = requireDevice(call);
      change(call.site, device, call.body);
      return detailsRecord(call.site, device);
    },
  },
];
