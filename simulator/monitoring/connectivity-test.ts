import { isIPv4 } from 'node:net';
import type { ApiConnectivityTestResult } from '../../src/common/vocabulary/api-enums.ts';
import { read, text } from '../body.ts';
import { chance } from '../chance.ts';
import { addressIn } from '../networks/subnet.ts';
import { existing, Refusal, type Route, type SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import type { Device } from '../devices/device.ts';
import { isRunning } from '../devices/wiring.ts';

/** A test as it was started. How far it has come follows from the time. */
export interface ConnectivityTest {
  id: string;
  /** The device or stack that runs it. */
  subjectId: string;
  address: string;
  createdTime: number;
  abortedTime?: number;
}

const secondsPerStep = 4;
const secondsPerHop = 2;
const requestCount = 5;
const hopCount = 4;
const steps = ['init', 'dns-lookup', 'ping', 'traceroute', 'complete'] as const;

/** What is at an address. README tells which ones behave badly. */
function targetOf(address: string) {
  const name = address.toLowerCase();
  const isKnown = /^[a-z0-9-]+(\.[a-z0-9-]+)+$/.test(name) && !name.endsWith('.invalid');
  const byte = 1 + Math.floor(253 * chance(name));
  const ipAddress = isIPv4(name) ? name : isKnown ? `198.18.7.${byte}` : undefined;
  return {
    ipAddress,
    isSilent: ipAddress === undefined || ipAddress.startsWith('192.0.2.'),
    roundTripInMs: ipAddress?.startsWith('198.51.100.') ? 260 : 8 + Math.round(60 * chance(name)),
  };
}

type Target = ReturnType<typeof targetOf>;

/** The routers on the way. One of them never says who it is. */
function hopsTo({ ipAddress, isSilent, roundTripInMs }: Target, { networks }: Site) {
  const answer = (from: string | undefined, responseTimeInMs: number) => ({
    ipAddress: from,
    result: 'success',
    responseTimeInMs,
  });
  const timeout = { result: 'timeout' };
  return [
    answer(addressIn(networks.subnetOf(networks.management), 1), 1),
    answer('203.0.113.1', Math.round(roundTripInMs / 3)),
    timeout,
    isSilent ? timeout : answer(ipAddress, roundTripInMs),
  ];
}

function resultOf({ isSilent, roundTripInMs }: Target): ApiConnectivityTestResult {
  if (isSilent) return 'poor';
  return roundTripInMs < 150 ? 'good' : 'fair';
}

/** The connectivity tests of a site's devices and stacks. */
export class ConnectivityTests {
  private all: ConnectivityTest[] = [];
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }

  /** Newest first. */
  of(subjectId: string): ConnectivityTest[] {
    return this.all.filter((test) => test.subjectId === subjectId);
  }

  /** A device or stack runs one test at a time, so this ends the one before. */
  start(subjectId: string, address: string): ConnectivityTest {
    if (!address.trim()) throw new Refusal(400, { error: 'an address is missing' });
    for (const test of this.of(subjectId)) this.abort(subjectId, test.id);
    const createdTime = this.site.now;
    const test = { id: `test-${this.all.length + 1}`, subjectId, address: address.trim(), createdTime };
    this.all.unshift(test);
    return test;
  }

  abort(subjectId: string, testId: string): void {
    const test = existing(this.of(subjectId).find(({ id }) => id === testId));
    if (this.progressOf(test).state !== 'complete') test.abortedTime ??= this.site.now;
  }

  /** The test of one device, for a stack that of one of its switches. */
  record(test: ConnectivityTest, device: Device) {
    const { id, address, createdTime } = test;
    const common = { id, deviceId: device.id, address, createdTime };
    if (!isRunning(device)) return { ...common, state: 'abort' };

    const { state, step, seconds } = this.progressOf(test);
    const target = targetOf(address);
    const isName = !isIPv4(address);
    const isResolved = target.ipAddress !== undefined;
    /** What is known of a step, once the test has come to it. */
    const part = (name: (typeof steps)[number], details: (isDone: boolean) => object) => {
      if (steps.indexOf(name) > steps.indexOf(step)) return undefined;
      const isDone = name !== step;
      const unfinished = state === 'abort' ? 'abort-error' : 'running';
      return { state: isDone ? 'complete' : unfinished, ...details(isDone) };
    };
    const dnsLookup = part('dns-lookup', (isDone) => ({
      result: isDone ? (isResolved ? 'success' : 'no-such-domain') : undefined,
    }));
    return {
      ...common,
      state,
      targetIpAddress: isName && dnsLookup?.state !== 'complete' ? undefined : target.ipAddress,
      dnsServer: isName ? '203.0.113.53' : undefined,
      result: state === 'complete' ? resultOf(target) : undefined,
      dnsLookup: isName ? dnsLookup : undefined,
      ...(isResolved && {
        ping: part('ping', (isDone) => pingRecord(target, isDone)),
        traceroute: part('traceroute', (isDone) => ({
          hopHistory: hopsTo(target, this.site).slice(0, isDone ? hopCount : Math.floor(seconds / secondsPerHop)),
        })),
      }),
    };
  }

  /** The step of a test, and for how long it has been there. */
  private progressOf({ address, createdTime, abortedTime }: ConnectivityTest) {
    const isResolved = targetOf(address).ipAddress !== undefined;
    const lengths: Record<(typeof steps)[number], number> = {
      init: secondsPerStep,
      'dns-lookup': isIPv4(address) ? 0 : secondsPerStep,
      ping: isResolved ? secondsPerStep : 0,
      traceroute: isResolved ? hopCount * secondsPerHop : 0,
      complete: Infinity,
    };
    let seconds = (abortedTime ?? this.site.now) - createdTime;
    let index = 0;
    while (seconds >= lengths[steps[index]]) seconds -= lengths[steps[index++]];
    const step = steps[index];
    return { state: abortedTime === undefined ? step : 'abort', step, seconds };
  }
}

