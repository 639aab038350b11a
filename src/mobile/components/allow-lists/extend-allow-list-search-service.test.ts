/*
 * Drives the search service against a fake HTTP backend and a fake clock. Before each test, the
 * page's injector is created and the first poll finds the list closed, so the service opens it;
 * every test thus starts with an open list that has one allowed client, three available ones and
 * room for three. From there, the tests pick clients, move the clock or destroy the page, and use
 * `answer` to reply to the request that this must have caused. The order matters: a request has to
 * be answered before the step that depends on its result.
 */
import { I18nPluralPipe } from '@angular/common';
import { HttpTestingController } from '@angular/common/http/testing';
import { createEnvironmentInjector, EnvironmentInjector, Injectable, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AllowList, type AllowListData } from '@common/networks/allow-list';
import { AllowListDataSource } from '@common/networks/allow-list-data-source';
import { openSiteForTests } from '@common/session/exchange-for-tests';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ExtendAllowListSearchService } from './extend-allow-list-search-service';

@Injectable()
class SearchForTests extends ExtendAllowListSearchService {
  /** The list is enabled as soon as it is saved. */
  readonly allowList = signal(new AllowList({ id: 'tills', isAllowListEnabled: true }));
  /**
   * The fake `instant` returns each key unchanged, so this prefix turns up in the expected texts.
   */
  protected readonly baseStringKey = 'list.';
  getEntityName = () => 'Tills';
}

