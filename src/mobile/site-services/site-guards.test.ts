/*
 * Runs the guards in a real router with a small route tree, and checks the address that results,
 * the requests that go on afterwards and the messages shown. The cloud is a CloudForTests whose
 * records a test replaces between navigations, which is how things get deleted or fail. Time is
 * fake throughout, so a navigation or a poll makes progress when a helper advances the clock.
 * Shell takes the services from SiteInjectorHolder, so the cases also cover how long the services
 * of a site live.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { mapToCanActivate, provideRouter, RouteReuseStrategy, Router, RouterOutlet } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { CloudForTests } from '@common/session/cloud-for-tests';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { PageStack } from '@mobile/shell/page-stack';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { TranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ClientSelectedGuard } from './guards/client-selected-guard';
import { DeviceEntityDetailsGuard } from './guards/device-entity-details-guard';
import { EthernetPortGuard } from './guards/ethernet-port-guard';
import { InventoryPollingGuard } from './guards/inventory-polling-guard';
import { NetworkPollingGuard } from './guards/network-polling-guard';
import { polledBy } from './guards/polling-guard';
import { SiteSelectedGuard } from './guards/site-selected-guard';
import { WiredNetworkGuard } from './guards/wired-network-guard';
import { InventoryService } from './inventory-service';
import { PortManagementService } from './port-management-service';
import { SiteInjectorHolder } from './site-injector-holder';

/**
 * Has the role of the site's shell. The factory asks for the Shell around the page, so a page gets
 * the services of the site it was opened in, even when the holder's current site is already
 * another one.
 */
@Component({
  selector: 'app-shell',
  imports: [RouterOutlet],
  providers: [{ provide: InventoryService, useFactory: () => inject(Shell).injector.get(InventoryService) }],
  template: '<router-outlet />',
})
class Shell {
  /**
   * SiteInjectorHolder.open must have run before this, as takeOver reads the current scope. For a
   * site opened for the first time, the navigation counts as user 1 and this shell as user 2. The
   * end of the navigation leaves 1, and destroying the shell leaves 0, which destroys the
   * injector.
   */
  readonly injector = inject(SiteInjectorHolder).takeOver(inject(DestroyRef));
}

@Component({ selector: 'app-any-page', template: '' })
class AnyPage {}

/**
 * Shows the name in its text so that a test can tell which site's InventoryService the page was
 * given.
 */
@Component({ selector: 'app-device', template: '{{ inventoryService.getCurrentDevice()?.name }}' })
class DevicePage {
  readonly inventoryService = inject(InventoryService);
}

