import { read, text } from '../body.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';
import type { ConnectivityTest } from './connectivity-tests.ts';

type RecordOf = (call: SiteCall, test: ConnectivityTest) => object;

/** The calls by which the app starts, watches and ends tests of one kind. */
function testRoutes(resource: string, recordOf: RecordOf): Route<SiteCall>[] {
  const path = `${resource}/:id`;
  return [
    {
      method: 'GET',
      path,
      answer: (call) => {
        const { site, params } = call;
        return { elements: site.devices.connectivityTests.of(params.id).map((test) => recordOf(call, test)) };
      },
    },
    {
      method: 'POST',
      path,
      action: 'start',
      answer: (call) => {
        const { site, params, body } = call;
        const { devices } = site;
        if (!devices.find(params.id) && !devices.findStack(params.id)) throw new Refusal(404);
        return recordOf(call, devices.connectivityTests.start(params.id, read(body, { address: text }).address));
      },
    },
    {
      method: 'POST',
      path,
      action: 'abort',
      answer: ({ site, params, body }) => {
        site.devices.connectivityTests.abort(params.id, read(body, { testId: text }).testId);
      },
    },
  ];
}

export const connectivityTest = testRoutes('connectivityTest', ({ site: { devices } }, test) => {
  const device = devices.find(test.subjectId);
  if (!device) throw new Refusal(404);
  return devices.connectivityTests.record(test, device);
});

/** Every switch of the stack runs the test. */
export const stackConnectivityTest = testRoutes('stackConnectivityTest', ({ site: { devices } }, test) => {
  const stack = devices.findStack(test.subjectId);
  if (!stack) throw new Refusal(404);
  const { id, subjectId, address, createdTime } = test;
  return {
    id,
    stackId: subjectId,
    address,
    createdTime,
    deviceConnectivityTest: devices.membersOf(stack).map((device) => devices.connectivityTests.record(test, device)),
  };
});
