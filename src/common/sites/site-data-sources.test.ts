/*
 * Checks the requests and answers of several data sources that work on a site. The selected site
 * "s" supplies the `sites/s/` part of the paths, so it is set before each test. `exchange` yields
 * what was sent, as method, path and body, along with the model made from the given reply. The
 * last test uses the HTTP controller directly, since it needs failing replies.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { DiscoveredDevice } from '@common/onboarding/discovered-device';
import { PotentialSiteRequest } from '@common/onboarding/potential-site-request';
import { Site } from './site';
import { ConnectivityIssueService } from '@common/session/connectivity-issue-service';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { SiteConnectionType } from './site-connection-type';
import { ConnectivityTestDataSource } from '@common/monitoring/connectivity-test-data-source';
import { DetectedDeviceDataSource } from '@common/onboarding/detected-device-data-source';
import { exchange } from '@common/session/exchange-for-tests';
import { ReplaceDeviceDataSource } from '@common/onboarding/replace-device-data-source';
import { SpanningTreeDataSource } from '@common/devices/spanning-tree-data-source';
import { StackConnectivityTestDataSource } from '@common/monitoring/stack-connectivity-test-data-source';

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  TestBed.inject(SelectedSiteService).setSelected(new Site({ id: 's', name: 'Home', timezoneIana: 'Europe/Paris' }));
});

// Both requests send the same devices but in different shapes: the first wraps them in an object
// with the connection type, the second sends the bare list. Only the second belongs to the
// selected site.
it('asks what found devices can become: a new site, or the successor of an old device', () => {
  const detectedDevices = [DiscoveredDevice.fromIdentifier('TVAP1001')!];
  // The identifier is given in capitals, but the serial number is sent in lower case. What wasn't
  // detected goes out as an empty text or 0.
  const body = [{ bleMacAddress: '', bleRssi: 0, macAddress: '', serialNumber: 'tvap1001' }];

  const request = new PotentialSiteRequest(detectedDevices, SiteConnectionType.GATEWAY);
  expect(exchange(TestBed.inject(DetectedDeviceDataSource).detectPotentialDevices(request), {}).sent).toEqual([
    'POST',
    'next/potentialSite?action=map',
    { kind: 'potentialSiteRequest', detectedDevices: body, regulatoryDomain: null, siteConnectionType: 'gateway' },
  ]);

  const replaceDevice = TestBed.inject(ReplaceDeviceDataSource);
  const gathered = exchange(replaceDevice.getOnceByDetectedDevices('a/b', detectedDevices), {
    availableDevices: [{ device: { serialNumber: 'TVAP1001' }, deviceCompatibilitySeverity: 'Compatible' }],
  });
  // The id "a/b" is escaped to stay one path segment.
  expect(gathered.sent).toEqual(['POST', 'sites/s/replaceDevice/a%2Fb?action=gatherPotentialDevices', body]);
  expect(gathered.answer?.getCompatibleAvailableDevices()).toHaveLength(1);
});

// A whole model is reduced to its two settings, so values that are only reported, such as
// `rootBridgeId`, don't go back to the cloud. A partial object is sent as it is, without filling
// in the priority.
it('writes of the spanning tree only what changes, or both settings', () => {
  const spanningTree = TestBed.inject(SpanningTreeDataSource);
  // 5000 isn't one of the known priorities, so the model falls back to 32768, whereas 4096 below
  // is kept.
  const { answer: odd } = exchange(spanningTree.getOnce(), { useRstp: true, stpBaseBridgePriority: 5000 });
  expect(odd?.stpBaseBridgePriority.getId()).toBe('priority-32768');
  const { answer } = exchange(spanningTree.getOnce(), {
    useRstp: true,
    stpBaseBridgePriority: 4096,
    rootBridgeId: 'office-device-2',
    rootBridgePriority: 4096,
    helloMessageFrequencyInSeconds: 2,
    topologyChangesCount: 0,
  });
  expect(answer?.stpBaseBridgePriority.getId()).toBe('priority-4096');
  expect(exchange(spanningTree.update(answer!), {}).sent[2]).toEqual({
    useRstp: true,
    stpBaseBridgePriority: 4096,
  });
  expect(exchange(spanningTree.update({ useRstp: false }), {}).sent).toEqual([
    'PUT',
    'sites/s/spanningTree',
    { useRstp: false },
  ]);
});

describe('connectivity tests', () => {
  // Serves as a test of a single device, and further down as the part of one member in a stack's
  // test. The state "ping" stands for a test that is still running.
  const record = (id: string, createdTime: number, state = 'ping') => ({
    id,
    deviceId: 'a',
    address: 'example.com',
    createdTime,
    state,
  });

  it('are followed by the latest', () => {
    const tests = TestBed.inject(ConnectivityTestDataSource);
    // Records 1 and 3 share the latest time, 300. The one that comes first in the list wins the
    // tie.
    const elements = [record('1', 300), record('2', 100), record('3', 300)];
    expect(exchange(tests.getOnceByDeviceId('a'), { elements }).answer?.connectivityTest?.id).toBe('1');
    expect(exchange(tests.getOnceByDeviceId('a'), { elements: [] }).answer?.connectivityTest).toBeUndefined();
  });

  // Both "complete" and "abort" count as ended, so a single "ping" among the members keeps the
  // whole test running. A stack test without members isn't running.
  it('of a stack run until every member has ended', () => {
    const tests = TestBed.inject(StackConnectivityTestDataSource);
    const isRunning = (...states: string[]) => {
      const deviceConnectivityTest = states.map((state) => record('1', 1, state));
      const elements = [{ id: '1', stackId: 's', address: 'example.com', createdTime: 1, deviceConnectivityTest }];
      return exchange(tests.getOnceByStackId('s'), { elements }).answer?.connectivityTest?.isInProgress;
    };
    expect([isRunning('complete', 'ping', 'abort'), isRunning('complete', 'abort'), isRunning()]).toEqual([
      true,
      false,
      false,
    ]);
  });

  // A 500 goes to the app-wide `ConnectivityIssueService` and the caller only sees the stream
  // complete. A 404 reaches the caller as an error and raises no issue.
  it('end quietly when the cloud is down, and tell a refusal to the caller alone', () => {
    const tests = TestBed.inject(ConnectivityTestDataSource);
    const { connectivityTest } = exchange(tests.getOnceByDeviceId('a'), { elements: [record('1', 1)] }).answer!;
    const issues: string[] = [];
    // Subscribed before the first cancellation, so that the list collects the issues of both
    // calls.
    TestBed.inject(ConnectivityIssueService)
      .getConnectivityIssueObservable()
      .subscribe((issue) => issues.push(issue));
    const cancel = (status: number) => {
      const observer = { error: vi.fn(), complete: vi.fn() };
      // The explicit site "left" takes precedence over the selected "s", so a test can still be
      // cancelled after the user has moved to another site.
      tests.cancelTest(connectivityTest!, { siteId: 'left' }).subscribe(observer);
      // Matched by method alone. The path and body are compared below, where a mismatch shows both
      // values.
      const sent = TestBed.inject(HttpTestingController).expectOne({ method: 'POST' });
      expect([sent.request.url.split('/api/')[1], sent.request.body]).toEqual([
        'sites/left/connectivityTest/a?action=abort',
        { testId: '1' },
      ]);
      sent.flush(null, { status, statusText: 'no' });
      return observer;
    };
    // The order matters for the last check: two calls fail, but only this one may leave an entry
    // in `issues`.
    expect(cancel(500).complete).toHaveBeenCalled();
    expect(cancel(404).error).toHaveBeenCalled();
    expect(issues).toEqual(['SERVER_ERROR']);
  });
});
