/*
 * Runs data sources built on RestDataSource against Angular's fake HTTP backend and a fake clock,
 * and checks what reads, polls and writes send and emit. A test starts a call through `listen`,
 * which collects the emissions in `heard`, then plays the cloud by flushing the open request, and
 * moves the clock where a delay matters. What the user would be told is gathered in `issues`. The
 * order of these steps is part of each test: a request must be open before it can be answered, and
 * one that no test picks up fails in `afterEach`. Fixtures and services are set up anew for each
 * test, except for the static `appIsPaused`, which is reset.
 */
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, type TestRequest } from '@angular/common/http/testing';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Observable, of, type Subscription } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Site } from '@common/sites/site';
import { cloneOf } from '@common/vocabulary/clone-of';
import { ConnectivityIssueService } from './connectivity-issue-service';
import { ReadsAhead } from './reads-ahead';
import { type CommandOptions, RestDataSource } from './rest-data-source';
import { SelectedSiteService } from './selected-site-service';
import { signedOut } from './signed-out';

/**
 * The single number is enough to tell answers apart: a test that answers with 1, 2 and 3 can see
 * from the emissions which reply arrived, and when.
 */
class Lamps {
  readonly count: number;

  constructor(data: { count: number }) {
    this.count = data.count;
  }
}

@Injectable({ providedIn: 'root' })
class LampDataSource extends RestDataSource<Lamps> {
  protected readonly resourcePath = 'lamps';
  protected readonly objectType = Lamps;
}

@Injectable({ providedIn: 'root' })
class AccountDataSource extends RestDataSource<Lamps> {
  protected readonly resourcePath = 'account';
  protected readonly objectType = Lamps;
  /**
   * With this flag off, the URL is /api/account, without the segment for the site. Such a record
   * outlives a change of site, which the tests about the next user rely on.
   */
  protected override readonly siteRelated = false;
}

class Room {
  /**
   * The id is fixed, so two Room objects in these tests always stand for the same stored record,
   * and a PUT always goes to /rooms/hall.
   */
  readonly id = 'hall';
  name: string;
  isWarm: boolean;

  constructor({ name, isWarm }: { name: string; isWarm: boolean }) {
    this.name = name;
    this.isWarm = isWarm;
  }

  /**
   * What is returned here becomes the starting point for the body of a PUT; fields that the user
   * hasn't changed may be replaced in it by what the cloud has stored.
   */
  prepareData(): object {
    return { id: this.id, name: this.name, isWarm: this.isWarm };
  }
}

class Rooms {
  readonly list: Room[];

  constructor(data: { elements: { name: string; isWarm: boolean }[] }) {
    this.list = data.elements.map((room) => new Room(room));
  }
}

@Injectable({ providedIn: 'root' })
class RoomDataSource extends RestDataSource<Rooms> {
  protected readonly resourcePath = 'rooms';
  protected readonly objectType = Rooms;
  /**
   * Lets the data source pick one record out of a list reply. The changes of clones below depend
   * on it: the list is read, the record is found by its id, and the user's changes are put into
   * it. If it finds nothing, the change fails with 404.
   */
  protected override readonly findRecord = ({ list }: Rooms, id: string) => list.find((room) => room.id === id);
}

const lampsOf = (siteId: string) => `http://localhost:8101/api/sites/${siteId}/lamps`;
const siteOf = (id: string) => new Site({ id, name: id, timezoneIana: 'Europe/Paris' });

