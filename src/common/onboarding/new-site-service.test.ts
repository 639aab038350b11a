/*
 * Checks how NewSiteService finds out whether a site was made although the call for it failed. It
 * remembers the older sites, makes the call and, after a failure, waits 10 seconds before it looks
 * for a site that is new. The tests change the records of the cloud during this wait and move a
 * fake clock, so the order of these steps decides what the service gets to see.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CloudForTests } from '@common/session/cloud-for-tests';
import { InitialSetup } from './initial-setup';
import { NewSiteService } from './new-site-service';

const site = (id: string, name = 'Boathouse') => ({ id, name, timezoneIana: 'Asia/Kolkata' });

describe('NewSiteService', () => {
  const cloud = new CloudForTests();
  let service: NewSiteService;

  /**
   * Makes a site while the cloud lists the sites `before` and, after the failed call, `after`. Returns the result as
   * text.
   */
  async function create(before: object[] | undefined, after: object[]): Promise<string> {
    // Stays as it is if nothing has ended in time. A completion after an answer keeps the id, and
    // one without an answer gets its own text.
    let end = 'waiting';
    // A number makes the request fail with this status, so the older sites stay unknown.
    cloud.records['sites'] = before ? { elements: before } : 500;
    service.rememberSites();
    // Lets the list of older sites arrive before the site is made.
    await vi.advanceTimersByTimeAsync(100);
    const setup = Object.assign(new InitialSetup(), { siteName: 'Boathouse' });
    service.create(setup).subscribe({
      next: ({ id }) => (end = id),
      error: () => (end = 'failed'),
      complete: () => (end = end === 'waiting' ? 'ended without an answer' : end),
    });
    // The service waits, since the cloud may still be at work.
    await vi.advanceTimersByTimeAsync(5000);
    // Half of the 10 seconds are over, so only a look after the wait finds the new list. The next
    // step takes the clock to 11 seconds.
    cloud.records['sites'] = { elements: after };
    await vi.advanceTimersByTimeAsync(6000);
    return end;
  }

  beforeEach(() => {
    vi.useFakeTimers();
    for (const level of ['error', 'debug', 'log'] as const) {
      vi.spyOn(console, level).mockReturnValue();
    }
    TestBed.configureTestingModule({ providers: [cloud.providers] });
    service = TestBed.inject(NewSiteService);
  });
  afterEach(() => vi.useRealTimers());

  // Each row has the reply to the call, the sites before and after, and the end. A site with the
  // right name that wasn't listed before is taken as the new one. If the older sites are unknown,
  // the name is enough after a 504 but not after a 400, where the site may be an old one. A 403
  // ends without a site and without an error.
  it.each([
    ['answers', site('new'), [], [], 'new'],
    ['is not heard, though the site is there', 504, [site('old')], [site('old'), site('new')], 'new'],
    ['fails, though the site is there', 500, [site('old')], [site('old'), site('new')], 'new'],
    ['refuses a repetition while it still makes the site', 400, [site('old')], [site('old'), site('new')], 'new'],
    ['refuses, and an older site has the name', 400, [site('old')], [site('old')], 'failed'],
    ['is not heard, and the older sites are unknown', 504, undefined, [site('other', 'Harbour'), site('new')], 'new'],
    ['refuses, and the older sites are unknown', 400, undefined, [site('old')], 'failed'],
    ['refuses, and there is only another site', 400, [], [site('other', 'Harbour')], 'failed'],
    ['lets nobody in any more', 403, [], [], 'ended without an answer'],
  ])('when the cloud %s', async (_, reply, before, after, end) => {
    cloud.records['initialSetup'] = reply;
    expect(await create(before, after)).toBe(end);
  });

  it('finds the new site even if the user was faster than the list of older sites', async () => {
    cloud.records['sites'] = { elements: [site('old')] };
    cloud.records['initialSetup'] = 504;
    service.rememberSites();
    const made = firstValueFrom(service.create(Object.assign(new InitialSetup(), { siteName: 'Boathouse' })));
    // This is enough for the first list to arrive with the old site alone. If the record changed
    // before that, the new site would count as an older one.
    await vi.advanceTimersByTimeAsync(1);
    cloud.records['sites'] = { elements: [site('old'), site('new')] };
    await vi.advanceTimersByTimeAsync(11_000);
    expect((await made).id).toBe('new');
  });

  it('is a single command, which a second tap joins until its outcome is known', async () => {
    cloud.records['initialSetup'] = 400;
    service.rememberSites();
    const ended: string[] = [];
    for (const tap of ['first', 'second']) {
      // Each tap has its own InitialSetup, so joining doesn't depend on getting the same object.
      const setup = Object.assign(new InitialSetup(), { siteName: 'Boathouse' });
      service.create(setup).subscribe({ error: () => ended.push(tap), complete: () => ended.push(tap) });
    }
    // After 9 seconds the wait is still on and neither tap has ended. At 11 seconds both have.
    await vi.advanceTimersByTimeAsync(9000);
    expect(ended).toEqual([]);
    await vi.advanceTimersByTimeAsync(2000);
    expect(ended).toHaveLength(2);
  });

  it('finds the site of an earlier attempt, even if the name was changed afterwards', async () => {
    cloud.records['initialSetup'] = 504;
    // The first attempt asks for Boathouse and gives up, since the list still has only the old
    // site after the wait.
    expect(await create([site('old')], [site('old')])).toBe('failed');
    cloud.records['initialSetup'] = 400;
    cloud.records['sites'] = { elements: [site('old'), site('new')] };
    // The new site is called Boathouse, not Harbour as asked for now, so it can only be found as
    // the result of the first attempt. The older sites aren't remembered anew in between, which
    // would make it one of them.
    const heard = firstValueFrom(service.create(Object.assign(new InitialSetup(), { siteName: 'Harbour' })));
    await vi.advanceTimersByTimeAsync(10_100);
    expect((await heard).id).toBe('new');
  });
});
