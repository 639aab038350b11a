/*
 * Reads and replaces the site's DNS settings. The GET adds the automatic and infrastructure
 * servers, which a PUT doesn't change.
 */
import { Refusal } from '../http.ts';
import type { Route, SiteCall } from '../route.ts';
import { dnsServerSettings, dnsServersOf } from './state/dns-server.ts';

export const dnsServer: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'dnsServer',
    answer: ({ site }) => ({
      ...site.networks.dnsServer,
      automaticDnsServers: dnsServersOf.automatic,
      infrastructureDnsServers: dnsServersOf.infrastructure,
    }),
  },
  {
    method: 'PUT',
    path: 'dnsServer',
    answer: ({ site, body }) => {
      const sent = dnsServerSettings(body);
      // Checked before the assignment, so a request with four servers leaves the old settings in
      // force.
      if (sent.customDnsServers.length > 3) throw new Refusal(400, { error: 'no more than 3 servers' });
      site.networks.dnsServer = sent;
    },
  },
];
