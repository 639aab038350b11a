/*
 * Lists the subnets that are in use at a site, in three groups: management, the devices' own
 * default, and those with addresses given out by the site. All are worked out from the site's
 * current networks on each request, except for the constant default.
 */
import { addressOf } from '../devices/rules/device-records.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import type { Networks } from './state/networks.ts';
import type { Subnet } from './state/subnet.ts';

/** The subnet that the devices use for their own purposes. */
const defaultLocalDhcpSubnets: Subnet[] = [{ network: '192.168.1.0', netmask: '255.255.255.0' }];

/** The management subnet, listed once for itself and once for the address of each device. */
function managementSubnets(site: Site): Subnet[] {
  const { devices, networks } = site;
  const { network, netmask } = networks.subnetOf(networks.management);
  const addresses = devices.all.map((device) => addressOf(site, device));
  // With two devices this gives three entries, all with the netmask of the management subnet.
  return [network, ...addresses].map((address) => ({ network: address, netmask }));
}

function configuredSubnets({ management, wired, wireless }: Networks): Subnet[] {
  // A wired network can keep a scope while it is switched off, so the flag decides. Missing scopes
  // drop out in the flatMap.
  return [
    ...wired.filter((each) => each !== management && each.useDhcpScope).map(({ dhcpScope }) => dhcpScope),
    ...wireless.filter((each) => each.ipAddressingMode === 'internal').map(({ dhcpScope }) => dhcpScope),
  ].flatMap((scope) => scope ?? []);
}

export const reservedIpSubnets: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'reservedIpSubnets',
    answer: ({ site }) => ({
      managementIpSubnets: managementSubnets(site),
      defaultLocalDhcpSubnets,
      configuredLocalDhcpSubnets: configuredSubnets(site.networks).map(subnetMembers),
    }),
  },
];

function subnetMembers({ network, netmask }: Subnet): Subnet {
  return { network, netmask };
}