describe('RestDataSource', () => {
  let http: HttpTestingController;
  let lamps: LampDataSource;
  let sites: SelectedSiteService;
  let issues: string[];
  let subscriptions: Subscription[];

  beforeEach(() => {
    // Must come before the services are created, so that timers they start already run on the fake
    // clock.
    vi.useFakeTimers();
    vi.spyOn(console, 'log').mockReturnValue();
    vi.spyOn(console, 'debug').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
    vi.spyOn(console, 'warn').mockReturnValue();
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    http = TestBed.inject(HttpTestingController);
    sites = TestBed.inject(SelectedSiteService);
    // The site is part of the URL, so one must be selected before the first read of `lamps`.
    sites.setSelected(siteOf('home'));
    lamps = TestBed.inject(LampDataSource);
    issues = [];
    subscriptions = [];
    // Keeps the kinds in the order in which they are reported. Tests compare the whole array, so a
    // report too many fails as well as a missing one.
    TestBed.inject(ConnectivityIssueService)
      .getConnectivityIssueObservable()
      .subscribe((kind) => issues.push(kind));
  });

  afterEach(() => {
    // Polls have to end before the clock becomes real again. A request that this cancels still
    // counts as open for `verify` unless a test has picked it up before.
    subscriptions.forEach((subscription) => subscription.unsubscribe());
    // The subject is static and so outlives the TestBed; a test that fails while it is paused
    // would otherwise stop the polls of the next one.
    RestDataSource.appIsPaused.next(false);
    // Throws if a request was sent that no test has matched, even if it was cancelled. Many tests
    // rely on this to show that nothing further was sent, and some pick up a request at their end
    // just for this reason.
    http.verify();
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  /** Everything that a stream tells: counts, "empty", "failed …" and "done". */
  function listen(source: Observable<Lamps | undefined>): { heard: unknown[]; stop: () => void } {
    const heard: unknown[] = [];
    const subscription = source.subscribe({
      // A value without a count is also heard as "empty". A write that succeeds with an empty
      // reply therefore gives "empty" and then "done".
      next: (value) => heard.push(value?.count ?? 'empty'),
      // Errors that carry no status, unlike an HttpErrorResponse, are heard as "failed undefined".
      error: (error) => heard.push(`failed ${error?.status}`),
      complete: () => heard.push('done'),
    });
    subscriptions.push(subscription);
    return { heard, stop: () => subscription.unsubscribe() };
  }

  // `expectOne` throws unless exactly one open request matches, so each answer also proves that no
  // second one was sent. The method isn't checked, so this can answer a POST, too.
  const answer = (count: number, url = lampsOf('home')) => http.expectOne(url).flush({ count });
  // The default is evaluated at the call, so it picks up the request that is open at that moment.
  const fail = (status: number, request: TestRequest = http.expectOne(lampsOf('home'))) =>
    request.flush(null, { status, statusText: 'no' });

  it('getFirstAnswer reads until there is an answer or another site is selected', () => {
    const { heard } = listen(lamps.getFirstAnswer());
    // None of these failures ends the stream. Each is followed by another read within 10 s, so the
    // fourth request gets the answer 1, and nothing of the failures is heard.
    for (const status of [500, 0, 404]) {
      fail(status);
      vi.advanceTimersByTime(10_000);
    }
    answer(1);
    expect(heard).toEqual([1, 'done']);

    const { heard: heardElsewhere } = listen(lamps.getFirstAnswer({ ignoreNotFoundError: true }));
    fail(500);
    // The stream for the old site completes without a value instead of going on with the new site:
    // its caller asked for a record of "home".
    sites.setSelected(siteOf('office'));
    vi.advanceTimersByTime(10_000);
    listen(lamps.getFirstAnswer({ ignoreNotFoundError: true }));
    // With `ignoreNotFoundError`, a 404 is final. If it were read again within the next 10 s,
    // `verify` would find the extra request.
    fail(404, http.expectOne(lampsOf('office')));
    vi.advanceTimersByTime(10_000);
    expect(heardElsewhere).toEqual(['done']);
  });

  it('uses the answer to an early call for the first read, but only for a short time', () => {
    const readsAhead = TestBed.inject(ReadsAhead);
    readsAhead.ask('/api/sites/home/lamps').subscribe();
    answer(1);
    // The reader gets 1 at once and sends no request of its own; `verify` would find one.
    expect(listen(lamps.getOnce()).heard).toEqual([1, 'done']);

    readsAhead.ask('/api/sites/home/lamps').subscribe();
    answer(2);
    // After 10 s the early answer 2 is too old, so `getOnce` sends its own request and hears 3.
    vi.advanceTimersByTime(10_000);
    const { heard: heardLater } = listen(lamps.getOnce());
    answer(3);
    expect(heardLater).toEqual([3, 'done']);
  });

  it("repeats an early call that has failed or isn't answered", () => {
    const readsAhead = TestBed.inject(ReadsAhead);
    readsAhead.ask('/api/sites/home/lamps').subscribe({ error: () => {} });
    fail(403);
    const { heard } = listen(lamps.getOnce());
    answer(1);
    expect(heard).toEqual([1, 'done']);

    readsAhead.ask('/api/sites/home/lamps').subscribe();
    const silent = http.expectOne(lampsOf('home'));
    // While the early call is still open, the reader joins it instead of sending a second request.
    // When the reader stops, the shared request is cancelled, although the subscriber of `ask` is
    // still there.
    listen(lamps.getOnce()).stop();
    expect(silent.cancelled).toBe(true);
  });

  describe('polling', () => {
    it('reads every 10 s as long as there are subscribers, who share the reads', () => {
      const first = listen(lamps.getPeriodically());
      const second = listen(lamps.getPeriodicallyNonNull({}));
      answer(1);
      vi.advanceTimersByTime(9_000);
      // Joins 9 s after the answer: it gets the record 1 at once, without "empty" and without a
      // request, and then shares the read that is due at 10 s.
      const late = listen(lamps.getPeriodically());
      http.expectNone(lampsOf('home'));
      vi.advanceTimersByTime(1_000);
      answer(2);
      expect([first.heard, second.heard, late.heard]).toEqual([
        ['empty', 1, 2],
        [1, 2],
        [1, 2],
      ]);

      first.stop();
      second.stop();
      late.stop();
      // Without subscribers the polling stops. 30 s is less than the 60 s for which a record is
      // kept, so the next subscriber still begins with 2 while a new read is under way.
      vi.advanceTimersByTime(30_000);
      http.expectNone(lampsOf('home'));
      expect(listen(lamps.getPeriodically()).heard).toEqual([2]);
      answer(3);
    });

    it('begins with an answer that has just arrived, and reads again 10 s after that', () => {
      listen(lamps.getOnce());
      answer(1);
      vi.advanceTimersByTime(2_000);
      const { heard } = listen(lamps.getPeriodically());
      // The period is counted from the answer, not from the subscription: 2,000 ms have passed
      // already, so the read is due after 8,000 ms more. It must not come at 7,999 ms.
      vi.advanceTimersByTime(7_999);
      http.expectNone(lampsOf('home'));
      vi.advanceTimersByTime(1);
      answer(2);
      expect(heard).toEqual([1, 2]);
    });

    it('begins with a new read if there was a write after the last answer', () => {
      const account = TestBed.inject(AccountDataSource);
      const accountUrl = 'http://localhost:8101/api/account';
      listen(account.getOnce());
      answer(1, accountUrl);
      // The write belongs to another data source. It still makes the account's fresh answer too
      // old to begin with, because a command can change more than its own resource. Without the
      // write, the poll would have begun with 1 and sent nothing yet.
      lamps.executeAction().subscribe();
      answer(0);
      listen(account.getPeriodically());
      answer(2, accountUrl);

      listen(lamps.getOnce());
      answer(3);
      listen(lamps.getPeriodically());
      lamps.executeAction().subscribe({ error: () => {} });
      // A write that failed with 500 may have been carried out all the same, so the poll reads
      // again here, too.
      fail(500);
      answer(4);
    });

    it('reads each path and each set of parameters separately', () => {
      listen(lamps.getPeriodicallyWithSubPath('a'));
      // Same path, but with a parameter. If both shared one read, the first `expectOne` below
      // would be the only one to find a request.
      listen(lamps.getPeriodically({ subPath: 'a', params: { port: 5 } }));
      http.expectOne(`${lampsOf('home')}/a`);
      http.expectOne(`${lampsOf('home')}/a?port=5`);
    });

    it('emits the old record again after a failure, and reports each failure', () => {
      const { heard } = listen(lamps.getPeriodicallyNonNull());
      answer(1);
      for (let poll = 0; poll < 10; poll++) {
        vi.advanceTimersByTime(10_000);
        fail(500);
      }
      // The first answer and ten failures make eleven emissions of 1: a failure repeats the old
      // record instead of ending the stream or clearing it.
      expect(heard).toEqual(Array(11).fill(1));
      expect(issues).toEqual(Array(10).fill('SERVER_ERROR'));
    });

    it("doesn't report that another site lacks the record of a page that is being left", () => {
      listen(lamps.getPeriodicallyWithSubPath('a'));
      fail(404, http.expectOne(`${lampsOf('home')}/a`));
      // `splice(0)` returns the reports so far and empties the array in one step, so the check
      // after the change of site starts from nothing.
      expect(issues.splice(0)).toEqual(['READ_FAILED']);
      sites.setSelected(siteOf('office'));
      fail(404, http.expectOne(`${lampsOf('office')}/a`));
      expect(issues).toEqual([]);
    });

    it('cancels a poll without an answer when the next one is due, and keeps the old record', () => {
      const { heard } = listen(lamps.getPeriodicallyNonNull());
      answer(1);
      vi.advanceTimersByTime(10_000);
      // Each round finds the request of the last period still open and lets the next period cancel
      // it. Ten rounds give ten reports, and the eleventh request is the one that is answered with
      // 2.
      for (let poll = 0; poll < 10; poll++) {
        const slow = http.expectOne(lampsOf('home'));
        vi.advanceTimersByTime(10_000);
        expect(slow.cancelled).toBe(true);
      }
      expect(issues).toEqual(Array(10).fill('HOST_UNREACHABLE'));
      expect(lamps.getLastKnownDataSubject().value?.count).toBe(1);
      answer(2);
      expect(heard.at(-1)).toBe(2);
    });

    it('pauses in the background, and reads at once afterwards', () => {
      const { heard } = listen(lamps.getPeriodically());
      answer(1);
      RestDataSource.appIsPaused.next(true);
      vi.advanceTimersByTime(300_000);
      http.expectNone(lampsOf('home'));
      RestDataSource.appIsPaused.next(false);
      answer(2);
      // The record from before the pause isn't presented as current: "empty" is heard before the
      // new answer.
      expect(heard).toEqual(['empty', 1, 'empty', 2]);
    });

    it('pauses while it is suspended, and continues with the next period', () => {
      const { heard } = listen(lamps.getPeriodicallyNonNull());
      answer(1);
      lamps.suspendPeriodical();
      // While polling is suspended, even a forced refresh sends nothing, or `expectNone` below
      // would find its request.
      lamps.forceRefresh(false);
      vi.advanceTimersByTime(10_000);
      // The 9 is missing from what is heard in the end, so a record stored during the suspension
      // doesn't reach the subscribers of the poll.
      lamps.setLastKnownDataSubject({}, new Lamps({ count: 9 }));
      lamps.resumePeriodical();
      http.expectNone(lampsOf('home'));
      // Resuming doesn't read at once. The read due at 10 s was skipped, so the next one comes at
      // 20 s.
      vi.advanceTimersByTime(10_000);
      answer(2);
      expect(heard).toEqual([1, 2]);
    });

    it('reads at once on forceRefresh, with and without clearing the old record', () => {
      const { heard } = listen(lamps.getPeriodically());
      answer(1);
      lamps.forceRefresh(false);
      answer(2);
      // Without an argument the old record is cleared first, hence the second "empty". With
      // `false` above, 1 stayed until 2 replaced it.
      lamps.forceRefresh();
      answer(3);
      expect(heard).toEqual(['empty', 1, 2, 'empty', 3]);
    });
  });

  describe('the last known record', () => {
    it("is cleared 60 s after it was read, if it isn't polled", () => {
      listen(lamps.getOnce());
      answer(1);
      const { heard } = listen(lamps.getLastKnownDataObservable());
      vi.advanceTimersByTime(59_000);
      expect(heard).toEqual([1]);
      vi.advanceTimersByTime(1_000);
      expect(heard).toEqual([1, 'empty']);
    });

    it('is never used for another site', () => {
      const { heard } = listen(lamps.getPeriodically());
      answer(1);
      const other = listen(lamps.getOnce());
      const late = http.expectOne(lampsOf('home'));
      sites.setSelected(siteOf('work'));
      const poll = http.expectOne(lampsOf('work'));
      // The late reply from the old site goes to its own caller but not to the poll, which already
      // shows the new site. `flush` throws on a cancelled request, so this also shows that the
      // single read was allowed to finish.
      late.flush({ count: 2 });
      expect(other.heard).toEqual([2, 'done']);
      expect(heard).toEqual(['empty', 1, 'empty']);
      poll.flush({ count: 3 });
      expect(heard).toEqual(['empty', 1, 'empty', 3]);

      // This is another Site object with the same id. It must not count as a change, or the record
      // would be cleared and read again.
      sites.setSelected(siteOf('work'));
      expect(heard).toHaveLength(4);
    });

    it('is never merged with what the previous user has written', () => {
      const accountUrl = 'http://localhost:8101/api/account';
      const account = TestBed.inject(AccountDataSource);
      account.update({ count: 1 }).subscribe();
      answer(1, accountUrl);
      // A written change is normally merged into later replies, which may still be old. If that
      // memory outlived the sign-out, the next user would see 1 instead of 2.
      signedOut.next();
      const { heard } = listen(account.getOnce());
      answer(2, accountUrl);
      expect(heard).toEqual([2, 'done']);
    });

    it("isn't read any more after the site was left, since it may have been deleted", () => {
      listen(lamps.getPeriodically());
      const poll = http.expectOne(lampsOf('home'));
      sites.setSelected(undefined);
      expect(poll.cancelled).toBe(true);
    });

    it('is never shown to the next user', () => {
      const account = TestBed.inject(AccountDataSource);
      listen(account.getOnce());
      answer(1, 'http://localhost:8101/api/account');
      sites.setSelected(undefined);
      // Leaving the site doesn't clear the account, which belongs to no site. That takes the
      // sign-out below.
      expect(account.getLastKnownDataSubject().value?.count).toBe(1);

      listen(account.getOnce());
      const late = http.expectOne('http://localhost:8101/api/account');
      signedOut.next();
      // The read of the previous user is still running when the user signs out, and its reply
      // arrives afterwards. It must not be stored.
      late.flush({ count: 2 });
      // The cached read has nothing to give, neither 1 nor 2, so it sends a request. When that
      // fails, it ends with "empty" instead of an error.
      const { heard } = listen(account.getOnceCached());
      fail(500, http.expectOne('http://localhost:8101/api/account'));
      expect(heard).toEqual(['empty', 'done']);
    });
  });

  describe('a single read', () => {
    it('is repeated only after timeouts, every 2 s', () => {
      const { heard } = listen(lamps.getOnce());
      for (let attempt = 0; attempt < 3; attempt++) {
        fail(408);
        vi.advanceTimersByTime(1_999);
        http.expectNone(lampsOf('home'));
        vi.advanceTimersByTime(1);
      }
      answer(4);
      expect(heard).toEqual([4, 'done']);
      expect(issues).toEqual([]);
    });

    it('fails after 10 repetitions', () => {
      const { heard } = listen(lamps.getOnce());
      // One attempt and ten repetitions make eleven. The problem is told once, at the end, and not
      // for each attempt.
      for (let attempt = 0; attempt < 11; attempt++) {
        fail(408);
        vi.advanceTimersByTime(2_000);
      }
      expect(heard).toEqual(['failed undefined']);
      expect(issues).toEqual(['HOST_UNREACHABLE']);
    });

    const isLocked = (error: unknown) => error instanceof HttpErrorResponse && error.status === 423;
    // Status 0 and 503 become an error without a status, while those from 400 to 499 reach the
    // caller with theirs. `ignoreNotFoundError` silences 404 but not 400, and
    // `skipDefaultErrorHandler` silences what its function accepts. In each case the caller still
    // gets the failure; the options change just what the user is told.
    it.each([
      { status: 0, heard: 'failed undefined', told: ['HOST_UNREACHABLE'] },
      { status: 503, heard: 'failed undefined', told: ['SERVER_ERROR'] },
      { status: 404, heard: 'failed 404', told: ['READ_FAILED'] },
      { status: 404, options: { ignoreNotFoundError: true }, heard: 'failed 404', told: [] },
      { status: 400, options: { ignoreNotFoundError: true }, heard: 'failed 400', told: ['READ_FAILED'] },
      { status: 423, options: { skipDefaultErrorHandler: isLocked }, heard: 'failed 423', told: [] },
    ])('fails with $status at once and tells $told', ({ status, options, heard, told }) => {
      const reader = listen(lamps.getOnce(options));
      const request = http.expectOne(lampsOf('home'));
      if (status) {
        fail(status, request);
      } else {
        // A lost connection reaches Angular as an event and not as a reply, so it is simulated
        // that way.
        request.error(new ProgressEvent('error'));
      }
      expect(reader.heard).toEqual([heard]);
      expect(issues).toEqual(told);
    });

    it.each([
      [503, 'SERVER_ERROR'],
      [400, 'READ_FAILED'],
    ])('logs a failure that is shown to the user: %i', (status, kind) => {
      listen(lamps.getOnce({ params: { key: 'secret' } }));
      fail(status, http.expectOne(`${lampsOf('home')}?key=secret`));
      // The text is compared as a whole: it has the path and the status, but not the parameters,
      // since those can hold a secret.
      expect(console.warn).toHaveBeenCalledWith(`${kind}: {"path":"/api/sites/home/lamps","status":${status}}`);
    });

    it('stores its answer even if there was a refresh meanwhile', () => {
      const { heard } = listen(lamps.getLastKnownDataObservable());
      vi.advanceTimersByTime(0);
      listen(lamps.getOnce());
      // Nobody polls, so the refresh sends no request of its own, and the read that was already
      // open must still store its answer.
      lamps.forceRefresh(false);
      answer(1);
      expect(heard).toEqual(['empty', 1]);
    });

    it('also emits to the subscribers of getPeriodically', () => {
      const { heard } = listen(lamps.getPeriodicallyNonNull());
      answer(1);
      listen(lamps.getOnce());
      answer(2);
      expect(heard).toEqual([1, 2]);
    });
  });

  describe('during a write', () => {
    const write = (options?: CommandOptions) => listen(lamps.update({ on: true }, options) as Observable<undefined>);
    // Reads and writes use the same URL here, so requests have to be told apart by their method;
    // `answer` would fail on finding two.
    const put = (siteId = 'home') => http.expectOne({ method: 'PUT', url: lampsOf(siteId) });
    const get = () => http.expectOne({ method: 'GET', url: lampsOf('home') });

    it('older records are dropped, also those that are still being read', () => {
      const { heard } = listen(lamps.getPeriodically());
      answer(1);
      lamps.forceRefresh(false);
      const reader = listen(lamps.getOnce());
      // One read for both.
      const overtaken = get();
      // The read that is under way might return the state from before the write, so it is
      // cancelled, and no new one starts while the write runs. The caller of `getOnce` doesn't
      // notice: its read is repeated afterwards and gives 2.
      write();
      expect(overtaken.cancelled).toBe(true);
      http.expectNone({ method: 'GET' });
      put().flush({ count: 0 });
      // After the write has succeeded, a new subscriber isn't given the old 1 any more.
      expect(listen(lamps.getPeriodicallyNonNull()).heard).toEqual([]);
      // `match` takes however many reads are open, including none, so the test doesn't fix how the
      // subscribers share them.
      http.match({ method: 'GET' }).forEach((request) => request.flush({ count: 2 }));
      // Shown anew with the change, until the write succeeds.
      expect(heard.slice(0, 5)).toEqual(['empty', 1, 1, 'empty', 2]);
      expect(reader.heard).toEqual([2, 'done']);
    });

    it('after a refused write, everything is read again, but the old records stay', () => {
      const { heard } = listen(lamps.getPeriodically());
      answer(1);
      write();
      put().flush(null, { status: 400, statusText: 'no' });
      get().flush({ count: 2 });
      // The Set leaves out repetitions, so it doesn't matter how often a record was shown anew
      // during the write, just in which order the values first appeared.
      expect([...new Set(heard)]).toEqual(['empty', 1, 2]);
    });

    it("a slow write doesn't delay reads for long", () => {
      write();
      const { heard } = listen(lamps.getOnce());
      // A read waits for at most 3 s, and then goes ahead although the PUT is still open.
      vi.advanceTimersByTime(2_999);
      http.expectNone({ method: 'GET' });
      vi.advanceTimersByTime(1);
      get().flush({ count: 1 });
      expect(heard).toEqual([1, 'done']);
      // Just picks up the PUT that was never answered, for `verify`.
      put();
    });

    it('a page that edits the same record waits until the write has ended', () => {
      write();
      const { heard } = listen(lamps.getFirstAnswer());
      // Five times as long as `getOnce` would wait. An editor that began with the old record could
      // overwrite the new one, so `getFirstAnswer` holds out until the write has ended.
      vi.advanceTimersByTime(15_000);
      http.expectNone({ method: 'GET' });
      put().flush({});
      get().flush({ count: 2 });
      expect(heard).toEqual([2, 'done']);
    });

    it.each([
      ['another site', { siteId: 'cabin' }, 'cabin'],
      ['a question', { changesNothing: true }, 'home'],
    ])("for %s, reads aren't delayed", (_case, options, siteId) => {
      write(options);
      const { heard } = listen(lamps.getOnce());
      get().flush({ count: 1 });
      put(siteId).flush({});
      expect(heard).toEqual([1, 'done']);
    });
  });

  describe('writes', () => {
    // The id has characters that would split a URL if they weren't encoded: "a b/c?d#e" must
    // arrive as "a%20b%2Fc%3Fd%23e". `prepareData` leaves the id out, so the body shows that it
    // was used.
    const lamp = { id: 'a b/c?d#e', on: true, prepareData: () => ({ on: true }) };

    it.each<{ name: string; call: () => Observable<unknown>; method: string; path: string; body: unknown }>([
      { name: 'create', call: () => lamps.create(lamp), method: 'POST', path: '', body: { on: true } },
      { name: 'update', call: () => lamps.update(lamp), method: 'PUT', path: '/a%20b%2Fc%3Fd%23e', body: { on: true } },
      {
        name: 'update of a plain record',
        call: () => lamps.update({ on: false }, { params: { port: 1 } }),
        method: 'PUT',
        path: '?port=1',
        body: { on: false },
      },
      {
        name: 'delete',
        call: () => lamps.delete({ id: '../member' }, { subPath: 'stack', action: 'leave' }),
        method: 'DELETE',
        path: '/stack/..%2Fmember?action=leave',
        body: null,
      },
      {
        name: 'command',
        // Unlike an id, a sub-path is used as it is given: "x%2Fy" must not be encoded a second
        // time. The missing body becomes an empty object.
        call: () => lamps.executeAction(undefined, { subPath: 'x%2Fy', action: 'blink', params: { times: 2 } }),
        method: 'POST',
        path: '/x%2Fy?action=blink&times=2',
        body: {},
      },
    ])('$name', ({ call, method, path, body }) => {
      subscriptions.push(call().subscribe());
      const { request } = http.expectOne(lampsOf('home') + path);
      expect(request.method).toBe(method);
      expect(request.body).toEqual(body);
      expect(request.headers.get('X-ZYN-API-VERSION')).toBe('13');
    });

    it('refuse ids that lead out of the resource', () => {
      // Encoding leaves dots as they are, so ".." would still address the parent path. The call
      // fails without a status, and `verify` shows that nothing was sent.
      expect(listen(lamps.delete({ id: '..' }) as Observable<undefined>).heard).toEqual(['failed undefined']);
    });

    it('use the site that was given or selected at the call', () => {
      const write = (options?: CommandOptions) => lamps.executeAction(undefined, options);
      // The site is fixed when the method is called, not when its result is subscribed to: this
      // command still goes to "home" after "work" has been selected.
      const prepared = write();
      sites.setSelected(siteOf('work'));
      subscriptions.push(prepared.subscribe(), write({ siteId: 'cabin' }).subscribe(), write().subscribe());
      expect(http.match(() => true).map(({ request }) => request.url)).toEqual(['home', 'cabin', 'work'].map(lampsOf));
    });

    it('report their failures, unless the caller does', () => {
      const failWith = (status: number, call: Observable<unknown>) => {
        const { heard } = listen(call as Observable<undefined>);
        http.expectOne(() => true).flush(null, { status, statusText: 'no' });
        return heard;
      };
      expect(failWith(404, lamps.update(lamp))).toEqual(['failed 404']);
      expect(failWith(409, lamps.create(lamp))).toEqual(['failed 409']);
      expect(failWith(400, lamps.executeAction(lamp))).toEqual(['failed 400']);
      expect(issues).toEqual(['UPDATE_FAILED', 'ADD_FAILED', 'ACTION_FAILED']);

      issues.length = 0;
      // The common handler passes 409 on to the caller without a report, but reports 500 itself
      // and then ends the stream normally with an empty value.
      expect(failWith(409, lamps.executeAction(lamp, {}, lamps.catchErrorVerifyCommon))).toEqual(['failed 409']);
      expect(failWith(500, lamps.executeAction(lamp, {}, lamps.catchErrorVerifyCommon))).toEqual(['empty', 'done']);
      expect(issues).toEqual(['SERVER_ERROR']);
    });
  });

  it('a command waits for the previous one, unless it can run beside others', () => {
    for (const options of [{}, {}, { besideOthers: true }]) {
      // The bodies are numbered 0, 1 and 2 by the subscriptions made so far. Number 1 waits behind
      // 0, while 2 may run beside others, so 0 and 2 are open.
      subscriptions.push(lamps.executeAction({ count: subscriptions.length }, options).subscribe());
    }
    expect(http.match(() => true).map(({ request }) => request.body)).toEqual([{ count: 0 }, { count: 2 }]);
  });

  it.each([504, 400])('a command that fails with %i has succeeded if findOutcome finds its result', (status) => {
    // An emission of `findOutcome` counts as a find, even if its value is undefined. The failure
    // is then neither passed on nor reported, and that holds for a plain refusal with 400, too.
    const { heard } = listen(lamps.create({}, { findOutcome: () => of(undefined) }) as Observable<undefined>);
    http.expectOne(() => true).flush(null, { status, statusText: 'no' });
    expect([heard, issues]).toEqual([['empty', 'done'], []]);
  });

  it('a command in the background is repeated when the cloud can be reached again', () => {
    const { heard } = listen(lamps.executeAction({}, { inBackground: true }) as Observable<undefined>);
    http.expectOne(() => true).error(new ProgressEvent('error'));
    // Stands for the news that the cloud has answered something. The command waits for this
    // signal, is sent again, and then succeeds; the user was told once about the lost connection.
    TestBed.inject(ConnectivityIssueService).cloudHeard.next();
    http.expectOne(() => true).flush({});
    expect([heard, issues]).toEqual([['empty', 'done'], ['HOST_UNREACHABLE']]);
  });

  describe('a change of a clone', () => {
    const roomsUrl = 'http://localhost:8101/api/sites/home/rooms';
    let rooms: RoomDataSource;
    let stored: { id: string; name: string; isWarm: boolean }[];
    let edited: Room;

    // Changing a clone begins with reading the list, before the PUT is sent. `stored` is looked up
    // at the call, so a test plays changes by others by replacing it before the next `read`.
    const read = () => http.expectOne({ method: 'GET', url: roomsUrl }).flush({ elements: stored });
    const put = () => http.expectOne({ method: 'PUT', url: `${roomsUrl}/hall` });
    // Changes the same clone each time, so the edits add up: a later save also holds the fields
    // set by earlier ones.
    const save = (changes: Partial<Room>) =>
      listen(rooms.update(Object.assign(edited, changes)) as Observable<undefined>);

    beforeEach(() => {
      rooms = TestBed.inject(RoomDataSource);
      edited = cloneOf(new Room({ name: 'Hall', isWarm: false }));
      // Differs from the clone in `isWarm` from the start, as if somebody else had turned it on
      // after the page was opened. A PUT with `isWarm: false` would undo that.
      stored = [{ id: 'hall', name: 'Hall', isWarm: true }];
    });

    it('keeps changes by others, and counts as unchanged after the write', () => {
      save({ name: 'Foyer' });
      read();
      const first = put();
      expect(first.request.body).toMatchObject({ name: 'Foyer', isWarm: true });
      first.flush({});

      stored = [{ id: 'hall', name: 'Lobby', isWarm: true }];
      // The clone still says "Foyer", but that was written already and no longer counts as a
      // change. So the name "Lobby", chosen by others since, stays.
      save({ isWarm: true });
      read();
      const second = put();
      expect(second.request.body).toMatchObject({ name: 'Lobby', isWarm: true });
      second.flush({});

      // Back to how it all began is a change, too.
      save({ name: 'Hall' });
      read();
      expect(put().request.body).toMatchObject({ name: 'Hall', isWarm: true });
    });

    it('can be undone by the next change at once; a refused change is written again with the next one', () => {
      save({ name: 'Foyer' });
      // Saved while the first change is still waiting for its read. It is queued, so just one GET
      // is open, and its own GET follows after the first PUT.
      save({ name: 'Hall' });
      read();
      put().flush({});
      stored = [{ id: 'hall', name: 'Foyer', isWarm: true }];
      read();
      put().flush(null, { status: 400, statusText: 'no' });
      // Adds no new edit, but the refused "Hall" still counts as unsaved and is sent again.
      save({});
      read();
      expect(put().request.body).toMatchObject({ name: 'Hall' });
    });

    it('is kept by the next change, even while the cloud still answers with the old record', () => {
      const written = (changes: Partial<Room>) => {
        save(changes);
        read();
        const call = put();
        call.flush({});
        return call.request.body as unknown;
      };
      written({ name: 'Foyer' });
      written({ name: 'Lobby' });
      edited = cloneOf(new Room({ name: 'Lobby', isWarm: true }));
      // The reply still has the name "Hall", from before both writes. "Lobby" was written a moment
      // ago, so the reply is taken as out of date and the name is kept.
      expect(written({ isWarm: false })).toMatchObject({ name: 'Lobby', isWarm: false });
      stored = [{ id: 'hall', name: 'Foyer', isWarm: true }];
      // "Foyer" is the user's own earlier value, so soon after the writes it is also seen as an
      // old state. After 10 s more, the same reply is taken as a choice made by somebody else.
      expect(written({ isWarm: true })).toMatchObject({ name: 'Lobby', isWarm: true });
      // By then, somebody else has chosen it.
      vi.advanceTimersByTime(10_000);
      expect(written({ isWarm: false })).toMatchObject({ name: 'Foyer', isWarm: false });
    });

    it('is merged into later replies, even into old ones, together with changes by others', () => {
      const shown = () => {
        let names: unknown;
        // Emits after the user's changes have been merged in, so the names can differ from those
        // in `stored`.
        subscriptions.push(rooms.getOnce().subscribe(({ list }) => (names = list.map(({ name }) => name))));
        read();
        vi.advanceTimersByTime(1000);
        return names;
      };
      save({ name: 'Foyer ' });
      read();
      // The cloud can store it in another form.
      put().flush({ id: 'hall', name: 'Foyer', isWarm: true });
      // The reply to the read still has "Hall". It is replaced by "Foyer" without the trailing
      // space: the form that the PUT returned counts, not the one that was sent.
      expect(shown()).toEqual(['Foyer']);
      stored = [{ id: 'hall', name: 'Lobby', isWarm: true }];
      // "Lobby" is neither the value before the change nor the one written, so it must come from
      // somebody else and is shown.
      expect(shown()).toEqual(['Lobby']);
    });

    it('can be undone by others as soon as a reply has shown it', () => {
      const look = () => {
        subscriptions.push(rooms.getOnce().subscribe());
        read();
      };
      save({ name: 'Foyer' });
      read();
      put().flush({});
      look();
      stored = [{ id: 'hall', name: 'Foyer', isWarm: true }];
      vi.advanceTimersByTime(1000);
      // This reply shows the written name, which confirms the change. From here on, "Hall" can't
      // be an old state any more; it is a new choice by others and stays in the next PUT.
      look();
      stored = [{ id: 'hall', name: 'Hall', isWarm: true }];
      save({ isWarm: true });
      read();
      expect(put().request.body).toMatchObject({ name: 'Hall', isWarm: true });
    });

    describe('in the background', () => {
      const heardCloud = () => TestBed.inject(ConnectivityIssueService).cloudHeard.next();
      const leave = (changes: Partial<Room>) =>
        listen(rooms.update(Object.assign(edited, changes), { inBackground: true }) as Observable<undefined>);
      const cut = () => http.expectOne({ method: 'GET' }).error(new ProgressEvent('error'));

      it('waits until the cloud can be reached, and is shown meanwhile', () => {
        const { heard } = leave({ name: 'Foyer' });
        cut();
        // The connection was lost, so the change has neither failed nor succeeded after a minute,
        // and it isn't repeated by the clock. It waits for `cloudHeard`.
        vi.advanceTimersByTime(60_000);
        expect([heard, issues]).toEqual([[], ['HOST_UNREACHABLE']]);

        let name: string | undefined;
        rooms.getOnce().subscribe(({ list }) => (name = list[0].name));
        read();
        // The reply has "Hall", but the waiting change is already merged into what pages get.
        expect(name).toBe('Foyer');

        heardCloud();
        read();
        put().flush({});
        expect([heard, issues]).toEqual([['empty', 'done'], ['HOST_UNREACHABLE']]);
      });

      it("doesn't delay other changes, and is reported if the cloud can be reached but never accepts it", () => {
        const { heard } = leave({ name: 'Foyer' });
        cut();
        save({ isWarm: true });
        read();
        put().flush({});
        // The first attempt was cut, too. After three more signals that each end in a lost
        // connection, the change is given up and reported.
        for (let times = 0; times < 3; times++) {
          heardCloud();
          cut();
        }
        expect([heard, issues.at(-1)]).toEqual([['failed undefined'], 'UPDATE_FAILED']);
      });

      it('keeps what others have changed since it was first sent', () => {
        stored = [{ id: 'hall', name: 'Hall', isWarm: false }];
        leave({ name: 'Foyer', isWarm: true });
        read();
        put().error(new ProgressEvent('error'));
        // Between the first sending and the repetition, others have changed the name but not
        // `isWarm`. Compared with the first reply, the name is theirs and stays, while the user's
        // `isWarm: true` is sent again.
        stored = [{ id: 'hall', name: 'Entrance', isWarm: false }];
        heardCloud();
        read();
        expect(put().request.body).toMatchObject({ name: 'Entrance', isWarm: true });
      });

      it('keeps what others have changed while it has waited, also if the cloud fails once more', () => {
        leave({ name: 'Foyer', isWarm: true });
        cut();
        // No reply came before the wait, so the clone's own beginning is the basis: "Hall" became
        // "Entrance" through others, and `isWarm` is untouched.
        stored = [{ id: 'hall', name: 'Entrance', isWarm: false }];
        heardCloud();
        fail(503, http.expectOne({ method: 'GET' }));
        read();
        expect(put().request.body).toMatchObject({ name: 'Entrance', isWarm: true });
      });

      it('does not undo what the user has changed since', () => {
        leave({ name: 'Foyer', isWarm: true });
        cut();
        // The user has set the name back while the first change was waiting. When that one is
        // repeated, it may bring just `isWarm: true`, not its old "Foyer".
        save({ name: 'Hall' });
        read();
        put().flush({});
        stored = [{ id: 'hall', name: 'Hall', isWarm: false }];
        heardCloud();
        read();
        expect(put().request.body).toMatchObject({ name: 'Hall', isWarm: true });
      });

      it('is sent after its wait, even if a later change has set the same record', () => {
        leave({ name: 'Foyer' });
        cut();
        leave({ isWarm: true });
        read();
        put().flush({});
        // Reads and PUTs come in pairs, one change at a time, so the repetition waits for this
        // change to end. The last pair must still carry "Foyer".
        leave({ isWarm: false });
        heardCloud();
        read();
        put().flush({});
        read();
        expect(put().request.body).toMatchObject({ name: 'Foyer' });
      });

      it('is dropped when the user signs out', () => {
        const { heard } = leave({ name: 'Foyer' });
        cut();
        signedOut.next();
        heardCloud();
        http.expectNone(() => true);
        // "done" without a value: the stream ends, but doesn't claim success.
        expect(heard).toEqual(['done']);
      });
    });

    it('is never sent if it still waits for another one when the user signs out', () => {
      save({ name: 'Foyer' });
      read();
      const { heard } = save({ isWarm: true });
      signedOut.next();
      // The first write is already on its way and is allowed to finish. The second was still
      // queued, and must not begin for a user who has left.
      put().flush({});
      expect(heard).toEqual(['done']);
      http.expectNone({ method: 'GET' });
    });

    it('whose answer is lost is not told to the next user', () => {
      const { heard } = save({ name: 'Foyer' });
      read();
      fail(504, put());
      // The GET that would show whether the lost write was carried out. Without the sign-out, the
      // change would be reported as failed after 5 s.
      http.expectOne({ method: 'GET' });
      signedOut.next();
      vi.advanceTimersByTime(5000);
      expect([heard, issues]).toEqual([['done'], []]);
    });

    it("waits for the previous change, even if its page was closed; an equal change isn't sent twice", () => {
      // Closing the page ends the subscription but not the write; its GET is still there for
      // `read` below.
      save({ name: 'Foyer' }).stop();
      // An equal change joins the one that is running: it hears nothing yet, and adds no request
      // between the first PUT and that for `isWarm`.
      expect(save({}).heard).toEqual([]);
      save({ isWarm: true });
      read();
      http.expectNone({ method: 'GET' });
      stored = [{ id: 'hall', name: 'Foyer', isWarm: false }];
      put().flush({});
      read();
      expect(put().request.body).toMatchObject({ name: 'Foyer', isWarm: true });
    });

    it('is sent even if a running change of something else leads to the same record', () => {
      save({ name: 'Foyer' });
      read();
      edited = cloneOf(new Room({ name: 'Foyer', isWarm: true }));
      // Both clones now say "Foyer" and false. But the first one changed just the name, and its
      // PUT took `isWarm: true` from the cloud, so this change is still needed and must not be
      // treated as a repetition.
      save({ isWarm: false });
      stored = [{ id: 'hall', name: 'Foyer', isWarm: true }];
      put().flush({});
      read();
      expect(put().request.body).toMatchObject({ name: 'Foyer', isWarm: false });
    });

    it('fails if the record no longer exists, and the failure is reported', () => {
      // The id is no longer in the list, so the change fails with 404 after the read, and no PUT
      // is sent.
      stored = [];
      const { heard } = save({ name: 'Foyer' });
      read();
      expect([heard, issues]).toEqual([['failed 404'], ['UPDATE_FAILED']]);
    });

    it.each<[string, (request: TestRequest) => void]>([
      ['the cloud breaks down', (request) => fail(504, request)],
      ['the line is cut', (request) => request.error(new ProgressEvent('error'))],
    ])(
      'whose answer is lost since %s has succeeded if the cloud shows it, and is sent again otherwise',
      (_case, lose) => {
        rooms.getOnce().subscribe();
        read();
        const { heard } = save({ name: 'Foyer' });
        read();
        lose(put());
        // The line may still be cut.
        lose(http.expectOne({ method: 'GET' }));
        vi.advanceTimersByTime(2000);
        // The cloud still shows "Hall", so the first PUT had no effect and is sent again. After
        // the second loss the reply shows "Foyer", which counts as success without a third PUT.
        read();
        lose(put());
        stored = [{ id: 'hall', name: 'Foyer', isWarm: true }];
        vi.advanceTimersByTime(2000);
        read();
        expect([heard, issues]).toEqual([['empty', 'done'], []]);
        expect(rooms.getLastKnownDataSubject().value?.list[0].name).toBe('Foyer');
      },
    );

    it('is newer than what others have changed before, also if the cloud fails at first', () => {
      stored = [{ id: 'hall', name: 'Lobby', isWarm: true }];
      save({ name: 'Foyer' });
      fail(503, http.expectOne({ method: 'GET' }));
      // The first repetition comes at once; after the next failure it can take 2 s. "Lobby" was
      // there at the first successful read, so it is older than the user's choice, and "Foyer"
      // replaces it.
      read();
      fail(503, put());
      vi.advanceTimersByTime(2000);
      read();
      expect(put().request.body).toMatchObject({ name: 'Foyer', isWarm: true });
    });

    it('fails after some seconds without an answer', () => {
      const { heard } = save({ name: 'Foyer' });
      read();
      put().error(new ProgressEvent('error'));
      http.expectOne({ method: 'GET' });
      // The time for finding out what became of a lost write is limited to 5 s. Two things are
      // told: that the cloud can't be reached, and that the update has failed.
      vi.advanceTimersByTime(5000);
      expect([heard, issues]).toEqual([['failed undefined'], ['HOST_UNREACHABLE', 'UPDATE_FAILED']]);
    });

    it('has as much time as before if it is sent again, since the cloud may carry it out', () => {
      const { heard } = save({ name: 'Foyer' });
      read();
      fail(503, put());
      read();
      const again = put();
      // The limit of 5 s covers the search for the outcome, not a PUT that has been sent again.
      // Cutting it off would report a failure for a change that may still succeed.
      vi.advanceTimersByTime(15_000);
      again.flush({});
      expect([heard, issues]).toEqual([['empty', 'done'], []]);
    });

    it('is a deletion that has as much time as before if it is sent again', () => {
      const { heard } = listen(rooms.delete(edited) as Observable<undefined>);
      // Unlike an update, a deletion needs no record to merge into, so it is sent again at once,
      // without a GET in between.
      fail(503, http.expectOne({ method: 'DELETE' }));
      const again = http.expectOne({ method: 'DELETE' });
      vi.advanceTimersByTime(15_000);
      again.flush(null);
      expect([heard, issues]).toEqual([['empty', 'done'], []]);
    });

    it('with a plain object also keeps what others have changed since it was first sent, and tells the user', () => {
      // A plain object doesn't know its original values. This read gives the data source a record
      // to compare with later.
      rooms.getOnce().subscribe();
      read();
      const { heard } = listen(rooms.update({ id: 'hall', name: 'Foyer' }) as Observable<undefined>);
      fail(504, put());
      stored = [{ id: 'hall', name: 'Entrance', isWarm: true }];
      // The name was "Hall" before and is now "Entrance", not "Foyer", so others have changed it
      // since the first sending. Sending it again would overwrite them; the change fails with 409
      // instead.
      read();
      http.expectNone({ method: 'PUT' });
      expect([heard, issues]).toEqual([['failed 409'], ['UPDATE_FAILED']]);
    });

    it('is a deletion that pages show before the data is read again', () => {
      rooms.getOnce().subscribe();
      read();
      const shown: number[] = [];
      subscriptions.push(rooms.getPeriodicallyNonNull().subscribe(({ list }) => shown.push(list.length)));
      rooms.delete(edited).subscribe();
      http.expectOne({ method: 'DELETE' }).flush(null);
      // The list is empty although no new reply has arrived: the deletion is applied to the record
      // that is already known.
      expect(shown.at(-1)).toBe(0);
      // Picks up the reads that follow the deletion, for `verify`.
      http.match({ method: 'GET' });
    });

    it("is the user's own deletion from the beginning, unless the cloud refuses it", () => {
      // Taken before the deletion, so the same set has to be updated in place for the checks below
      // to see it.
      const { deletedIds } = rooms.openChanges;
      listen(rooms.delete(edited) as Observable<undefined>);
      expect(deletedIds.has('hall')).toBe(true);
      fail(400, http.expectOne({ method: 'DELETE' }));
      expect(deletedIds.has('hall')).toBe(false);
    });

    it.each([504, 404])('is a successful deletion if the record no longer exists after status %i', (status) => {
      const { heard } = listen(rooms.delete(edited) as Observable<undefined>);
      fail(status, http.expectOne({ method: 'DELETE' }));
      // After 504 the deletion is sent again, and its 404 means that the record is gone, as
      // intended. After a 404 at the first attempt nothing is repeated, and the loop has nothing
      // to do.
      http.match({ method: 'DELETE' }).forEach((again) => fail(404, again));
      expect([heard, issues]).toEqual([['empty', 'done'], []]);
    });
  });
});