describe('the guards of a site', () => {
  let cloud: CloudForTests;
  let harness: RouterTestingHarness;
  let messages: string[];

  // The promise of the navigation isn't awaited, because it may need timers that stand still until
  // the next line advances them. The result is where the router is after 100 ms: the old address
  // if the navigation was refused, or another one if a guard redirected.
  const open = async (url: string): Promise<string> => {
    void TestBed.inject(NavController).navigateRoot(url);
    await vi.advanceTimersByTimeAsync(100);
    return TestBed.inject(Router).url;
  };
  /** The resources that are read again and again while the user stays on the page. */
  const polled = async (): Promise<string[]> => {
    // Discards the requests made so far, such as those for opening the page, so that the result
    // holds just those of the next ten seconds.
    cloud.takeCalls();
    await vi.advanceTimersByTimeAsync(10_000);
    // The patterns are anchored at the end: "GET sites" is dropped, while "GET sites/a/inventory"
    // stays.
    return cloud.takeCalls().filter((call) => !/sites$|graphTopology$/.test(call));
  };

  beforeEach(async () => {
    // Comes before the services are created, so that the timers they start are fake ones too.
    vi.useFakeTimers();
    for (const method of ['log', 'debug', 'error'] as const) {
      vi.spyOn(console, method).mockReturnValue();
    }
    translateForTests();
    cloud = new CloudForTests();
    // The last two sites differ in the user's role alone: "msp" sends the user to the site list,
    // "msp-operator" opens.
    cloud.records['sites'] = {
      elements: [
        { id: 'a' },
        { id: 'b' },
        { id: 'old' },
        { id: 'msp', mspId: 'p' },
        { id: 'msp-operator', mspId: 'p', userRoleOnSite: 'operator' },
      ],
    };
    cloud.records['sites/old/capabilities'] = { capabilities: [], siteCompatibilitySeverity: 'Incompatible' };
    // Names and ids differ by site, so a mix-up of services shows in the results. The second
    // device gives the refused navigations another device to go to.
    for (const id of ['a', 'b']) {
      cloud.records[`sites/${id}/inventory`] = {
        elements: [
          { id: `device-${id}`, name: `Device of ${id}` },
          { id: `other-${id}`, name: `Other of ${id}` },
        ],
      };
      cloud.records[`sites/${id}/wiredNetworks`] = { elements: [{ id: `network-${id}` }] };
    }
    TestBed.configureTestingModule({
      providers: [
        cloud.providers,
        provideIonicAngular(),
        { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
        { provide: NavController, useExisting: PageStack },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
        provideRouter([
          { path: 'site-list', component: AnyPage },
          { path: 'incompatible-software', component: AnyPage },
          {
            path: 'site/:id',
            component: Shell,
            canActivate: mapToCanActivate([SiteSelectedGuard]),
            children: [
              { path: 'home', component: AnyPage },
              {
                path: 'inventory',
                ...polledBy(InventoryPollingGuard),
                children: [
                  { path: 'list', component: AnyPage },
                  {
                    path: 'device-details/:id',
                    canActivate: mapToCanActivate([DeviceEntityDetailsGuard]),
                    children: [
                      { path: '', component: DevicePage },
                      { path: 'closed', component: AnyPage, canActivate: [() => false] },
                      {
                        path: 'ethernet-port/:id',
                        component: AnyPage,
                        canActivate: mapToCanActivate([EthernetPortGuard]),
                      },
                    ],
                  },
                ],
              },
              {
                path: 'clients/client-overview/:id',
                component: AnyPage,
                canActivate: mapToCanActivate([ClientSelectedGuard]),
              },
              { path: 'tabs/clients/client-list', component: AnyPage },
              { path: 'tabs/inventory/device-list', component: AnyPage },
              {
                path: 'network',
                ...polledBy(NetworkPollingGuard),
                children: [
                  { path: 'network-list', component: AnyPage },
                  {
                    path: 'network-wired-overview/:networkId',
                    component: AnyPage,
                    canActivate: mapToCanActivate([WiredNetworkGuard]),
                  },
                  { path: 'closed', component: AnyPage, canActivate: [() => false] },
                ],
              },
            ],
          },
        ]),
      ],
    });
    // The spy needs the instance that the module provides, so it is set after
    // configureTestingModule. Tests compare the keys in the order in which they were shown.
    messages = [];
    vi.spyOn(TestBed.inject(SilentNotificationDisplay), 'showNotification').mockImplementation(({ messageKey }) => {
      messages.push(messageKey);
    });
    TestBed.inject(CapabilitiesService).initCapabilities();
    harness = await RouterTestingHarness.create();
  });

  afterEach(() => {
    TestBed.inject(SelectedSiteService).clear();
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // The last column matters as much as the address: a site that is refused leaves nothing
  // selected, whereas the incompatible one stays selected although another page opens.
  it.each([
    ['a site of the user', 'a', '/site/a/home', 'a'],
    ['a site that is not there', 'none', '/site-list', undefined],
    ['a site that its provider keeps to itself', 'msp', '/site-list', undefined],
    ['a site to run for a provider', 'msp-operator', '/site/msp-operator/home', 'msp-operator'],
    ['a site that this app is too old for', 'old', '/incompatible-software', 'old'],
  ])('open the site or another page: %s', async (_case, id, url, selectedId) => {
    expect(await open(`/site/${id}/home`)).toBe(url);
    expect(TestBed.inject(SelectedSiteService).getSelectedId()).toBe(selectedId);
  });

  it('find the services of the site that a deep link leads to', async () => {
    await open('/site/a/inventory/device-details/device-a');
    expect(harness.routeNativeElement?.textContent).toContain('Device of a');
    const servicesOfA = TestBed.inject(SiteInjectorHolder).get(InventoryService);

    expect(await open('/site/b/inventory/device-details/device-b')).toBe('/site/b/inventory/device-details/device-b');
    expect(harness.routeNativeElement?.textContent).toContain('Device of b');
    // A page of the old site may still call it.
    servicesOfA.startPolling();
    // Opening b destroyed the shell of a and with it the last user of a's services. The late
    // startPolling on them must therefore cause no requests for a.
    expect(await polled()).toEqual(['GET sites/b/deviceStacks', 'GET sites/b/inventory']);
  });

  // The guard of each "closed" route returns false, and the router runs it after the guards of the
  // routes above it. By then these may have switched the site, the device or the polling.
  // RunningNavigation then calls its callbacks with false, and everything has to be as it was
  // before.
  it.each([
    ['another device', '/site/a/inventory/device-details/other-a/closed'],
    ['another site', '/site/b/inventory/device-details/other-b/closed'],
    ['another branch', '/site/a/network/closed'],
    ['another branch of another site', '/site/b/network/closed'],
  ])("change nothing if a page doesn't open: %s", async (_case, refused) => {
    await open('/site/a/inventory/device-details/device-a');
    expect(await open(refused)).toBe('/site/a/inventory/device-details/device-a');
    expect(await polled()).toEqual(['GET sites/a/deviceStacks', 'GET sites/a/inventory']);
    expect(TestBed.inject(SiteInjectorHolder).get(InventoryService).getCurrentDevice()?.name).toBe('Device of a');

    // The same from a page where nothing is polled: a refused navigation must not leave polling
    // running that a guard has started.
    await open('/site/a/home');
    expect(await open(refused)).toBe('/site/a/home');
    expect(await polled()).toEqual([]);
  });

  it('change nothing if the user goes back while a site is being opened', async () => {
    // With this answer, the navigation to b doesn't take place within the 100 ms that open waits.
    // The next one, to a device of a, finds it only if the services of a are in use again.
    cloud.records['sites/b/capabilities'] = 404;
    await open('/site/a/inventory/list');
    expect(await open('/site/b/inventory/list')).toBe('/site/a/inventory/list');
    expect(await open('/site/a/inventory/device-details/device-a')).toBe('/site/a/inventory/device-details/device-a');
    expect(await polled()).toEqual(['GET sites/a/deviceStacks', 'GET sites/a/inventory']);
  });

  it("redirect from a port that doesn't exist to its device", async () => {
    // The records of beforeEach give the device no ports, so port 6 can't be found.
    await open('/site/a/home');
    const device = '/site/a/inventory/device-details/device-a';
    expect(await open(`${device}/ethernet-port/6`)).toBe(device);
    expect(messages).toEqual(['gone.port']);
  });

  it.each([
    ['clients/client-overview', 'tabs/clients/client-list', 'global-common-errors.client-disconnected-default'],
    ['inventory/device-details', 'tabs/inventory/device-list', 'gone.device'],
    ['network/network-wired-overview', 'network/network-list', 'gone.network'],
  ])('tell that the subject of %s has gone, on the page where it was tapped or else on %s', async (page, list, key) => {
    // Tries the same address three times. As the first page of the test it leads to the list, from
    // the home page it leaves the user there, and going back leads to the list again, since
    // staying would block the way back. Each attempt shows the message once.
    const gone = `/site/a/${page}/none`;
    cloud.records['sites/a/clientDetails/none'] = 404;
    expect(await open(gone)).toBe(`/site/a/${list}`);
    await open('/site/a/home');
    expect(await open(gone)).toBe('/site/a/home');
    void TestBed.inject(NavController).navigateBack(gone);
    await vi.advanceTimersByTimeAsync(100);
    expect(TestBed.inject(Router).url).toBe(`/site/a/${list}`);
    expect(messages).toEqual(Array(3).fill(key));
  });

  it('keep the page of a client closed while the phone is offline, but never block going back', async () => {
    const overview = '/site/a/clients/client-overview/phone';
    // Unlike the 404 of the case above, 0 doesn't say that the client has gone. The addresses come
    // out the same, but no message may claim that it has.
    cloud.records['sites/a/clientDetails/phone'] = 0;
    await open('/site/a/home');
    expect(await open(overview)).toBe('/site/a/home');
    void TestBed.inject(NavController).navigateBack(overview);
    await vi.advanceTimersByTimeAsync(100);
    expect(TestBed.inject(Router).url).toBe('/site/a/tabs/clients/client-list');
    expect(messages).toEqual([]);
  });

  it('open the list when the open device no longer exists', async () => {
    const list = '/site/a/tabs/inventory/device-list';
    await open('/site/a/home');
    const added = '/site/a/inventory/device-details/added';
    cloud.records['sites/a/inventory'] = { elements: [{ id: 'added' }] };
    expect(await open(added)).toBe(added);

    // A failed read says nothing about the device, so the page must stay open. The empty list that
    // follows does count as a deletion.
    cloud.records['sites/a/inventory'] = 500;
    await polled();
    expect(TestBed.inject(Router).url).toBe(added);
    cloud.records['sites/a/inventory'] = { elements: [] };
    // The user's own command is running.
    TestBed.inject(LoadingSpinnerService).isPresent = true;
    // The device is missing already, but the page waits while the spinner is present. The next
    // polls after that open the list, with a single message in total.
    await polled();
    expect(TestBed.inject(Router).url).toBe(added);
    TestBed.inject(LoadingSpinnerService).isPresent = false;
    await polled();
    expect([TestBed.inject(Router).url, messages]).toEqual([list, ['gone.device']]);
  });

  it('open a port as the cloud has it now', async () => {
    await open('/site/a/inventory/device-details/device-a');
    // Replaced after the device page has read the inventory, which had no ports then. Port 5 can
    // be found only by a read that starts after this, so the guard can't rely on what was read
    // before.
    cloud.records['sites/a/inventory'] = {
      elements: [{ id: 'device-a', ethernetPorts: [{ portNumber: 5, name: 'Printer' }] }],
    };
    expect(await open('/site/a/inventory/device-details/device-a/ethernet-port/5')).toMatch(/ethernet-port\/5$/);
    expect(TestBed.inject(SiteInjectorHolder).get(PortManagementService).getPort()?.name).toBe('Printer');
  });

  it('open the page of a network only when the networks have been read, and the list when it no longer exists', async () => {
    const network = '/site/a/network/network-wired-overview/network-a';
    expect(await open(network)).toBe(network);
    expect(await polled()).toEqual(['GET sites/a/wiredNetworks']);
    await open('/site/a/home');
    // Leaving the network pages ends their polling, though the site stays open.
    expect(await polled()).toEqual([]);

    await open(network);
    cloud.records['sites/a/wiredNetworks'] = { elements: [] };
    // Called just to let ten seconds pass, in which a poll finds that the network is missing.
    await polled();
    expect(TestBed.inject(Router).url).toBe('/site/a/network/network-list');
  });
});
