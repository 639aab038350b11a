/*
 * Checks the search for new devices on a page object without a rendered template, so the tests
 * call Ionic's lifecycle methods themselves. A simulated cloud answers with whatever record a test
 * has set, and a simulated clock drives the polling. The tests look at the state, the lists and
 * the number of writes to the cloud.
 */
import { I18nPluralPipe } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type ExtendNetworkData } from '@common/onboarding/extend-network';
import { type CloudForTests } from '@common/session/cloud-for-tests';
import { SecurityService } from '@common/session/security-service';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { AddDeviceState } from '../add-new-devices/add-new-devices-base';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';
import { StepBaseService } from '../steps/step-base-service';
import { ExtendDevicesListPage } from './extend-devices-list-page';

const RESOURCE = 'sites/s/extendNetwork';
/**
 * A search that is running, without outdoor devices, and has found nothing yet.
 */
const open: ExtendNetworkData = { extendNetworkEnabled: true, isExtendNetworkOutdoorMesh: false };
const found: ExtendNetworkData = { ...open, availableDevices: [{ serialNumber: 'TVAP1001', model: 'TRESSIK' }] };

let cloud: CloudForTests;
let page: ExtendDevicesListPage;

/**
 * Forgets earlier calls first, so the number covers just the given seconds.
 */
async function writesAfter(seconds: number): Promise<number> {
  cloud.calls.length = 0;
  await vi.advanceTimersByTimeAsync(seconds * 1000);
  return cloud.calls.filter((call) => call.startsWith('PUT')).length;
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockReturnValue();
  // `get` supplies the plural forms of a text, `instant` returns the key itself.
  const texts = { instant: (key: string) => key, get: () => of({ '=0': 'none', '=1': 'one', other: 'some' }) };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      I18nPluralPipe,
      ExtendNetworkStepService,
      { provide: StepBaseService, useExisting: ExtendNetworkStepService },
      { provide: SecurityService, useValue: {} },
    ],
  });
  TestBed.overrideProvider(TranslateService, { useValue: texts });
  cloud = openSiteWithServicesForTests();
  // The class uses `inject` in its fields, so it can be created with `new` only inside an
  // injection context.
  page = TestBed.runInInjectionContext(() => new ExtendDevicesListPage());
});
// Leaves the page while the simulated clock is still in place, so that no polling goes on into the
// next test.
afterEach(() => {
  page.ionViewWillLeave();
  vi.useRealTimers();
});

// The cloud's record stays as it is despite the writes, so a search that doesn't match is ordered
// again: two writes in 11 seconds. One that runs as wanted gets none. In the last case it runs,
// but without the outdoor devices that the user wants.
it.each([
  ['closed', { extendNetworkEnabled: false }, false, 2],
  ['open', open, false, 0],
  ['open without outdoor devices', open, true, 2],
])(
  'a search that is %s is ordered as the user wants it, at every poll until it shows',
  async (_, record, shouldExtendOutdoor, writes) => {
    TestBed.inject(ExtendNetworkStepService).cacheData.shouldExtendOutdoor = shouldExtendOutdoor;
    cloud.records[RESOURCE] = record;
    page.ionViewWillEnter();
    expect(await writesAfter(11)).toBe(writes);
  },
);

// Looks at 119 and at 121 seconds, on either side of the limit of 120.
it('ends after two minutes if nothing was found', async () => {
  cloud.records[RESOURCE] = open;
  page.ionViewWillEnter();
  await vi.advanceTimersByTimeAsync(119_000);
  expect(page.currentState()).toBe(AddDeviceState.ScanInProgress);
  await vi.advanceTimersByTimeAsync(2000);
  expect(page.currentState()).toBe(AddDeviceState.NoDeviceFound);
});

// The record changes while the page is away, so the first visit's device would show up here if an
// old answer were used again.
it("doesn't show the results of a previous search", async () => {
  cloud.records[RESOURCE] = found;
  page.ionViewWillEnter();
  await vi.advanceTimersByTimeAsync(100);
  page.ionViewWillLeave();
  cloud.records[RESOURCE] = { extendNetworkEnabled: false };
  page.ionViewWillEnter();
  await vi.advanceTimersByTimeAsync(100);
  expect(page.currentState()).toBe(AddDeviceState.ScanInProgress);
});

it('drops its results before it searches again, even if the page is left at once', async () => {
  cloud.records[RESOURCE] = found;
  page.ionViewWillEnter();
  await vi.advanceTimersByTimeAsync(100);
  expect(page.deviceList()).toHaveLength(1);

  // The brackets reach a protected method. The cloud still has the device, but the page shows it
  // only after about 2 seconds: not at 1.9, but at 2.1.
  page['scanAgain']();
  await vi.advanceTimersByTimeAsync(1900);
  expect(page.currentState()).toBe(AddDeviceState.ScanInProgress);
  await vi.advanceTimersByTimeAsync(200);
  expect(page.currentState()).toBe(AddDeviceState.DevicesFound);

  // Leaving at once must not keep the next visit from polling: the device is back within 100
  // milliseconds.
  page['scanAgain']();
  page.ionViewWillLeave();
  page.ionViewWillEnter();
  await vi.advanceTimersByTimeAsync(100);
  expect(page.deviceList()).toHaveLength(1);
});
