import { ApiDnsServerMode } from '../../src/common/vocabulary/api-enums.ts';
import { ipAddress, listOf, oneOf, record } from '../body.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';

const settings = record({
  dnsServerAssignationMode: oneOf(Object.values(ApiDnsServerMode)),
  customDnsServers: listOf(ipAddress),
});

export const startDnsServer: ReturnType<typeof settings> = {
  dnsServerAssignationMode: 'automatic',
  customDnsServers: [],
};

const serversOf = {
  automatic: ['1.1.1.1', '1.0.0.1'],
  infrastructure: ['203.0.113.53'],
};

/** The servers that the devices of a site ask. */
export function dnsServersInUse({ networks }: Site): string[] {
  const { dnsServerAssignationMode: mode, customDnsServers } = networks.dnsServer;
  return mode === 'custom' ? customDnsServers : serversOf[mode];
}

export const dnsServer: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'dnsServer',
    answer: ({ site }) => ({
      ...site.networks.dnsServer,
      automaticDnsServers: serversOf.automatic,
      infrastructureDnsServers: serversOf.infrastructure,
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
