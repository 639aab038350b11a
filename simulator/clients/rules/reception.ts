/*
 * Decides whether a client has a connection, from a snapshot of the site taken in the constructor.
 * Wired clients need a working port and an enabled network. Wireless ones need a network on air,
 * admission and a running access point. Asking about a wireless client can also move it to another
 * access point or band, so the question has side effects. After a change to devices, networks or
 * cables, a new instance is needed.
 */
import type { ApiRadioBand } from '../../../src/common/vocabulary/api-enums.ts';
import { pick } from '../../chance.ts';
import { type Device, isRunning } from '../../devices/state/device.ts';
import type { Wiring } from '../../devices/state/wiring.ts';
import { admits } from '../../networks/state/allow-list.ts';
import { hasAllowList, offeredBands, type WirelessNetwork } from '../../networks/state/network.ts';
import type { Site } from '../../sites/site.ts';
import { isWithinHours } from '../../sites/state/schedules.ts';
import type { Client, WiredClient, WirelessClient } from '../state/clients.ts';
import { commonStandard } from '../state/wireless-standards.ts';
import { networksOf } from './client-networks.ts';

interface Cell {
  network: WirelessNetwork;
  /**
   * Set once, when the snapshot is taken: the network is enabled and the local time is within its
   * hours.
   */
  isOnAir: boolean;
  /** The bands on which each access point provides the network. */
  bands: Map<string, ApiRadioBand[]>;
}

/** Decides which clients have a connection at the moment. */
export class Reception {
  private readonly site: Site;
  private readonly wiring: Wiring;
  private readonly cells: Map<string, Cell>;
  /**
   * The ids of devices that were running when the snapshot was taken.
   */
  private readonly running: Set<string>;

  constructor(site: Site, wiring: Wiring) {
    const { devices, networks } = site;
    this.site = site;
    this.wiring = wiring;
    this.running = new Set(devices.all.filter(isRunning).map(({ id }) => id));
    this.cells = new Map(
      networks.wireless.map((network) => [
        network.id,
        {
          network,
          isOnAir: network.isEnabled && isWithinHours(network, site.localTime),
          bands: bandsOf(site, network),
        },
      ]),
    );
  }

  serves(client: Client): boolean {
    if (client.clientType === 'wired') return this.hasLink(client) && networksOf(this.site, client).length > 0;
    const cell = this.cells.get(client.wirelessNetworkId);
    // A client of a network that isn't in the snapshot has no connection.
    if (!cell) return false;
    const { network, isOnAir } = cell;
    const isAdmitted = !hasAllowList(network) || admits(network.allowList, client.macAddress, this.site.now);
    // `roam` comes first because it may change `deviceId`, and the check for a running device has
    // to see the new one. It also means that a client finds its place while its network is off
    // air.
    return roam(client, cell) && isOnAir && isAdmitted && this.running.has(client.deviceId);
  }

  private hasLink(client: WiredClient): boolean {
    const device = this.site.devices.find(client.deviceId);
    // One working port is enough, so a client on two ports survives the loss of one. Trouble with
    // the power supply matters only to clients that draw power from the port.
    return (
      device !== undefined &&
      device.ports.some(
        (port) =>
          client.portNumbers.includes(port.portNumber) &&
          this.wiring.isServing(device, port) &&
          !(client.powerInMilliwatts && port.poeTrouble),
      )
    );
  }
}

function bandsOf({ devices, networks }: Site, network: WirelessNetwork): Cell['bands'] {
  const offered = offeredBands(network);
  // Leaves out access points that are down or silent for this network. Whether one is running is
  // asked separately in `serves`, so that clients needn't leave during a restart.
  const places = devices.accessPoints.filter(
    ({ id, operationalState }) => !network.silentDeviceIds.has(id) && operationalState !== 'down',
  );
  const inUse = (device: Device) =>
    devices.radioManagement.bandsInUse(device, networks.wireless).filter((band) => offered.includes(band));
  // Access points without a usable band are left out, so every place in the map offers at least
  // one.
  return new Map(
    places
      .map((device): [string, ApiRadioBand[]] => [device.id, inUse(device)])
      .filter(([, bands]) => bands.length > 0),
  );
}

/**
 * Moves a client to another access point or band if its current one no longer provides the network with a standard that
 * the client supports. A client doesn't move because of a restart. Returns whether there is any such access point.
 */
function roam(client: WirelessClient, { network, bands }: Cell): boolean {
  const { deviceId, band, standard } = client;
  const understands = (each: ApiRadioBand) => commonStandard(standard, each, network) !== undefined;
  // The usual case: nothing changes while the current place still offers the current band in a
  // standard that both sides know.
  if (bands.get(deviceId)?.includes(band) && understands(band)) return true;
  const places = [...bands].filter(([, offered]) => offered.some(understands)).map(([id]) => id);
  if (places.length === 0) return false;
  // The access point changes only if it no longer suits the client. If a client on 6 GHz loses
  // that band but its access point still offers a suitable 5 GHz, it keeps the place and gets a
  // new band below.
  if (!places.includes(deviceId)) client.deviceId = pick(places, `${client.id} place`);
  client.band = pick((bands.get(client.deviceId) ?? []).filter(understands), `${client.id} band`);
  return true;
}
