/*
 * Tests the page's logic through its signals and methods, without rendering the template. Each
 * test opens the page with open(), puts a reply for the mapping request into the fake cloud,
 * starts a search and moves the fake clock until the answer has arrived. The page and the cloud
 * are shared variables, so a test has to call open() before it touches the page.
 */
import { I18nPluralPipe } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type PotentialSiteContainerData } from '@common/onboarding/potential-site';
import { CloudForTests } from '@common/session/cloud-for-tests';
import { SecurityService } from '@common/session/security-service';
import { NetworkTopology } from '@common/sites/network-topology';
import { SiteConnectionType } from '@common/sites/site-connection-type';
import { BarcodeScannerService } from '@mobile/shell/platform/barcode-scanner-service';
import { InitialSetupStepService } from '../steps/initial-setup-step-service';
import { StepBaseService } from '../steps/step-base-service';
import { AddDeviceState, PrimaryButtonAction } from './add-new-devices-base';
import { SiteAddNewDevicesPage } from './site-add-new-devices-page';

/**
 * The key of the reply in the fake cloud. It has no HTTP method, while the recorded calls put
 * "POST " in front of it.
 */
const MAP = 'next/potentialSite?action=map';
const accessPoint = { id: 'ap', deviceModel: 'TRESSIK' } as const;
const ignored = { id: 'taken', deviceModel: 'TRESSIK', ignoredReason: 'deviceAlreadyInASite' } as const;
/**
 * Puts all the given devices into one potential site, so the page has no second site to offer.
 */
const siteOf = (...devices: (typeof accessPoint)[]): PotentialSiteContainerData => ({
  potentialSites: [{ id: 'site', devices }],
});

const cloud = new CloudForTests();
let page: SiteAddNewDevicesPage;

/** Opens the page in the set-up of a new site with these choices. */
function open(topology: NetworkTopology, connectionType: SiteConnectionType): void {
  // The choices are stored before the page is created, so the page finds them from its first line
  // on.
  Object.assign(TestBed.inject(InitialSetupStepService).cacheData, { topology, connectionType });
  page = TestBed.runInInjectionContext(() => new SiteAddNewDevicesPage());
  // No router outlet shows the page here, so its Ionic lifecycle method has to be called by hand.
  page.ionViewWillEnter();
}

/**
 * Searches by serial number. A number as the reply stands for a failed request with that HTTP
 * status, such as 504. The brackets reach protected members and still keep their types.
 */
async function search(reply: PotentialSiteContainerData | number): Promise<void> {
  cloud.records[MAP] = reply;
  page.serialNumber.set('TVAP1001');
  page['onPrimaryActionButton']();
  await vi.advanceTimersByTimeAsync(100);
}

beforeEach(() => {
  // The fake clock comes first, so that each timer the page starts later runs on it.
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'info').mockReturnValue();
  // The plural forms that the translation service returns for every key. Its instant() returns the
  // key itself, so the tests can compare messages by key.
  const texts = { '=0': 'none', '=1': 'one', other: 'some' };
  TestBed.configureTestingModule({
    providers: [
      cloud.providers,
      provideIonicAngular(),
      provideRouter([]),
      I18nPluralPipe,
      InitialSetupStepService,
      { provide: StepBaseService, useExisting: InitialSetupStepService },
      { provide: SecurityService, useValue: {} },
      { provide: TranslateService, useValue: { instant: (key: string) => key, get: () => of(texts) } },
    ],
  });
});
// Leaves the page while the fake clock still runs. One test has already left it by then, so
// leaving twice must do no harm.
afterEach(() => {
  page.ionViewWillLeave();
  vi.useRealTimers();
});

const { WIRELESS, WIRELESS_AND_WIRED } = NetworkTopology;
const { GATEWAY, PRIVATE } = SiteConnectionType;
const { AddDevices, SearchForDevices, StartOver } = PrimaryButtonAction;

