import type { Route, SiteCall } from '../route.ts';
import type { Networks } from './networks.ts';
import type { Subnet } from './subnet.ts';

/** What the devices use among themselves. */
const defaultLocalDhcpSubnets: Subnet[] = [{ network: '192.168.1.0', netmask: '255.255.255.0' }];

function configuredSubnets({ management, wired, wireless }: Networks): Subnet[] {
  return [
    ...wired.filter((each) => each !== management && each.useDhcpScope).map(({ dhcpScope }) => dhcpScope),
    ...wireless.filter((each) => each.ipAddressingMode === 'internal').map(({ dhcpScope }) => dhcpScope),
  ].flatMap((scope) => scope ?? []);
}

export const reservedIpSubnets: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'reservedIpSubnets',
    answer: ({ site: { networks } }) => ({
      managementIpSubnets: [networks.subnetOf(networks.management)].map(subnetMembers),
      defaultLocalDhcpSubnets,
      configuredLocalDhcpSubnets: configuredSubnets(networks).map(subnetMembers),
    }),
  },
];

function subnetMembers({ network, netmask }: Subnet): Subnet {
  return { network, netmask };
}
