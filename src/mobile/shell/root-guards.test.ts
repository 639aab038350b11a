/*
 * Sends the real router through the three guards of the root pages and checks at which address a
 * navigation ends. `PageStack` takes the place of Ionic's `NavController`, while the cloud, the
 * connection and the refresh token are mocks that the tests change. Before each test they go back
 * to an online, signed-out user with a supported version and two sites. Most tests go through
 * `open`, which waits for redirects as well.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { mapToCanActivate, mapToCanActivateChild, provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { PortalManagerDataSource } from '@common/account/portal-manager-data-source';
import { SiteDataSource } from '@common/sites/site-data-source';
import { SiteContainer } from '@common/sites/site-container';
import { ConnectivityStatus } from '@common/session/abstract-connectivity-service';
import { SecurityTokenService } from '@common/session/security-token-service';
import { signedOut } from '@common/session/signed-out';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject, EMPTY, NEVER, type Observable, of, throwError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ConnectivityService } from './connectivity-service';
import { PageStack } from './page-stack';
import { SignedInRedirectGuard } from './signed-in-redirect-guard';
import { SingleSiteRedirectGuard } from './single-site-redirect-guard';
import { SoftwareCompatibilityGuard } from './software-compatibility-guard';

@Component({ selector: 'app-any-page', template: '' })
class AnyPage {}

/**
 * The cast allows sites that have only the fields that matter to a test.
 */
const sitesOf = (...sites: object[]) => new SiteContainer({ elements: sites } as never);