// Each row ends with the expected button, the severity of the bottom message and the number on the
// badge. The same lone access point shows how the connection type matters: with PRIVATE a missing
// switch is a warning and the user can go on, with GATEWAY it is an error and the user must start
// over. A failed request gives no bottom message, unlike an empty answer.
it.each([
  ['what was planned', WIRELESS, PRIVATE, siteOf(accessPoint), AddDevices, undefined, 0],
  ['no switch', WIRELESS_AND_WIRED, PRIVATE, siteOf(accessPoint), AddDevices, 'warning', 1],
  ['a router that no switch fits', WIRELESS_AND_WIRED, GATEWAY, siteOf(accessPoint), StartOver, 'error', 1],
  ['only what belongs to others', WIRELESS, PRIVATE, { ignoredDevices: [ignored] }, AddDevices, 'error', 0],
  [
    'something of others too',
    WIRELESS,
    PRIVATE,
    { ...siteOf(accessPoint), ignoredDevices: [ignored] },
    AddDevices,
    'warning',
    0,
  ],
  ['nothing', WIRELESS_AND_WIRED, PRIVATE, {}, SearchForDevices, 'error', 2],
  ['no answer', WIRELESS, PRIVATE, 504, SearchForDevices, undefined, 0],
])('says what to do when it finds %s', async (_, topology, connectionType, reply, button, severity, issues) => {
  open(topology, connectionType);
  await search(reply);
  expect(page['primaryButtonAction']()).toBe(button);
  expect(page['bottomWarningErrorMessage']()?.type).toBe(severity);
  expect(page['totalBadgeErrorCount']()).toBe(issues);
  // Only the row with nothing but ignored devices meets both conditions: devices are listed, but
  // none can be added.
  expect(page['isPrimaryButtonDisabled']()).toBe(button === AddDevices && severity === 'error');
});

it("doesn't say that no device was found if the cloud doesn't answer", async () => {
  open(WIRELESS, PRIVATE);
  cloud.records[MAP] = 504;
  page['searchWithBluetooth']();
  // Long enough for the Bluetooth search, which ends after about 5000 ms, and for the failed
  // request that follows it.
  await vi.advanceTimersByTimeAsync(5100);
  expect(page['topMessage']()).toBe('global-common-errors.operation-failed');
  expect(page['bottomWarningErrorMessage']()).toBeUndefined();
  expect(page['primaryButtonAction']()).toBe(PrimaryButtonAction.SearchAgain);
});

it('searches for a scanned serial number, and shows an error for other codes', async () => {
  const scan = vi.spyOn(TestBed.inject(BarcodeScannerService), 'startScan');
  open(WIRELESS, PRIVATE);
  cloud.records[MAP] = siteOf(accessPoint);
  // A partly typed number, to prove that a code which isn't a serial number leaves the field as it
  // was.
  page.serialNumber.set('TVAP');
  scan.mockResolvedValue({ format: 'QR_CODE', content: 'https://example.com/products/access-points' });
  await page['scanBarcode']();
  expect([page.serialNumber(), page['bottomWarningErrorMessage']()?.type]).toEqual(['TVAP', 'error']);

  scan.mockResolvedValue({ format: 'CODE_128', content: 'TVAP1001' });
  await page['scanBarcode']();
  await vi.advanceTimersByTimeAsync(100);
  // The successful search must also remove the error left by the first scan.
  expect([page.deviceList().length, page['bottomWarningErrorMessage']()]).toEqual([1, undefined]);
});

it.each([
  ['cancelled', () => page['onSecondaryActionButton'](), AddDeviceState.ManualScan],
  ['left with the page', () => page.ionViewWillLeave(), AddDeviceState.ScanInProgress],
])('drops the late answer of a search that the user has %s', async (_, giveUp, state) => {
  open(WIRELESS, PRIVATE);
  cloud.records[MAP] = siteOf(accessPoint);
  page['searchWithBluetooth']();
  // At this moment the request has been sent but its answer hasn't arrived. The check of the calls
  // proves that there is an answer to drop.
  await vi.advanceTimersByTimeAsync(5001);
  expect(cloud.takeCalls()).toContain(`POST ${MAP}`);
  giveUp();
  // Gives the late answer time to arrive. Leaving the page keeps the state as it was, while
  // cancelling moves it to ManualScan.
  await vi.advanceTimersByTimeAsync(100);
  expect([page.currentState(), page.deviceList()]).toEqual([state, []]);
});
