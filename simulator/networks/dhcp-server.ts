/*
 * Reads and replaces the base address of the site's DHCP pool. The PUT assigns only after read has
 * returned, so an error thrown there changes nothing.
 */
import { ipAddress, read } from '../body.ts';
import type { Route, SiteCall } from '../route.ts';

export const dhcpServer: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'dhcpServer',
    answer: ({ site }) => ({ poolBaseIpAddress: site.networks.poolBaseIpAddress }),
  },
  {
    method: 'PUT',
    path: 'dhcpServer',
    answer: ({ site, body }) => {
      site.networks.poolBaseIpAddress = read(body, { poolBaseIpAddress: ipAddress }).poolBaseIpAddress;
    },
  },
];
