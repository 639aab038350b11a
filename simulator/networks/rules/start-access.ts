/*
 * Gives an office or workshop site its address reservations and allow lists, and changes nothing
 * for other kinds. Names of clients and devices are turned into MAC addresses, which then go into
 * a network's DHCP scope or an allow list. The clients, devices and networks must therefore exist
 * before this runs.
 */
import type { Site } from '../../sites/site.ts';
import type { AllowList } from '../state/allow-list.ts';

/** Sets the reserved addresses and allow lists that a site has at the start. */
export function startAccess(site: Site): void {
  const { clients, devices, networks, now, start } = site;
  const macOf = (name: string): string => {
    const owner = [...clients.all, ...devices.all].find((each) => each.name === name);
    if (!owner) throw new Error(`nobody is called ${name}`);
    return owner.macAddress;
  };
  const reserve = (networkId: string, macAddress: string, ipAddress: string) => {
    const network = networks.findWired(networkId);
    if (!network?.dhcpScope) return;
    const ipReservations = [...network.dhcpScope.ipReservations, { macAddress, ipAddress }];
    // A new scope replaces the old one because `startNetworks` hands over the scope objects of its
    // constants. Adding to the array in place would carry the reservations into the next office
    // site.
    network.dhcpScope = { ...network.dhcpScope, ipReservations };
  };
  const allow = (list: AllowList | undefined, macAddresses: string[]) =>
    list && Object.assign(list, { isAllowListEnabled: true, allowed: macAddresses });

  if (start.kind === 'office') {
    reserve('staff', macOf('File server'), '192.168.20.10');
    reserve('management', macOf('Door controller'), '192.168.11.10');
    reserve('management', macOf('Reception'), '192.168.11.11');
    reserve('management', '0A:4C:19:55:02:7D', '192.168.11.12');
    const port = devices.all.find(({ name }) => name === 'Ground floor')?.ports.find((each) => each.portNumber === 21);
    allow(port?.allowList, ['Switch behind the counter', 'COUNTER-PC'].map(macOf));
  }
  if (start.kind === 'workshop') {
    const laptop = clients.all.find(({ name }) => name === 'SERVICE-LAPTOP');
    if (laptop) laptop.visits = { stay: 3600, away: 1e9, firstArrival: now - 3 * 3600 };
    allow(devices.findStack('nameless')?.trunks[0].allowList, ['Drawings', 'SERVICE-LAPTOP'].map(macOf));
    const machines = networks.findWireless('things-wifi');
    const known = machines && clients.onWireless(machines).slice(0, 10);
    allow(machines?.allowList, known?.map(({ macAddress }) => macAddress) ?? []);
  }
}
