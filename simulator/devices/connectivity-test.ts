/*
 * Answers the calls that list, start and abort connectivity tests, once for single devices and
 * once for stacks. One function builds the same three routes for both; its callers supply how the
 * subject is found and how a test becomes a record. The tests live in the site's
 * `connectivityTests` under the id of the subject, so a stack's test is filed under the stack and
 * not under its switches.
 */
import { read, text } from '../body.ts';
import { existing, type Route, type SiteCall } from '../route.ts';
import type { Site } from '../site/site.ts';
import type { ConnectivityTest } from './connectivity-tests.ts';

/** The calls by which the app starts, watches and ends the tests of devices or those of stacks. */
function testRoutes<T extends { id: string }>(
  resource: string,
  find: (site: Site, id: string) => T | undefined,
  recordOf: (site: Site, test: ConnectivityTest, subject: T) => object,
): Route<SiteCall>[] {
  const path = `${resource}/:id`;
  // Runs on each call, so the subject is looked up in the site as it is at that moment.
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
        // Has the same shape as an element of the list above.
        return recordOf(call.site, call.site.devices.connectivityTests.start(subject.id, address), subject);
      },
    },
    {
      method: 'POST',
      path,
      action: 'abort',
      answer: (call) => {
        const { testId } = read(call.body, { testId: text });
        // An abort answers without a record, unlike a start.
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
