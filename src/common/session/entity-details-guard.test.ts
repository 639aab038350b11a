/*
 * Runs the guard against the real data source and selection service, with HTTP replies given by
 * hand. Fake timers drive the periodic requests. The tests open a page, answer its call, and then
 * check the verdict, the selected site and whether more requests follow.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { inject, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type ActivatedRouteSnapshot, convertToParamMap } from '@angular/router';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { SiteDataSource } from '@common/sites/site-data-source';
import { type Site } from '@common/sites/site';
import { type SiteContainer } from '@common/sites/site-container';
import { EntityDetailsGuard } from './entity-details-guard';
import { SelectedSiteService } from './selected-site-service';

@Injectable({ providedIn: 'root' })
class SiteGuard extends EntityDetailsGuard<Site, SiteContainer> {
  protected readonly entityDataSource = inject(SiteDataSource);
  protected readonly selectedEntityService = inject(SelectedSiteService);
  readonly onEntityListReRoute = vi.fn();
}

const url = 'http://localhost:8101/api/sites';

describe('EntityDetailsGuard', () => {
  let http: HttpTestingController;
  let guard: SiteGuard;
  let sites: SelectedSiteService;

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    http = TestBed.inject(HttpTestingController);
    guard = TestBed.inject(SiteGuard);
    sites = TestBed.inject(SelectedSiteService);
  });

  afterEach(() => {
    sites.clear();
    http.verify();
    vi.useRealTimers();
  });

  // `expectOne` fails unless exactly one call is waiting, so each answer also checks the number of
  // requests.
  const answer = (...sites: { id: string; name?: string }[]) => http.expectOne(url).flush({ elements: sites });

  function open(id: string): boolean[] {
    // The array is returned while the guard may still wait for a reply. A later verdict is added
    // to it, so tests can call `open` before `answer`.
    const verdicts: boolean[] = [];
    const route = { paramMap: convertToParamMap({ id }) } as ActivatedRouteSnapshot;
    guard.canActivate(route).subscribe((verdict) => verdicts.push(verdict));
    vi.advanceTimersByTime(0);
    return verdicts;
  }

  it('selects a known entity without a call, and updates it until the page is left', () => {
    TestBed.inject(SiteDataSource).getOnce().subscribe();
    answer({ id: 'a' }, { id: 'b', name: 'old' });
    expect(open('b')).toEqual([true]);
    expect(sites.getSelected()?.name).toBe('old');

    // The subscriber is called at once for "b". The reply changes the name but not the id, so the
    // count stays at one.
    const sameSite = vi.fn();
    sites.getSelectedOnIdChange().subscribe(sameSite);
    vi.advanceTimersByTime(10_000);
    answer({ id: 'b', name: 'new' });
    expect(sites.getSelected()?.name).toBe('new');
    expect(sameSite).toHaveBeenCalledOnce();

    // Clearing the selection ends the updates. The refresh that the guard then asks for sends no
    // call either.
    sites.clearSelected();
    vi.advanceTimersByTime(30_000);
    http.expectNone(url);
  });

  it('leaves the page once when the entity no longer exists', () => {
    const verdict = open('a');
    answer({ id: 'a' });
    expect(verdict).toEqual([true]);
    vi.advanceTimersByTime(10_000);
    answer({ id: 'b' });
    vi.advanceTimersByTime(30_000);
    expect(guard.onEntityListReRoute).toHaveBeenCalledOnce();
    http.expectNone(url);
  });

  // The replies are functions because `http` is assigned in `beforeEach`, after this table is
  // built. Both cases must emit false, not just end without a verdict.
  it.each([
    ['is not in the list', () => answer({ id: 'b' })],
    ['cannot be read', () => http.expectOne(url).flush(null, { status: 404, statusText: 'no' })],
  ])("doesn't open the page if the entity %s", (_, reply) => {
    const verdict = open('a');
    reply();
    expect(verdict).toEqual([false]);
    expect(sites.getSelected()).toBeUndefined();
  });
});
