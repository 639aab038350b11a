/*
 * Starts, lists and cancels connectivity tests. What a test has found so far is derived on each
 * read, from the progress that connectivityTests reports and from the target that belongs to the
 * address. testRoutes builds the same three routes for devices and for stacks, which differ only
 * in how the subject is found and how its record is made. The record of a stack contains a
 * testRecord for each member.
 */
import { isIPv4 } from 'node:net';
import { read, text } from '../body.ts';
import { type Device, isRunning } from '../devices/state/device.ts';
import { existing } from '../http.ts';
import { dnsServersInUse } from '../networks/state/dns-server.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import {
  type ConnectivityTest,
  hopCount,
  secondsPerHop,
  type TestStep,
  testSteps,
} from './state/connectivity-tests.ts';
import { hopsTo, pingRecord, targetOf, verdictOn } from './state/test-targets.ts';

/** The test of a single device, which can be a member of a stack. */
function testRecord({ devices, networks }: Site, test: ConnectivityTest, device: Device) {
  const { id, address, createdTime } = test;
  const common = { id, deviceId: device.id, address, createdTime };
  // A device that isn't running reports an aborted test without any step data, whatever the
  // progress of the test. In a stack, the other members still report theirs.
  if (!isRunning(device)) return { ...common, state: 'abort' };

  const { state, step, seconds } = devices.connectivityTests.progressOf(test);
  const target = targetOf(address, device.id);
  const isName = !isIPv4(address);
  const isResolved = target.ipAddress !== undefined;
  /** The data of a step. Undefined until the test has reached it. */
  const part = (name: TestStep, details: (isDone: boolean) => object) => {
    // Depends on the order of testSteps. While the step is ping, dns-lookup is complete, ping is
    // running and traceroute is still undefined.
    if (testSteps.indexOf(name) > testSteps.indexOf(step)) return undefined;
    const isDone = name !== step;
    // In an aborted test, the step that it had reached gets abort-error, while the earlier steps
    // stay complete.
    const unfinished = state === 'abort' ? 'abort-error' : 'running';
    return { state: isDone ? 'complete' : unfinished, ...details(isDone) };
  };
  // Also worked out for a plain IPv4 address, but shown only for names. For a name, it holds back
  // targetIpAddress until the lookup is complete.
  const dnsLookup = part('dns-lookup', (isDone) => ({
    result: isDone ? target.dnsResult : undefined,
  }));
  // A name without an address gets no ping or traceroute at all. A running traceroute shows one
  // hop for each full secondsPerHop, so 2.5 times that span gives two hops.
  return {
    ...common,
    state,
    targetIpAddress: isName && dnsLookup?.state !== 'complete' ? undefined : target.ipAddress,
    dnsServer: isName ? dnsServersInUse(networks.dnsServer).at(0) : undefined,
    result: state === 'complete' ? verdictOn(target) : undefined,
    dnsLookup: isName ? dnsLookup : undefined,
    ...(isResolved && {
      ping: part('ping', (isDone) => (isDone ? pingRecord(target) : { requestCount: 1, replyCount: 0 })),
      traceroute: part('traceroute', (isDone) => ({
        hopHistory: hopsTo(target, networks).slice(0, isDone ? hopCount : Math.floor(seconds / secondsPerHop)),
      })),
    }),
  };
}

/** The routes that start, read and cancel connectivity tests, for devices or for stacks. */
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

/**
 * Tests are kept under the id of their subject, so a test of a stack is listed for the stack and
 * not for its member devices.
 */
export const connectivityTest = testRoutes('connectivityTest', ({ devices }, id) => devices.find(id), testRecord);

/** All switches of the stack run the test. */
export const stackConnectivityTest = testRoutes(
  'stackConnectivityTest',
  ({ devices }, id) => devices.findStack(id),
  (site, test, stack) => ({
    id: test.id,
    stackId: stack.id,
    address: test.address,
    createdTime: test.createdTime,
    deviceConnectivityTest: site.devices.membersOf(stack).map((device) => testRecord(site, test, device)),
  }),
);
