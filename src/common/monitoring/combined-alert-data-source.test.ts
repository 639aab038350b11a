/*
 * Checks how an alert container filters and sorts the records of a reply, and how the combined
 * source merges the alerts of a site with those of the account. The second part runs the real data
 * sources against Angular's HTTP testing backend and answers requests by their full address, so it
 * pins the paths as well. Fake timers make the periodic requests come when a test wants them. Each
 * of those tests begins inside the site `home`.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { type Observable } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Alert, type AlertData } from './alert';
import { AlertContainer, AlertReplyContainer } from './alert-container';
import { Site } from '@common/sites/site';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { CombinedAlertDataSource } from './combined-alert-data-source';
import { GlobalCache } from '@common/session/global-cache';

const record = (id: string, data: Partial<AlertData> = {}): AlertData => ({
  id,
  type: 'deviceDown',
  severity: 'major',
  raisedTime: 100,
  ...data,
});
const siteAlerts = 'http://localhost:8101/api/sites/home/alerts';
const globalAlerts = 'http://localhost:8101/api/globalAlerts';

// The persistent alert is static, so one that a test sets would otherwise show up in the tests
// after it.
afterEach(() => (AlertContainer.persistentAlert = undefined));

describe('AlertContainer', () => {
  it('puts the active alerts first, and leaves out what the app does not know', () => {
    const alerts = new AlertReplyContainer({
      elements: [
        record('cleared early', { clearedTime: 150 }),
        record('cleared late', { clearedTime: 180 }),
        record('info', { severity: 'info', raisedTime: 300 }),
        record('old'),
        record('young', { raisedTime: 200 }),
        record('unknown', { type: 'somethingNew' as 'deviceDown' }),
        record('nameless', { type: undefined }),
        null as unknown as AlertData,
      ],
    });
    // Severity goes before time: `info` was raised last, at 300, yet follows both major alerts. Of
    // equal ones the later comes first, 200 before 100, which is the reverse of
    // `Alert.compareBySeverity`. The cleared ones follow, the last cleared first.
    expect(alerts.getSortedAlertList().map(({ id }) => id)).toEqual([
      'young',
      'old',
      'info',
      'cleared late',
      'cleared early',
    ]);
    // Counts `young`, `old` and `info`; neither the cleared alerts nor the dropped records are in
    // it.
    expect(alerts.activeAlertsTotalCount).toBe(3);
    expect(alerts.highestAlertSeverity).toBe(new Alert(record('any')).severity);
    expect(new AlertReplyContainer({}).highestAlertSeverity).toBeUndefined();
  });
});

describe('CombinedAlertDataSource', () => {
  let http: HttpTestingController;
  let combined: CombinedAlertDataSource;
  let selectedSite: SelectedSiteService;
  // `expectOne` fails unless exactly one request to the address is open, so each answer also
  // proves that the request was sent, and sent once.
  const answer = (url: string, ...ids: string[]) =>
    http.expectOne(url).flush({ elements: ids.map((id) => record(id)) });

  beforeEach(() => {
    // Comes before the sources are created, so that the timers they start run on the fake clock.
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    http = TestBed.inject(HttpTestingController);
    combined = TestBed.inject(CombinedAlertDataSource);
    selectedSite = TestBed.inject(SelectedSiteService);
    selectedSite.setSelected(new Site({ id: 'home', name: 'Home', timezoneIana: 'Europe/Paris' }));
  });
  afterEach(() => vi.useRealTimers());

  // Remembers the last emission. The ids are sorted so that expectations don't depend on the order
  // in which the lists are merged.
  function listen(source: Observable<AlertContainer | undefined>): { latest: () => string[] | undefined } {
    let latest: AlertContainer | undefined;
    source.subscribe((alerts) => (latest = alerts));
    return { latest: () => latest?.alertList.map(({ id }) => id).sort() };
  }

  it('always shows the latest answer of both sources', () => {
    AlertContainer.setPersistentAlert(new Alert({ id: 'newApp', severity: 'info' }));
    const { latest } = listen(combined.getPeriodicallyNonNull());
    // Nothing has been answered yet, so not even the persistent alert shows.
    expect(latest()).toBeUndefined();
    answer(siteAlerts, 'a1');
    answer(globalAlerts, 'g1');
    combined.forceRefresh();
    answer(siteAlerts, 'a2');
    // A failed request must not end the stream: the account is asked again after the interval and
    // `g3` arrives.
    http.expectOne(globalAlerts).flush(null, { status: 500, statusText: 'no' });
    vi.advanceTimersByTime(10_000);
    answer(siteAlerts, 'a3');
    answer(globalAlerts, 'g3');
    // `newApp` is in the lists of both sources but shows once.
    expect(latest()).toEqual(['a3', 'g3', 'newApp']);

    selectedSite.clearSelected();
    // Outside the site the last answer for the account shows at once, without a new request being
    // answered.
    expect(latest()).toEqual(['g3', 'newApp']);
  });

  it('keeps the alerts of the account out of one site of several, unless asked for', () => {
    TestBed.inject(GlobalCache).set('number_of_sites', 3);
    const own = listen(combined.getOnce());
    answer(siteAlerts, 'a');
    // Has to be answered although `g` won't show, because `forkJoin` waits for both sources.
    answer(globalAlerts, 'g');
    expect(own.latest()).toEqual(['a']);
    const all = listen(combined.getOnce({ includeGlobalAlertInSite: true }));
    answer(siteAlerts, 'a');
    answer(globalAlerts, 'g');
    expect(all.latest()).toEqual(['a', 'g']);
  });
});
