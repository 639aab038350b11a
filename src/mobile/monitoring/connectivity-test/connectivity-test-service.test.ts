/*
 * Runs ConnectivityTestService against a simulated cloud. Its records hold the answer for each
 * path, where a number makes the request fail, and its list of calls shows what the service has
 * sent. Time is simulated too, so answers and repeated reads happen only while a test advances the
 * clock. The tests cover how a test is started, taken over from an earlier start, followed and
 * cancelled.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type CloudForTests } from '@common/session/cloud-for-tests';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { ConnectivityTestService } from './connectivity-test-service';

describe('ConnectivityTestService', () => {
  let cloud: CloudForTests;
  let service: ConnectivityTestService;
  const device = { deviceId: 'ap' };
  const stack = { deviceStackId: 'tower' };

  const test = (state: string, address = 'here') => ({ id: 'test', deviceId: 'ap', address, state, createdTime: 1 });
  const answer = (path: string, ...elements: object[]) => (cloud.records[`sites/s/${path}`] = { elements });
  // Keeps the method and what follows the id: a POST to connectivityTest/ap?action=start becomes
  // POST?action=start. Calls to other paths are left out. The splice empties the list, so each use
  // returns the commands since the previous one.
  const commands = () =>
    cloud.calls.splice(0).flatMap((call) => /(.*) sites.*onnectivityTest\/\w+(.*)/.exec(call)?.slice(1).join('') ?? []);

  beforeEach(() => {
    // Comes before the service is created, so that its timers are simulated from the start.
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockReturnValue();
    cloud = openSiteWithServicesForTests();
    // The started test has the address new, whatever was asked for, so that it can be told from a
    // test that was already running.
    cloud.records['sites/s/connectivityTest/ap?action=start'] = test('init', 'new');
    service = TestBed.inject(ConnectivityTestService);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it.each([
    { latest: [], address: 'here', expected: ['GET', 'POST?action=start'] },
    { latest: [test('complete')], address: 'here', expected: ['GET', 'POST?action=start'] },
    { latest: [test('ping')], address: 'here', expected: ['GET'] },
    { latest: [test('ping')], address: 'HERE', expected: ['GET', 'POST?action=abort', 'POST?action=start'] },
    {
      latest: [test('ping')],
      address: 'there',
      abort: 500,
      expected: ['GET', 'POST?action=abort', 'POST?action=start'],
    },
  ])('starts a test to $address after $latest', async ({ latest, address, abort, expected }) => {
    // A running test for the same address is taken over without a command. One for another
    // address, even if only the case differs, is aborted first, and an abort that fails with 500
    // doesn't prevent the start.
    answer('connectivityTest/ap', ...latest);
    cloud.records['sites/s/connectivityTest/ap?action=abort'] = abort ?? {};
    const answers: unknown[] = [];
    service.startTest(device, address).subscribe((started) => answers.push(started?.address));
    // While a test is starting, another call gets the same test.
    service.startTest(device, 'elsewhere').subscribe((started) => answers.push(started?.address));
    await vi.advanceTimersByTimeAsync(100);
    expect(commands()).toEqual(expected);
    // More than one command means that a start was sent, which the cloud answers with the address
    // new. A single GET means that the running test was taken over.
    const running = expected.length > 1 ? 'new' : 'here';
    expect(answers).toEqual([running, running]);
    // The remembered destination is the one from the first call. The second call, which joined the
    // test that was starting, leaves it alone.
    expect([service.lastDestinationAddress, service.deviceDisplay?.connectivityTest.address]).toEqual([
      address,
      running,
    ]);
  });

  it('fails to start when the tests of a device cannot be read; a stack starts all the same', async () => {
    cloud.records['sites/s/connectivityTest/ap'] = 404;
    cloud.records['sites/s/stackConnectivityTest/tower'] = 404;
    const failures: string[] = [];
    service.startTest(device, 'here').subscribe({ error: () => failures.push('device') });
    await vi.advanceTimersByTimeAsync(100);
    service.startTest(stack, 'here').subscribe({ error: () => failures.push('stack') });
    await vi.advanceTimersByTimeAsync(100);
    // The first GET belongs to the device, for which no start follows. The second GET fails as
    // well, but the stack goes on to the POST.
    expect([failures, commands()]).toEqual([['device'], ['GET', 'GET', 'POST?action=start']]);
  });

  it('takes over a test that has started although the answer was lost', async () => {
    // The start fails, so the service checks whether a test is running all the same. The first
    // attempt finds none and fails; during the second one a test for the same address appears and
    // is delivered as the result.
    cloud.records['sites/s/connectivityTest/ap?action=start'] = 504;
    const outcomes: unknown[] = [];
    const start = () =>
      service.startTest(device, 'here').subscribe({
        next: (started) => outcomes.push(started?.address),
        error: () => outcomes.push('failed'),
      });
    start();
    await vi.advanceTimersByTimeAsync(5000);
    start();
    // After the check before the start, and before the one after it.
    await vi.advanceTimersByTimeAsync(7);
    answer('connectivityTest/ap', test('ping'));
    await vi.advanceTimersByTimeAsync(100);
    expect(outcomes).toEqual(['failed', 'here']);
  });

  it("stops following a test if its device was removed, but not while the cloud can't be reached", async () => {
    const found: unknown[] = [];
    const follow = () =>
      service
        .trackTestProgress(device)
        .subscribe({ next: (latest) => found.push(latest?.address), complete: () => found.push('end') });
    answer('connectivityTest/ap', test('ping'));
    follow();
    await vi.advanceTimersByTimeAsync(100);
    // Without a connection for 20 seconds nothing is emitted and the test still counts as running.
    cloud.records['sites/s/connectivityTest/ap'] = 0;
    await vi.advanceTimersByTimeAsync(20_000);
    // A 404 ends the tracking only after it has lasted: nothing has changed after 10 seconds, but
    // within 2 more the stream emits undefined and completes, and the display is removed.
    cloud.records['sites/s/connectivityTest/ap'] = 404;
    await vi.advanceTimersByTimeAsync(10_000);
    expect([found, service.deviceDisplay?.inProgress]).toEqual([['here'], true]);
    await vi.advanceTimersByTimeAsync(2000);
    expect([found, service.deviceDisplay]).toEqual([['here', undefined, 'end'], undefined]);
  });

  it('waits for a new test while the cloud still answers with the previous one', async () => {
    const shown: unknown[] = [];
    const follow = () => service.trackTestProgress(device).subscribe((latest) => shown.push(latest?.address));
    const last = { ...test('complete'), id: 'last' };
    // The later creation time and the other id set this test apart from the one that the cloud
    // still lists.
    cloud.records['sites/s/connectivityTest/ap?action=start'] = { ...test('init', 'new'), createdTime: 2 };
    answer('connectivityTest/ap', last);
    service.startTest(device, 'new').subscribe();
    await vi.advanceTimersByTimeAsync(100);
    follow();
    await vi.advanceTimersByTimeAsync(4000);
    // The old test isn't passed on, while the display already shows the one that was started.
    expect([shown, service.deviceDisplay?.connectivityTest.address]).toEqual([[], 'new']);
    answer('connectivityTest/ap', last, { ...test('complete', 'new'), createdTime: 2 });
    await vi.advanceTimersByTimeAsync(2100);
    expect(shown).toEqual(['new']);
  });

  it('starts a new test after one was cancelled, even if the cloud still shows that one as running', async () => {
    answer('connectivityTest/ap', test('ping'));
    cloud.records['sites/s/connectivityTest/ap?action=abort'] = {};
    service.startTest(device, 'here').subscribe();
    await vi.advanceTimersByTimeAsync(100);
    service.cancelTest().subscribe();
    service.startTest(device, 'here').subscribe();
    await vi.advanceTimersByTimeAsync(100);
    // The first GET finds the running test, which is taken over. After the cancellation the same
    // answer no longer leads to a takeover: the service aborts that test once more and starts a
    // new one. Otherwise the list would end with the second GET.
    expect(commands()).toEqual(['GET', 'POST?action=abort', 'GET', 'POST?action=abort', 'POST?action=start']);
  });

  it('follows a test until it is complete, and cancels only running ones', async () => {
    answer('connectivityTest/ap', test('ping'));
    const states: unknown[] = [];
    service.trackTestProgress(device).subscribe({
      next: (latest) => states.push(latest && 'state' in latest && latest.state),
      complete: () => states.push('end'),
    });
    await vi.advanceTimersByTimeAsync(2100);
    service.cancelTest().subscribe();
    await vi.advanceTimersByTimeAsync(100);
    // Within 2100 ms the test is read at once and again after about two seconds. Cancelling a
    // running test sends the abort.
    expect(commands()).toEqual(['GET', 'GET', 'POST?action=abort']);
    answer('connectivityTest/ap', test('complete'));
    await vi.advanceTimersByTimeAsync(10_000);
    service.cancelTest().subscribe();
    await vi.advanceTimersByTimeAsync(100);
    // Cancelling didn't end the tracking, which goes on until the cloud reports the test as
    // complete. After that there is one GET in ten seconds and no second abort, so the reading has
    // stopped and cancelTest sends nothing for a finished test.
    expect([states, commands()]).toEqual([['ping', 'ping', 'complete', 'end'], ['GET']]);
    expect(service.deviceDisplay?.inProgress).toBe(false);
  });
});
