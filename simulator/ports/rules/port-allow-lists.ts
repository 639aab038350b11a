/*
 * Finds the allow lists that a switch has, with the wired clients each one concerns, and turns the
 * enabled ones into a record with names. Single ports and link aggregations are kept in separate
 * maps, so port 1 and link aggregation 1 can't clash. The record is made from one such map at a
 * time.
 */
import type { Device } from '../../devices/state/device.ts';
import { factsOf } from '../../devices/state/models.ts';
import type { Wiring } from '../../devices/state/wiring.ts';
import type { AllowListPlace } from '../../networks/rules/allow-lists.ts';
import type { AllowList } from '../../networks/state/allow-list.ts';
import type { Site } from '../../sites/site.ts';
import type { Port, Trunk } from '../state/ports.ts';

/** The allow lists of a switch, by the numbers of the ports and link aggregations. */
export interface PortPlaces {
  ports: Map<number, AllowListPlace>;
  trunks: Map<number, AllowListPlace>;
}

/** The allow lists of a switch. Only ports for clients have one. */
export function portPlacesOf(site: Site, wiring: Wiring, device: Device): PortPlaces {
  const { devices, clients } = site;
  if (factsOf(device.model).deviceType !== 'switch') return { ports: new Map(), trunks: new Map() };
  // Both conditions must hold. A port that fails either gets no list, and its clients count
  // towards no link aggregation.
  const isOpenToClients = ({ portNumber }: Port) =>
    !wiring.isAutomatic(device, portNumber) && !wiring.isUplink(device, portNumber);
  const open = device.ports.filter(isOpenToClients);
  // A port whose trunkNumber matches no link aggregation of the device yields undefined, and so
  // counts as a single port.
  const trunkOf = ({ trunkNumber }: Port) => devices.trunksOf(device).find((each) => each.trunkNumber === trunkNumber);
  const single = open.filter((port) => !trunkOf(port));
  // The set merges equal objects. If ports 3 and 4 both belong to link aggregation 1, it is listed
  // once, and neither port appears among the single ones.
  const trunks = new Set(open.flatMap((port) => trunkOf(port) ?? []));
  // Each place gets this same array, which includes its own list.
  const lists = [...single, ...trunks].map(({ allowList }) => allowList);

  const place = (id: string, list: AllowList, members: Port[]): AllowListPlace => {
    const portNumbers = members.map(({ portNumber }) => portNumber);
    return {
      id,
      list,
      lists,
      clients: clients.all.filter(
        (client) =>
          client.clientType === 'wired' &&
          client.deviceId === device.id &&
          client.portNumbers.some((portNumber) => portNumbers.includes(portNumber)),
      ),
    };
  };
  const portPlace = (port: Port) => place(`${device.id}-port-${port.portNumber}`, port.allowList, [port]);
  const trunkPlace = (trunk: Trunk) => {
    const members = open.filter(({ trunkNumber }) => trunkNumber === trunk.trunkNumber);
    return place(`${device.id}-trunk-${trunk.trunkNumber}`, trunk.allowList, members);
  };
  return {
    ports: new Map(single.map((port) => [port.portNumber, portPlace(port)])),
    trunks: new Map([...trunks].map((trunk) => [trunk.trunkNumber, trunkPlace(trunk)])),
  };
}

/** The allow lists that are enabled, by number, with the names of their clients and devices. */
export function allowedRecord({ clients, devices }: Site, places: Map<number, AllowListPlace>) {
  // Clients come first, so their name wins if a device has the same address. An address that
  // nobody has serves as its own name.
  const known = [...clients.all, ...devices.all];
  const inForce = [...places].filter(([, { list }]) => list.isAllowListEnabled);
  return Object.fromEntries(
    inForce.map(([number, { list }]) => [
      number,
      list.allowed.map((macAddress) => ({
        macAddress,
        name: known.find((each) => each.macAddress === macAddress)?.name ?? macAddress,
      })),
    ]),
  );
}
