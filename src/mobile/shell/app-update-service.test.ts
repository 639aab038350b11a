/*
 * Tests the announcement of new app versions against a fake app store and a fake storage. The
 * tests set the store's answer, start the service anew as often as needed, and compare whether a
 * notification is due and when the alert was raised. The storage outlives such a start, which
 * shows what the app remembers between two runs.
 */
import { TestBed } from '@angular/core/testing';
import { AlertContainer } from '@common/monitoring/alert-container';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { MobilePlatform } from '@common/vocabulary/mobile-platform';
import { WhiteLabelBrand } from '@common/vocabulary/white-label-brand';
import { Subject } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { AppUpdateService } from './app-update-service';
import { PlatformService } from './platform/platform-service';
import { SystemBrowser } from './platform/system-browser';

/**
 * Vitest moves the `vi.mock` calls above the imports, so the state that their factories use must
 * be hoisted as well. `store` is the answer of the app store, and undefined means that it can't be
 * reached.
 */
const phone = vi.hoisted(() => ({
  store: undefined as object | undefined,
  kept: new Map<string, string>(),
}));

vi.mock('@capawesome/capacitor-app-update', () => ({
  AppUpdate: {
    getAppUpdateInfo: async () => {
      if (!phone.store) {
        throw new Error('no store');
      }
      return phone.store;
    },
  },
}));
vi.mock('@capacitor/preferences', () => ({
  Preferences: {
    // A missing key gives null, as the real plug-in does.
    get: async ({ key }: { key: string }) => ({ value: phone.kept.get(key) ?? null }),
    set: async ({ key, value }: { key: string; value: string }) => phone.kept.set(key, value),
    remove: async ({ key }: { key: string }) => phone.kept.delete(key),
  },
}));

/**
 * The service takes 2 for an available update; other values mean that there is none.
 */
const newer = {
  updateAvailability: 2,
  availableVersionName: '2.0',
  availableVersionReleaseDate: '2025-09-01T00:00:00Z',
};
/**
 * Alerts count in seconds, `Date.parse` in milliseconds.
 */
const released = Date.parse(newer.availableVersionReleaseDate) / 1000;
const now = Date.parse('2025-09-08T10:00:00Z');

describe('AppUpdateService', () => {
  // A plain `Subject` doesn't repeat old values, so a test must emit after the service has
  // subscribed.
  const capabilitiesRead = new Subject<boolean>();
  const capabilities = {
    isSitePartiallyCompatible: false,
    isCapabilitiesInitializedObservable: () => capabilitiesRead,
  };
  /** Starts the app again: the service is made anew, the storage stays. */
  const start = async () => {
    // Discards the old injector; otherwise `inject` would return the same service with its old
    // fields.
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({ providers: [{ provide: CapabilitiesService, useValue: capabilities }] });
    const service = TestBed.inject(AppUpdateService);
    await service.init();
    return service;
  };
  // The pair that most tests compare: whether a notification is due, and the time of the alert,
  // which is undefined without an alert.
  const told = (service: AppUpdateService) => [
    service.isNotificationNeeded(),
    service.getAppUpdateAlert()?.raisedTime.getEpochTime(),
  ];

  // The clock is fixed so that times can be compared exactly. The persistent alert is static and
  // would otherwise pass from one test to the next. `phone.store` keeps its value, so a test that
  // depends on it sets it first.
  beforeEach(() => {
    vi.spyOn(console, 'log').mockReturnValue();
    vi.spyOn(Date, 'now').mockReturnValue(now);
    AlertContainer.persistentAlert = undefined;
    phone.kept.clear();
  });
  afterEach(() => {
    vi.restoreAllMocks();
    LocaleHelper.locale = undefined;
  });

  // The second start finds version 2.0 in the storage: no new notification, but the alert returns
  // with its stored time. Version 2.1 differs from the record and has no release date, so the
  // current time is used.
  it('announces each version once and keeps its alert in every list', async () => {
    phone.store = newer;
    expect(told(await start())).toEqual([true, released]);
    expect(new AlertContainer([]).alertList.map(({ id }) => id)).toEqual(['newAppAvailable']);
    expect(told(await start())).toEqual([false, released]);
    phone.store = { ...newer, availableVersionName: '2.1', availableVersionReleaseDate: undefined };
    expect(told(await start())).toEqual([true, now / 1000]);
  });

  // A silent store leaves the record alone, so the same version isn't announced again later. Only
  // an answer without an update removes it.
  it("forgets the new version when the app is up to date, but not if the store doesn't answer", async () => {
    phone.store = newer;
    await start();
    phone.store = undefined;
    expect(told(await start())).toEqual([false, undefined]);
    expect(phone.kept.size).toBe(1);
    phone.store = { updateAvailability: 1 };
    await start();
    expect(phone.kept.size).toBe(0);
  });

  it.each([true, false])('believes the open site when the store is silent: partly supported %s', async (isPartly) => {
    phone.store = undefined;
    const service = await start();
    capabilities.isSitePartiallyCompatible = isPartly;
    service.checkSiteAppUpdate();
    capabilitiesRead.next(true);
    // The announcement reads and writes the storage asynchronously, so the result is there only
    // some ticks after the value was emitted.
    await vi.waitFor(() => expect(told(service)).toEqual(isPartly ? [true, now / 1000] : [false, undefined]));
  });

  // The store has answered here, so the link is opened because the phone isn't an Android one, and
  // not for lack of an answer.
  it("opens the store on an iPhone, which the plug-in doesn't support", async () => {
    phone.store = newer;
    const service = await start();
    Object.assign(TestBed.inject(PlatformService), {
      devicePlatform: 'mobile',
      mobilePlatformEnum: MobilePlatform.IOS,
    });
    const open = vi.spyOn(TestBed.inject(SystemBrowser), 'open').mockReturnValue();
    await service.goToAppStore();
    expect(open).toHaveBeenCalledWith(WhiteLabelBrand.TOVANEL.getAppStoreIosUrl());
  });

  // Chinese keeps its full locale name, since its variants have different badges; other locales
  // are cut to two letters, so `fr-ca` becomes `fr`.
  it.each([
    ['zh-tw', 'ios', './assets/img/app-store-badges/zh-tw.svg'],
    ['fr-ca', 'android', './assets/img/play-store-badges/fr.svg'],
  ])("has the store's badge for %s on %s", async (locale, platform, image) => {
    const service = await start();
    vi.spyOn(TestBed.inject(PlatformService), 'isIos', 'get').mockReturnValue(platform === 'ios');
    // Called for its side effect: the locale given here is the one that the service gets
    // afterwards when it asks without an argument.
    LocaleHelper.getLocaleName(locale);
    expect(service.getAppStoreImage()).toBe(image);
  });
});
