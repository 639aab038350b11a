import { ApiDnsServerMode } from '../../../src/common/vocabulary/api-enums.ts';
import { ipAddress, listOf, oneOf, record } from '../../body.ts';

export const dnsServerSettings = record({
  dnsServerAssignationMode: oneOf(Object.values(ApiDnsServerMode)),
  customDnsServers: listOf(ipAddress),
});
type DnsServerSettings = ReturnType<typeof dnsServerSettings>;

export const startDnsServer: DnsServerSettings = { dnsServerAssignationMode: 'automatic', customDnsServers: [] };

/** The servers for the modes without custom addresses. */
export const dnsServersOf = {
  automatic: ['1.1.1.1', '1.0.0.1'],
  infrastructure: ['203.0.113.53'],
};

/** The servers that the devices of the site use. */
export function dnsServersInUse({ dnsServerAssignationMode: mode, customDnsServers }: DnsServerSettings): string[] {
  return mode === 'custom' ? customDnsServers : dnsServersOf[mode];
}
