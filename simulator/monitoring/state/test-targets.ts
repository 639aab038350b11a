import { isIPv4 } from 'node:net';
import type { ApiConnectivityTestResult, ApiDnsLookupResult } from '../../../src/common/vocabulary/api-enums.ts';
import { chance } from '../../chance.ts';
import type { Networks } from '../../networks/state/networks.ts';
import { addressIn } from '../../networks/state/subnet.ts';

/** Hosts with problems, by the first part of their names. README.md describes them. */
const badHosts: Record<string, string> = {
  slow: '198.51.100.1',
  'very-slow': '198.51.100.2',
  lossy: '198.51.100.3',
  silent: '192.0.2.1',
};
const badNames: Record<string, ApiDnsLookupResult> = {
  'no-address': 'no-mapped-ip',
  'dns-timeout': 'timeout',
  'dns-unreachable': 'server-unreachable',
};

const requestCount = 5;

/** The result of a connectivity test for an address. */
export interface Target {
  dnsResult: ApiDnsLookupResult;
  /** Undefined if the name can't be resolved. */
  ipAddress?: string;
  replyCount: number;
  roundTripInMs: number;
}

export function targetOf(address: string, deviceId = ''): Target {
  const dnsResult = isIPv4(address) ? 'success' : resultOfLookup(address);
  const ipAddress = dnsResult === 'success' ? ipAddressOf(address, deviceId) : undefined;
  const isOutOfReach = !ipAddress || ipAddress.startsWith('192.0.2.') || isCutOff(address, deviceId);
  return {
    dnsResult,
    ipAddress,
    replyCount: isOutOfReach ? 0 : ipAddress === badHosts.lossy ? 3 : requestCount,
    roundTripInMs: roundTripTo(ipAddress),
  };
}

/** Whether the device can't reach the host. For a host named "patchy", that is every second device. */
function isCutOff(address: string, deviceId: string): boolean {
  return address.toLowerCase().startsWith('patchy.') && /[13579]$/.test(deviceId);
}

function resultOfLookup(address: string): ApiDnsLookupResult {
  const name = address.toLowerCase();
  const isKnown = /^[a-z0-9-]+(\.[a-z0-9-]+)+$/.test(name) && !name.endsWith('.invalid');
  return isKnown ? (badNames[name.split('.')[0]] ?? 'success') : 'no-such-domain';
}

function ipAddressOf(address: string, deviceId: string): string {
  if (isIPv4(address)) return address;
  const name = address.toLowerCase();
  const [host] = name.split('.');
  // Large services have several addresses, so this one depends on the device.
  const seed = host === 'cdn' ? `${name} ${deviceId}` : name;
  return badHosts[host] ?? `198.18.7.${1 + Math.floor(253 * chance(seed))}`;
}

function roundTripTo(ipAddress = ''): number {
  if (ipAddress === badHosts['very-slow']) return 640;
  const isSlow = ipAddress.startsWith('198.51.100.') && ipAddress !== badHosts.lossy;
  return isSlow ? 260 : 8 + Math.round(60 * chance(ipAddress));
}

export function verdictOn({ replyCount, roundTripInMs }: Target): ApiConnectivityTestResult {
  if (replyCount === 0 || roundTripInMs >= 400) return 'poor';
  return replyCount < requestCount || roundTripInMs >= 150 ? 'fair' : 'good';
}

export function pingRecord({ replyCount, roundTripInMs }: Target) {
  if (replyCount === 0) return { requestCount, replyCount };
  return {
    requestCount,
    replyCount,
    minRttMs: roundTripInMs - 3.4,
    maxRttMs: roundTripInMs + 14.2,
    avgRttMs: roundTripInMs,
  };
}

/**
 * The routers on the route, and the target. One router doesn't reveal its address, and the one after it is the slowest.
 */
export function hopsTo({ ipAddress, replyCount, roundTripInMs }: Target, networks: Networks) {
  const answer = (from: string | undefined, responseTimeInMs: number) => ({
    ipAddress: from,
    result: 'success',
    responseTimeInMs,
  });
  return [
    answer(addressIn(networks.subnetOf(networks.management), 1), 0.6),
    answer('203.0.113.1', 5.2),
    { result: 'timeout' },
    answer('203.0.113.62', roundTripInMs < 150 ? 7.5 : 1.4 * roundTripInMs),
    replyCount === 0 ? { ipAddress, result: 'timeout' } : answer(ipAddress, roundTripInMs),
  ];
}