describe('the guards of the root pages', () => {
  const status = new BehaviorSubject(ConnectivityStatus.ONLINE);
  const getPortalManagerVersion = vi.fn<() => Observable<unknown>>();
  const getSites = vi.fn<() => Observable<SiteContainer>>();
  const knownSites = new BehaviorSubject<SiteContainer | undefined>(undefined);
  // Plays the guard of the site page: true lets the user in, and a pending promise holds the
  // navigation.
  const enterSite = vi.fn<() => boolean | Promise<boolean>>();
  // Read whenever a guard asks for the token, so a test can still set it after the providers are
  // configured.
  let refreshToken: string | undefined;

  // A guard can stop the requested navigation and start another one. Therefore this waits until
  // none is running and returns the address where the user has ended up, not the one asked for.
  const open = async (url: string) => {
    await TestBed.inject(NavController).navigateRoot(url);
    await vi.waitUntil(() => !TestBed.inject(Router).currentNavigation());
    return TestBed.inject(Router).url;
  };

  // The mocks and subjects are shared by all tests and have to be reset by hand. The guards keep
  // state in their fields, but `TestBed` creates them anew for each test.
  beforeEach(async () => {
    vi.spyOn(console, 'log').mockReturnValue();
    status.next(ConnectivityStatus.ONLINE);
    getPortalManagerVersion.mockReset().mockReturnValue(of({ isApiSupported: true }));
    getSites.mockReset().mockReturnValue(of(sitesOf({ id: 'one' }, { id: 'other' })));
    enterSite.mockReset().mockReturnValue(true);
    knownSites.next(undefined);
    refreshToken = undefined;
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useExisting: PageStack },
        {
          provide: ConnectivityService,
          useValue: {
            isOffline: () => status.value === ConnectivityStatus.OFFLINE,
            getConnectivityStatusObservable: () => status,
          },
        },
        { provide: PortalManagerDataSource, useValue: { getPortalManagerVersion } },
        {
          provide: SiteDataSource,
          useValue: { getOnce: getSites, getLastKnownDataSubject: () => knownSites, setLastKnownDataSubject: vi.fn() },
        },
        { provide: SecurityTokenService, useValue: { getRefreshToken: () => of(refreshToken) } },
        provideRouter([
          {
            path: '',
            canActivateChild: mapToCanActivateChild([SoftwareCompatibilityGuard]),
            children: [
              { path: 'welcome', component: AnyPage, canActivate: mapToCanActivate([SignedInRedirectGuard]) },
              { path: 'site-list', component: AnyPage, canActivate: mapToCanActivate([SingleSiteRedirectGuard]) },
              { path: 'site/:id', children: [{ path: '', component: AnyPage, canActivate: [() => enterSite()] }] },
              { path: 'help', component: AnyPage },
            ],
          },
          { path: 'incompatible-software', component: AnyPage },
        ]),
      ],
    });
    // Provides a root outlet in which the router can show the pages.
    await RouterTestingHarness.create();
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // The answer for the first page is kept and also serves the second.
  it('ask the cloud once whether it supports this version of the app', async () => {
    expect(await open('/site/one')).toBe('/site/one');
    expect(await open('/help')).toBe('/help');
    expect(getPortalManagerVersion).toHaveBeenCalledOnce();
  });

  // The refusal is kept, too: the second try is turned away without another question. Offline, the
  // page opens all the same.
  it('keep an unsupported version out, however often it tries', async () => {
    getPortalManagerVersion.mockReturnValue(of({ isApiSupported: false }));
    expect(await open('/help')).toBe('/incompatible-software');
    expect(await open('/help')).toBe('/incompatible-software');
    expect(getPortalManagerVersion).toHaveBeenCalledOnce();
    status.next(ConnectivityStatus.OFFLINE);
    expect(await open('/help')).toBe('/help');
  });

  // An answer without `isApiSupported` keeps the user out this time but is not remembered, so the
  // next try can succeed.
  it('ask again after an answer that does not tell whether the version is supported', async () => {
    getPortalManagerVersion.mockReturnValue(of({}));
    expect(await open('/help')).toBe('/incompatible-software');
    getPortalManagerVersion.mockReturnValue(of({ isApiSupported: true }));
    expect(await open('/help')).toBe('/help');
  });

  // The failure comes at once here, and the next page asks again without a pause.
  it("let the user in if the cloud doesn't answer, and ask again at the next page", async () => {
    getPortalManagerVersion.mockReturnValue(throwError(() => undefined));
    expect(await open('/help')).toBe('/help');
    getPortalManagerVersion.mockReturnValue(of({ isApiSupported: false }));
    expect(await open('/site/one')).toBe('/incompatible-software');
  });

  it('show the first page before the cloud has answered', async () => {
    getPortalManagerVersion.mockReturnValue(NEVER);
    expect(await open('/welcome')).toBe('/welcome');
  });

  it("pause between two questions if the cloud doesn't answer", async () => {
    // Only `Date` is replaced, so real timers go on running while the test moves the clock.
    vi.useFakeTimers({ toFake: ['Date'] });
    // Each question takes five seconds before it fails. The pause counts from the failure at 5 s:
    // at about 34 s the next page opens without a question, and at about 35 s a second one is
    // asked.
    getPortalManagerVersion.mockImplementation(() => {
      vi.advanceTimersByTime(5_000);
      return throwError(() => undefined);
    });
    for (const [url, pause, checks] of [
      ['/help', 0, 1],
      ['/welcome', 29_000, 1],
      ['/help', 1_000, 2],
    ] as const) {
      vi.advanceTimersByTime(pause);
      expect(await open(url)).toBe(url);
      expect(getPortalManagerVersion).toHaveBeenCalledTimes(checks);
    }
  });

  // Covers both ways of `SignedInRedirectGuard`: offline, the welcome page opens and is left
  // later; online, it is skipped at once.
  it('skip the welcome page for a signed-in user as soon as the cloud answers', async () => {
    refreshToken = 'token';
    status.next(ConnectivityStatus.OFFLINE);
    expect(await open('/welcome')).toBe('/welcome');
    status.next(ConnectivityStatus.ONLINE);
    // Nobody awaits the late redirect, so the test has to watch the address.
    await vi.waitUntil(() => TestBed.inject(Router).url === '/site-list');
    expect(await open('/welcome')).toBe('/site-list');
  });

  it("don't redirect a user who has opened another page meanwhile", async () => {
    refreshToken = 'token';
    status.next(ConnectivityStatus.OFFLINE);
    await open('/welcome');
    let enter: (isOpen: boolean) => void = () => {};
    // Holds the navigation to the site halfway. The address is still `/welcome` when the
    // connection returns, so only the guard's check for a running navigation can prevent the
    // redirect.
    enterSite.mockReturnValue(new Promise((resolve) => (enter = resolve)));
    const opened = TestBed.inject(NavController).navigateRoot('/site/one');
    await vi.waitUntil(() => enterSite.mock.calls.length);
    status.next(ConnectivityStatus.ONLINE);
    // Gives a redirect the time to start before the site opens. It would replace the navigation,
    // and `opened` would not be true.
    await new Promise((resolve) => setTimeout(resolve));
    enter(true);
    expect(await opened).toBe(true);
  });

  // The id `a/b` has to be encoded as `a%2Fb`, or its slash would split the path into two
  // segments. A single site with an `mspId` is entered only in the case with a role on it;
  // otherwise the list opens.
  it.each([
    ['several sites', of(sitesOf({ id: 'one' }, { id: 'other' })), '/site-list'],
    ['no site', of(sitesOf()), '/site-list'],
    ['one site', of(sitesOf({ id: 'a/b' })), '/site/a%2Fb'],
    ['one site that a provider keeps to itself', of(sitesOf({ id: 'one', mspId: 'provider' })), '/site-list'],
    ['one site to run for a provider', of(sitesOf({ id: 'one', mspId: 'p', userRoleOnSite: 'operator' })), '/site/one'],
    ['a failure', throwError(() => undefined), '/site-list'],
  ])('show the list of sites or enter the only one: %s', async (_case, sites, url) => {
    getSites.mockReturnValue(sites);
    expect(await open('/site-list')).toBe(url);
    // Leaves the page, so that the second visit is a navigation of its own. Both visits have to
    // read the sites.
    await open('/help');
    expect(await open('/site-list')).toBe(url);
    expect(getSites).toHaveBeenCalledTimes(2);
  });

  it("stay on the list of sites if the only site can't be opened, until the next user signs in", async () => {
    getSites.mockReturnValue(of(sitesOf({ id: 'one' })));
    // Imitates a site that can't be opened: the user is sent back to the list while the guard of
    // the site is still waiting. The promise never settles, so only the new navigation ends the
    // old one.
    enterSite.mockImplementation(() => {
      void TestBed.inject(NavController).navigateRoot('/site-list');
      return new Promise(() => 'never');
    });
    expect(await open('/site-list')).toBe('/site-list');
    expect(enterSite).toHaveBeenCalledOnce();

    // The site could be entered from now on, but the list stays until `signedOut` reports the end
    // of the session. After that, the only site opens directly again.
    enterSite.mockReturnValue(true);
    await open('/help');
    expect(await open('/site-list')).toBe('/site-list');
    signedOut.next();
    await open('/help');
    expect(await open('/site-list')).toBe('/site/one');
  });

  it('stay on the list of sites if the cloud refuses the list, too', async () => {
    // Imitates a refused read, which sends the user back to the list and completes without a
    // value. The guard has marked the read as unanswered, so its second run opens the list without
    // reading again.
    getSites.mockImplementation(() => {
      void TestBed.inject(NavController).navigateRoot('/site-list');
      return EMPTY;
    });
    expect(await open('/site-list')).toBe('/site-list');
    expect(getSites).toHaveBeenCalledOnce();
  });

  it('never open the list of sites if the session has ended', async () => {
    // `signedOut` clears the mark of the unanswered read. Otherwise the second try would take
    // itself for a return after a refusal and open the list.
    getSites.mockImplementation(() => {
      signedOut.next();
      return EMPTY;
    });
    await open('/help');
    expect(await open('/site-list')).toBe('/help');
    expect(await open('/site-list')).toBe('/help');
  });

  // The waits have to exceed the guard's time limits. Where the sites are known, 600 ms is just
  // above the limit of 500 ms.
  it.each([
    ['after a while', undefined, 5_100],
    ['soon where it is known', sitesOf({ id: 'one' }, { id: 'other' }), 600],
  ])("show the list %s if the cloud doesn't answer", async (_case, sites, wait) => {
    knownSites.next(sites);
    getSites.mockReturnValue(NEVER);
    // Has to come before the navigation, because the guard starts its timeout during it.
    vi.useFakeTimers();
    const opened = TestBed.inject(NavController).navigateRoot('/site-list');
    // The asynchronous variant also lets promises go on between the timers, which the router needs
    // to get as far as the guard and beyond.
    await vi.advanceTimersByTimeAsync(wait);
    expect(await opened).toBe(true);
  });
});