function pingRecord({ isSilent, roundTripInMs }: Target, isComplete: boolean) {
  if (!isComplete) return { requestCount: 1, replyCount: 0 };
  if (isSilent) return { requestCount, replyCount: 0 };
  return {
    requestCount,
    replyCount: requestCount,
    minRttMs: roundTripInMs - 3,
    maxRttMs: roundTripInMs + 14,
    avgRttMs: roundTripInMs,
  };
}

/** The calls by which the app starts, watches and ends the tests of devices or those of stacks. */
function testRoutes<T extends { id: string }>(
  resource: string,
  find: (site: Site, id: string) => T | undefined,
  recordOf: (site: Site, test: ConnectivityTest, subject: T) => object,
): Route<SiteCall>[] {
  const path = `${resource}/:id`;
  const requireSubject = ({ site, params }: SiteCall) => existing(find(site, params.id));
  return [
    {
      method: 'GET',
      path,
      answer: (call) => {
        const subject = requireSubject(call);
        const tests = call.site.devices.connectivityTests.of(subject.id);
        return { elements: tests.map((test) => recordOf(call.site, test, subject)) };
      },
    },
    {
      method: 'POST',
      path,
      action: 'start',
      answer: (call) => {
        const subject = requireSubject(call);
        const { address } = read(call.body, { address: text });
        return recordOf(call.site, call.site.devices.connectivityTests.start(subject.id, address), subject);
      },
    },
    {
      method: 'POST',
      path,
      action: 'abort',
      answer: (call) => {
        const { testId } = read(call.body, { testId: text });
        call.site.devices.connectivityTests.abort(requireSubject(call).id, testId);
      },
    },
  ];
}

export const connectivityTest = testRoutes(
  'connectivityTest',
  ({ devices }, id) => devices.find(id),
  ({ devices }, test, device) => devices.connectivityTests.record(test, device),
);

/** Every switch of the stack runs the test. */
export const stackConnectivityTest = testRoutes(
  'stackConnectivityTest',
  ({ devices }, id) => devices.findStack(id),
  ({ devices }, test, stack) => ({
    id: test.id,
    stackId: stack.id,
    address: test.address,
    createdTime: test.createdTime,
    deviceConnectivityTest: devices.membersOf(stack).map((device) => devices.connectivityTests.record(test, device)),
  }),
);
