/*
 * Checks the texts that the displays derive from test data, without Angular or real translations.
 * The helpers build a completed device test that each case overrides in part, and the fake
 * translator returns bare keys, so expectations name keys instead of texts. The tables cover the
 * progress while a test runs, the summary lines once it has ended, and the verdict. The last one
 * checks when the members of a stack count as having a common address.
 */
import { type TranslateService } from '@ngx-translate/core';
import { describe, expect, it } from 'vitest';
import { DeviceConnectivityTest, type DeviceConnectivityTestData } from '@common/monitoring/device-connectivity-test';
import { StackConnectivityTest } from '@common/monitoring/stack-connectivity-test';
import { DeviceConnectivityTestDisplay } from './device-connectivity-test-display';
import { StackConnectivityTestDisplay } from './stack-connectivity-test-display';

/**
 * Returns what follows the first dot: `connectivity-test.result-good` becomes `result-good`. Keys
 * in this file must therefore contain no further dot.
 */
const translateService = { instant: (key: string) => key.split('.')[1] } as TranslateService;
/**
 * `a.example` isn't an IPv4 address, so a test in state `init` counts as looking up the name
 * unless a case overrides the address.
 */
const data = (test: Partial<DeviceConnectivityTestData>): DeviceConnectivityTestData => ({
  id: 'test',
  deviceId: 'ap',
  address: 'a.example',
  targetIpAddress: '203.0.113.9',
  dnsServer: '1.1.1.1',
  createdTime: 1,
  state: 'complete',
  ...test,
});
const display = (test: Partial<DeviceConnectivityTestData>) =>
  new DeviceConnectivityTestDisplay(new DeviceConnectivityTest(data(test)), translateService);
/**
 * Four requests are fixed, so `ping(2, 200)` means that half of the replies were lost. Without an
 * average, as in `ping(0)`, no line about the speed is expected.
 */
const ping = (replyCount: number, avgRttMs?: number) => ({
  state: 'complete' as const,
  requestCount: 4,
  replyCount,
  avgRttMs,
});
/**
 * Lookup data that is present marks the address as a host name, which selects the `-to-hostname`
 * keys.
 */
const resolved = { dnsLookup: { state: 'complete', result: 'success' } } as const;

describe('DeviceConnectivityTestDisplay', () => {
  // The columns are the test data, then the keys for the whole test, the ping and the traceroute.
  // A fast ping with all replies leaves the ping column empty. With 2 of 4 replies at 400 ms, the
  // very slow speed outweighs the loss, so the result is poor instead of fair.
  it.each<[Partial<DeviceConnectivityTestData>, string | undefined, string | undefined, string | undefined]>([
    [{ state: 'init' }, 'dns-lookup-in-progress', undefined, undefined],
    [{ state: 'init', address: '203.0.113.9' }, 'connectivity-test-in-progress', undefined, undefined],
    [{ state: 'ping', ...resolved }, 'connectivity-test-in-progress', 'state-in-progress', undefined],
    [
      { state: 'traceroute', ...resolved, ping: ping(4, 20) },
      'connectivity-test-in-progress',
      undefined,
      'state-in-progress',
    ],
    [
      { state: 'traceroute', ...resolved, ping: ping(4, 150) },
      'connectivity-test-in-progress',
      'result-fair',
      'state-in-progress',
    ],
    [
      { state: 'traceroute', ...resolved, ping: ping(2, 400) },
      'connectivity-test-in-progress',
      'result-poor',
      'state-in-progress',
    ],
    [
      { state: 'traceroute', ...resolved, ping: ping(0) },
      'connectivity-test-in-progress',
      'result-poor',
      'state-in-progress',
    ],
    [{ state: 'complete', ...resolved, ping: ping(0) }, undefined, undefined, undefined],
  ])('tells how far %j is', (test, progress, reachability, path) => {
    const { progress: top, progressSummaryPing, progressSummaryTraceroute } = display(test);
    expect([top?.label, progressSummaryPing?.value, progressSummaryTraceroute?.value]).toEqual([
      progress,
      reachability,
      path,
    ]);
  });

  // The two latencies at 149.9 and, in the table above, 150 ms enclose the limit between fast and
  // slow. The order of the lines matters too: lost replies come before the speed.
  it.each<[Partial<DeviceConnectivityTestData>, string[]]>([
    [{ ...resolved, ping: ping(4, 20) }, ['connectivity-fast-to-hostname a.example']],
    [{ address: '203.0.113.9', ping: ping(4, 149.9) }, ['connectivity-fast-to-ip-address 203.0.113.9']],
    [
      { ...resolved, ping: ping(2, 200) },
      ['connectivity-intermittent-to-ip-address 203.0.113.9', 'connectivity-slow-to-hostname a.example'],
    ],
    [{ ...resolved, ping: ping(4, 400) }, ['connectivity-very-slow-to-hostname a.example']],
    [{ ...resolved, ping: ping(0) }, ['connectivity-failed-to-ip-address 203.0.113.9']],
    [{ dnsLookup: { state: 'complete', result: 'timeout' } }, ['dns-lookup-error-no-response 1.1.1.1']],
    [{ dnsLookup: { state: 'complete', result: 'no-mapped-ip' } }, ['dns-lookup-error-no-match a.example']],
    [{ state: 'abort' }, ['connectivity-test-failure ']],
  ])('explains the result of %j', (test, summary) => {
    // A line without a value ends in a space here, as in `connectivity-test-failure `.
    expect(display(test).result.summary.map(({ label, value = '' }) => `${label} ${value}`)).toEqual(summary);
  });

  it('leaves the verdict to the cloud', () => {
    const verdictOf = (test: Partial<DeviceConnectivityTestData>) => {
      const { result, resultSeverityClass } = display(test);
      return [resultSeverityClass, result.severity?.severityText];
    };
    // No reply came back, yet the result given in the data wins.
    expect(verdictOf({ result: 'good', ping: ping(0) })).toEqual(['connectivity-result-good', 'result-good']);
    expect(verdictOf({ state: 'abort' })).toEqual(['connectivity-result-unknown', '']);
    expect(verdictOf({ state: 'ping' })).toEqual([undefined, undefined]);
  });
});

it.each([
  [['203.0.113.9', '203.0.113.9'], true],
  [[undefined, '203.0.113.9'], true],
  [['203.0.113.9', undefined], false],
  [['203.0.113.9', '203.0.113.8'], false],
  [[undefined, undefined], false],
])('the members of a stack that test %j have a common address: %s', (addresses, isCommon) => {
  // The lookup data is needed, because members that test an IP address directly are left out of
  // the comparison.
  const deviceConnectivityTest = addresses.map((targetIpAddress) => data({ ...resolved, targetIpAddress }));
  const test = new StackConnectivityTest({ ...data({}), stackId: 'tower', deviceConnectivityTest });
  expect(new StackConnectivityTestDisplay(test, translateService).isTargetIpAddressCommon).toBe(isCommon);
});
