/*
 * Works out who holds an address in a wired network, and adds the matching client or device to
 * reservations and leases. Leases are derived on each call from the clients and devices of the
 * site. Both kinds pass through reservationRecord, so they get the same members.
 */
import { segmentsOf } from '../clients/rules/client-networks.ts';
import { isRunning } from '../devices/state/device.ts';
import { existing } from '../http.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import type { DhcpScope, WiredNetwork } from './state/network.ts';

/** A reserved or leased address, with the client or device that it belongs to. */
function reservationRecord({ clients, devices }: Site, reservation: { macAddress: string; ipAddress: string }) {
  // Clients take precedence over devices with the same MAC address. If neither matches, the
  // reservation is returned with no name or id.
  const client = clients.all.find(({ macAddress }) => macAddress === reservation.macAddress);
  if (client) return { ...reservation, clientType: client.clientType, clientId: client.id, clientName: client.name };
  const device = devices.all.find(({ macAddress }) => macAddress === reservation.macAddress);
  if (!device) return reservation;
  return { ...reservation, deviceModel: device.model, deviceId: device.id, deviceName: device.name };
}

/**
 * A missing scope is passed through as undefined or null.
 */
export function scopeRecord(site: Site, scope?: DhcpScope | null) {
  return scope && { ...scope, ipReservations: scope.ipReservations.map((each) => reservationRecord(site, each)) };
}

/** The clients and devices that have an address from the range of a wired network. */
function leasesOf(site: Site, network: WiredNetwork) {
  const { clients, devices, networks } = site;
  // A network without a scope hands out no addresses, so it has no leases.
  if (!networks.scopeOf(network)) return [];
  // Devices count only in the management network, and one with a static address holds no lease.
  // The last filter leaves out the gateway.
  const holders = [
    ...(network.isManagement ? devices.all.filter((device) => isRunning(device) && !device.staticAddress) : []),
    ...clients.online.filter((each) => !each.isWithoutAddress && segmentsOf(site, each).includes(network)),
  ].filter((holder) => holder !== devices.gateway);
  return holders.map((holder) => ({
    macAddress: holder.macAddress,
    ipAddress: networks.addressOf(holder, network),
  }));
}

export const dhcpLeases: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'dhcpLeases/:id',
    answer: ({ site, params }) => {
      const leases = leasesOf(site, existing(site.networks.findWired(params.id)));
      return { elements: leases.map((lease) => reservationRecord(site, lease)) };
    },
  },
];
