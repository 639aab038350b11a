/*
 * Reads and changes the subnet and VLAN of the site's management network. A PUT may send either
 * one, and what it leaves out stays as it is.
 */
import { optional, read, vlanId } from '../body.ts';
import type { Route, SiteCall } from '../route.ts';
import { subnet } from './state/subnet.ts';

export const managementNetwork: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'managementNetwork',
    answer: ({ site: { networks } }) => ({
      managementSubnet: networks.subnetOf(networks.management),
      managementVlan: networks.management.vlanId,
    }),
  },
  {
    method: 'PUT',
    path: 'managementNetwork',
    answer: ({ site: { networks }, body }) => {
      const { managementSubnet, managementVlan } = read(body, {
        managementSubnet: optional(subnet),
        managementVlan: optional(vlanId),
      });
      const { management } = networks;
      if (managementSubnet) {
        management.useDhcpScope = true;
        // The order of the spreads matters: reservations of an existing scope replace the empty
        // default, and the sent subnet replaces the old one.
        management.dhcpScope = { ipReservations: [], ...management.dhcpScope, ...managementSubnet };
      }
      management.vlanId = managementVlan ?? management.vlanId;
    },
  },
];
