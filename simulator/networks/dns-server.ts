import { ApiDnsServerMode } from '../../src/common/vocabulary/api-enums.ts';
import { ipAddress, listOf, oneOf, record } from '../body.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';

const settings = record({
  dnsServerAssignationMode: oneOf(Object.values(ApiDnsServerMode)),
  customDnsServers: listOf(ipAddress),
});

export const startDnsServer: ReturnType<typeof settings> = {
  dnsServerAssignationMode: 'automatic',
  customDnsServers: [],
};

export const dnsServer: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'dnsServer',
    answer: ({ site }) => ({
      ...site.networks.dnsServer,
      automaticDnsServers: ['1.1.1.1', '1.0.0.1'],
      infrastructureDnsServers: ['203.0.113.53'],
    }),
  },
  {
    method: 'PUT',
    path: 'dnsServer',
    answer: ({ site, body }) => {
      const sent = settings(body);
      if (sent.customDnsServers.length > 3) throw new Refusal(400, { error: 'no more than 3 servers' });
      site.networks.dnsServer = sent;
    },
  },
];
