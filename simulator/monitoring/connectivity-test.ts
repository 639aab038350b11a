import { isIPv4 } from 'node:net';
import { read, text } from '../body.ts';
import type { Device } from '../devices/device.ts';
import { isRunning } from '../devices/wiring.ts';
import { dnsServersInUse } from '../networks/dns-server.ts';
import { existing, Refusal, type Route, type SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { hopsTo, pingRecord, targetOf, verdictOn } from './test-targets.ts';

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
const hopCount = 5;
const steps = ['init', 'dns-lookup', 'ping', 'traceroute', 'complete'] as const;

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
    const target = targetOf(address, device.id);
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
      result: isDone ? target.dnsResult : undefined,
    }));
    return {
      ...common,
      state,
      targetIpAddress: isName && dnsLookup?.state !== 'complete' ? undefined : target.ipAddress,
      dnsServer: isName ? dnsServersInUse(this.site).at(0) : undefined,
      result: state === 'complete' ? verdictOn(target) : undefined,
      dnsLookup: isName ? dnsLookup : undefined,
      ...(isResolved && {
        ping: part('ping', (isDone) => (isDone ? pingRecord(target) : { requestCount: 1, replyCount: 0 })),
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
