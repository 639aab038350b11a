/*
 * Checks against a fake HTTP backend that `SiteDataSource` stores the numbers of sites in
 * `GlobalCache` whenever a list arrives, and that it can read a single site.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { SiteContainer } from './site-container';
import { GlobalCache } from '@common/session/global-cache';
import { SiteDataSource } from './site-data-source';

describe('SiteDataSource', () => {
  let http: HttpTestingController;
  let siteDataSource: SiteDataSource;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    http = TestBed.inject(HttpTestingController);
    siteDataSource = TestBed.inject(SiteDataSource);
  });

  it('counts the sites of every fresh list', async () => {
    const cache = TestBed.inject(GlobalCache);
    const counts = () => [
      cache.get(SiteContainer.NUMBER_OF_SITES, 0),
      cache.get(SiteContainer.NUMBER_OF_SITES_AS_ADMIN, 0),
    ];
    // The request is sent only on subscription, and `expectOne` fails unless exactly one is
    // waiting.
    const answer = (elements: object[]) => {
      siteDataSource.getOnce().subscribe();
      http.expectOne('http://localhost:8101/api/sites').flush({ elements });
    };
    // Site "a" has no role and so counts as administered, "b" doesn't: two sites, one as
    // administrator.
    answer([{ id: 'a' }, { id: 'b', userRoleOnSite: 'operator' }]);
    await vi.waitFor(() => expect(counts()).toEqual([2, 1]));
    // Forgetting the list must leave the counts alone. Only a list that is really empty sets them
    // to zero.
    siteDataSource.resetCachedData();
    expect(counts()).toEqual([2, 1]);
    answer([]);
    expect(counts()).toEqual([0, 0]);
  });

  it('reads one site', async () => {
    const answer = firstValueFrom(siteDataSource.getOnceBySite('a/b'));
    // The slash of the id is escaped, or it would split the id into two path segments.
    http.expectOne('http://localhost:8101/api/sites/a%2Fb').flush({ id: 'a/b', name: 'Home' });
    expect((await answer).getFirstSite()?.name).toBe('Home');
  });
});
