import type { Route, SiteCall } from '../route.ts';

export const managementNetwork: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'managementNetwork',
    answer: ({ site: { networks } }) => ({
      managementSubnet: networks.subnetOf(networks.management),
      managementVlan: networks.management.vlanId,
    }),
  },
];