describe('ExtendAllowListSearchService', () => {
  const url = 'http://localhost:8101/api/sites/s/extendWirelessNetworkAllowList/tills';
  const clients = (...ids: string[]) => ids.map((id) => ({ macAddress: id }));
  let page: EnvironmentInjector;
  let search: SearchForTests;
  let cloud: HttpTestingController;
  let answer: (method: string, list: Partial<AllowListData>) => unknown;

  beforeEach(() => {
    // The clock is replaced before the service exists, since both its timers and its `Date.now()`
    // comparison must move with `advanceTimersByTime`.
    vi.useFakeTimers();
    const texts = { instant: (key: string) => key, get: () => of({ '=0': 'none', other: 'some on {{entityName}}' }) };
    TestBed.configureTestingModule({
      providers: [I18nPluralPipe, { provide: SITE_ID, useValue: 's' }, { provide: TranslateService, useValue: texts }],
    });
    openSiteForTests();
    // The child injector plays the part of the page: destroying it calls `ngOnDestroy` of the
    // search, while the services of the test bed live on and can still send requests.
    page = createEnvironmentInjector([SearchForTests], TestBed.inject(EnvironmentInjector));
    search = page.get(SearchForTests);
    cloud = TestBed.inject(HttpTestingController);
    // Replies to the one pending request with this method and returns the body that was sent. It
    // fails if there is a second one, or none at all.
    answer = (method, list) => {
      const calls = cloud.match((request) => request.method === method && request.url.startsWith(url));
      // Cancelled requests stay in the backend's list, for example after a search was
      // unsubscribed, and can't be answered any more.
      const [call, ...others] = calls.filter(({ cancelled }) => !cancelled);
      expect(others).toEqual([]);
      call.flush({ id: 'tills', ...list });
      return call.request.body;
    };
    search.init();
    // `openedAt` is still minus infinity here, so the pause after an opening doesn't hold back the
    // first PUT.
    answer('GET', { isExtendAllowListEnabled: false });
    const opened = answer('PUT', {
      isExtendAllowListEnabled: true,
      maxAllowedClients: 3,
      allowedClients: clients('a'),
      availableClients: clients('b', 'c', 'd'),
    });
    expect(opened).toMatchObject({ isExtendAllowListEnabled: true });
  });

  afterEach(() => vi.useRealTimers());

  it('lets the user select clients until the list is full', () => {
    // One allowed and one picked client make 2 of 3, so there is still room for another.
    search.onAvailableClientSelect('b', true);
    expect(search.isCheckboxDisabled('d')).toBe(false);
    // Now 1 + 2 reaches the maximum of 3. Picked clients stay enabled, as the user must be able to
    // deselect them; only the unpicked one is locked.
    search.onAvailableClientSelect('c', true);
    expect(search.maxAllowedClientWarning()).toBe('list.warning-add-new-clients-exceeded');
    expect(['b', 'c', 'd'].map((id) => search.isCheckboxDisabled(id))).toEqual([false, false, true]);
    search.onAvailableClientSelect('b', false);
    expect(search.isCheckboxDisabled('d')).toBe(false);

    search.onNextStep = vi.fn();
    search.onAddClients();
    expect(answer('POST', { allowedClients: clients('a', 'c') })).toEqual({ macAddresses: ['c'] });
    expect(search.allowList().allowedClients).toHaveLength(2);
    expect(search.onNextStep).toHaveBeenCalledOnce();
  });

  it('takes over the new list, too, if the page is left before the cloud has answered', () => {
    search.onAvailableClientSelect('b', true);
    search.onAddClients();
    // Adding isn't tied to the life of the page: `ngOnDestroy` ends only the polling, so the
    // answer below still reaches the signal.
    page.destroy();
    answer('POST', { allowedClients: clients('a', 'b') });
    expect(search.allowList().allowedClients).toHaveLength(2);
  });

  it('ends after ten minutes and starts again on demand', () => {
    // With three available clients, the plural mapping yields its `other` text even during the
    // search, and the entity name is filled in.
    expect(search.descriptionText()).toBe('some on Tills');
    vi.spyOn(console, 'log').mockImplementation(() => {});
    // This is the full duration of a search, after which `takeUntil` completes the polling and
    // `finalize` resets `isSearching`.
    vi.advanceTimersByTime(600_000);
    cloud.match(() => true);
    expect(search.isSearching()).toBe(false);
    // A list without available clients is needed here, because the icon is empty as long as there
    // are some.
    search.allowList.set(new AllowList({ id: 'tills', isExtendAllowListEnabled: true }));
    expect([search.pastilleIcon(), search.descriptionText()]).toEqual(['kob-client-not-found', 'none']);
    // The earlier answer still counts, so the search icon appears at once and not only after the
    // next reply.
    search.onSearchAgain();
    expect([search.isSearching(), search.pastilleIcon()]).toEqual([true, 'kob-client-search']);
  });

  it('opens the list once, and again with the next poll if the cloud has closed it, however late the cloud shows that', () => {
    // The first round polls 10 s after the opening. Its PUT is answered 500 ms late, so the second
    // round reaches the next poll after 9.5 s. Both are longer than the pause of 5 s, which counts
    // from the answer to the PUT, so the list is opened again each time.
    for (const timeToNextPoll of [10_000, 9500]) {
      answer('GET', { isExtendAllowListEnabled: false });
      // The cloud still reports a closed list right after the opening. Within the pause, this must
      // not cause another PUT.
      cloud.expectNone(({ method }) => method === 'PUT');
      vi.advanceTimersByTime(timeToNextPoll);
      answer('GET', { isExtendAllowListEnabled: false });
      vi.advanceTimersByTime(500);
      answer('PUT', { isExtendAllowListEnabled: true });
    }
  });

  it('ends the search on the right site when the page is left, and repeats that until it succeeds', () => {
    // No site is selected any more, so the requests below reach the right address only because the
    // service passes its own site id along.
    TestBed.inject(SelectedSiteService).clear();
    vi.spyOn(console, 'log').mockImplementation(() => {});
    page.destroy();
    answer('GET', { isExtendAllowListEnabled: true });
    cloud.expectOne(({ method }) => method === 'PUT').flush(null, { status: 400, statusText: 'Refused' });

    vi.advanceTimersByTime(5000);
    // Meanwhile somebody has disabled the list.
    answer('GET', { isExtendAllowListEnabled: true, isAllowListEnabled: false });
    // The body takes `isAllowListEnabled` from the list that was just read again, so that the
    // repeated attempt doesn't undo the change made in between.
    expect(answer('PUT', {})).toEqual({ id: 'tills', isExtendAllowListEnabled: false, isAllowListEnabled: false });
    vi.advanceTimersByTime(120_000);
    cloud.expectNone(({ method }) => method === 'PUT');
  });

  it("doesn't end the search of a page that was opened later", () => {
    page.destroy();
    answer('GET', { isExtendAllowListEnabled: true });
    cloud.expectOne(({ method }) => method === 'PUT').flush(null, { status: 400, statusText: 'Refused' });
    // Opening the same list through the data source stands for the later page. It has to call off
    // the repetition of the failed closing, or the new search would be cut short.
    TestBed.inject(AllowListDataSource)
      .open(new AllowList({ id: 'tills' }))
      .subscribe();
    answer('PUT', { isExtendAllowListEnabled: true });
    vi.advanceTimersByTime(120_000);
    cloud.expectNone(({ method }) => method === 'PUT');
  });
});
