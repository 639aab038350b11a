/*
 * Tests the search pages for a device and for a router against a simulated cloud, without
 * rendering a template. `open` prepares the services, creates the page and calls its Ionic hook by
 * hand. A test decides what the cloud answers by writing to `cloud.records`, even while a search
 * is running. Time is fake, so polling and timeouts advance only when a test moves the clock. The
 * table covers typed identifiers, the last test a search by the devices of the site.
 */
import { I18nPluralPipe } from '@angular/common';
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Device } from '@common/devices/device';
import { type ExtendNetworkAvailableDevicesData } from '@common/onboarding/extend-network-available-devices';
import { CloudForTests } from '@common/session/cloud-for-tests';
import { SecurityService } from '@common/session/security-service';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { Site } from '@common/sites/site';
import { type ApiCompatibilitySeverity } from '@common/vocabulary/api-enums';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';
import { StepBaseService } from '../../steps/step-base-service';
import { type ReplaceAddNewDeviceBase } from './replace-add-new-device-base';
import { ReplaceAddNewDevicePage } from './replace-add-new-device-page';
import { ReplaceGatewayAddNewDevicePage } from './replace-gateway-add-new-device-page';

/**
 * The ids "s" and "old" in the address must match the site and the old device that `open` sets up.
 */
const FOUND = 'sites/s/replaceDevice/old';
const TYPED = `${FOUND}?action=gatherPotentialDevices`;

/** The devices "A1", "A2" and so on, with these compatibilities. */
const answer = (...severities: ApiCompatibilitySeverity[]): ExtendNetworkAvailableDevicesData => ({
  extendNetworkEnabled: true,
  availableDevices: severities.map((deviceCompatibilitySeverity, index) => ({
    device: { serialNumber: `A${index + 1}`, macAddress: `02:00:00:00:00:0${index + 1}`, model: 'ELVARO' },
    deviceCompatibilitySeverity,
  })),
});

let cloud: CloudForTests;
let page: ReplaceAddNewDeviceBase;

/**
 * The count of online devices chooses the kind of search: with 0 `initScanType` leaves the choice
 * to the base class, with 1 the devices of the site search.
 */
function open(pageClass: Type<ReplaceAddNewDeviceBase>, deviceUpCount = 0): void {
  // Has to come before the first `inject`, because `TestBed` refuses overrides once its injector
  // exists.
  TestBed.overrideProvider(InventoryService, { useValue: { getDeviceContainer: () => ({ deviceUpCount }) } });
  TestBed.inject(SelectedSiteService).setSelected(new Site({ id: 's', name: 's', timezoneIana: 'Europe/Berlin' }));
  // The page reads the old device in a field initializer, so it must be in the cache before the
  // page is created. `wireless` decides which icons the page uses.
  TestBed.inject(ReplaceDeviceStepService).cacheData.oldDevice = new Device({
    id: 'old',
    model: 'ELVARO',
    capabilities: { wireless: true },
  });
  // The injection context lets the field initializers call `inject` although Angular doesn't
  // create the component itself.
  page = TestBed.runInInjectionContext(() => new pageClass());
  page.ionViewWillEnter();
}

const serialNumbers = () => page.deviceList().map(({ serialNumber }) => serialNumber);

beforeEach(() => {
  // Comes before any page exists, since timers started earlier would run on the real clock.
  vi.useFakeTimers();
  cloud = new CloudForTests();
  const texts = { '=0': 'none', other: 'some' };
  TestBed.configureTestingModule({
    providers: [
      cloud.providers,
      provideIonicAngular(),
      provideRouter([]),
      I18nPluralPipe,
      ReplaceDeviceStepService,
      { provide: StepBaseService, useExisting: ReplaceDeviceStepService },
      { provide: InventoryService, useValue: {} },
      { provide: SecurityService, useValue: {} },
      { provide: TranslateService, useValue: { instant: (key: string) => key, get: () => of(texts) } },
    ],
  });
});
afterEach(() => {
  page.ionViewWillLeave();
  vi.useRealTimers();
});

const several = 'replace-gateway.error-multiple-devices-solution';
const unfit = 'replace-device.error-incompatibility-device';

// The columns are the name, the typed text, the page, the answer of the cloud, the serial numbers
// shown and the error. In the third row the cloud names two routers, but only the typed A2 shows,
// because it is incompatible. In the fourth both are compatible and show, and their number alone
// causes the error.
it.each([
  ['a device', 'a2', ReplaceAddNewDevicePage, answer('Compatible', 'Compatible'), ['A2'], undefined],
  ['a device that does not fit', 'a2', ReplaceAddNewDevicePage, answer('Compatible', 'Incompatible'), ['A2'], unfit],
  ['a router', '020000000002', ReplaceGatewayAddNewDevicePage, answer('Incompatible', 'Incompatible'), ['A2'], unfit],
  [
    'a router beside another',
    '02-00-00-00-00-02',
    ReplaceGatewayAddNewDevicePage,
    answer('Compatible', 'Compatible'),
    ['A1', 'A2'],
    several,
  ],
])('offers %s that was typed in, unless it can not replace the old one', async (...example) => {
  const [, typed, pageClass, reply, shown, error] = example;
  open(pageClass);
  cloud.records[TYPED] = reply;
  page.serialNumber.set(typed);
  // The brackets reach protected members, which TypeScript refuses with a dot.
  page['onPrimaryActionButton']();
  await vi.advanceTimersByTimeAsync(100);
  expect(serialNumbers()).toEqual(shown);
  expect(page['bottomWarningErrorMessage']()?.text).toBe(error);
  // The button must be disabled exactly when an error shows.
  expect(page['isPrimaryButtonDisabled']()).toBe(!!error);
});

it('starts a search for access points, and drops its results before it searches again', async () => {
  // The search is still switched off in the cloud, so the page has to switch it on.
  cloud.records[FOUND] = { extendNetworkEnabled: false };
  open(ReplaceAddNewDevicePage, 1);
  // The cloud shows the write only after some seconds.
  await vi.advanceTimersByTimeAsync(3000);
  // Now the cloud reports two devices. A1 is incompatible and this page's search leaves such
  // devices out, so only A2 is expected.
  cloud.records[FOUND] = answer('Incompatible', 'Compatible');
  await vi.advanceTimersByTimeAsync(30_000);
  // One write is enough for the whole 33 seconds, although the cloud still reported the search as
  // switched off after it.
  expect(cloud.calls.filter((call) => call.startsWith('PUT'))).toEqual(['PUT sites/s/extendNetwork']);
  expect(serialNumbers()).toEqual(['A2']);

  cloud.records[FOUND] = answer();
  // Searches again. An empty answer alone wouldn't remove A2, so the empty list below proves that
  // the new search cleared it.
  page['onSecondaryActionButton']();
  // The time limit lies between 119 and 121 seconds: before it the search animation still runs,
  // after it the icon says that nothing was found.
  await vi.advanceTimersByTimeAsync(119_000);
  expect([serialNumbers(), page['pastilleAnimation']()]).toEqual([[], 'animateGrowPulse']);
  await vi.advanceTimersByTimeAsync(2000);
  expect(page['pastilleIcon']()).toBe('kob-device-not-detected');
});
