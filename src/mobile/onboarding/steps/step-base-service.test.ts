/*
 * Checks which page opens after the ADD_DEVICE step, depending on topology, search request, phone
 * and permissions. Each row sets up the service with fakes, calls nextStep once and compares the
 * calls that reached NavController. The last column names the first following step that skipStep
 * doesn't skip.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { expect, it, vi } from 'vitest';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { NetworkTopology } from '@common/sites/network-topology';
import { BleService } from '@mobile/shell/platform/ble-service';
import { PlatformService } from '@mobile/shell/platform/platform-service';
import { InitialSetupStepService } from './initial-setup-step-service';

const { WIRED, WIRELESS } = NetworkTopology;

// The iPhone row has no location permission, yet the Bluetooth page opens, because skipStep passes
// over the location step on iOS. The same values on Android open device/enable-location.
it.each([
  // The topology, whether a search is wanted, the phone, whether location and Bluetooth are allowed, and the next page.
  ['no search', WIRELESS, false, 'Android', false, false, 'create-network'],
  ['a search, of switches alone', WIRED, true, 'Android', false, false, 'create-network'],
  ['a search', WIRELESS, true, 'Android', false, false, 'device/enable-location'],
  ['a search', WIRELESS, true, 'Android', true, false, 'device/enable-bluetooth'],
  ['a search', WIRELESS, true, 'iPhone', false, false, 'device/enable-bluetooth'],
  ['a search', WIRELESS, true, 'Android', true, true, 'create-network'],
])('for %s, only the steps for missing permissions are opened (%#)', async (...example) => {
  const [, topology, isAutomaticSearchRequested, phone, hasLocation, hasBluetooth, page] = example;
  // Resolving to true makes routeTo report 'opened'; false would give 'overtaken'.
  const navigateForward = vi.fn(async () => true);
  const bluetoothService = {
    isAutomaticSearchRequested,
    isLocationAllowed: async () => hasLocation,
    isBluetoothAllowed: async () => hasBluetooth,
  };
  TestBed.configureTestingModule({
    providers: [
      InitialSetupStepService,
      provideRouter([]),
      { provide: BleService, useValue: bluetoothService },
      { provide: NavController, useValue: { navigateForward } },
      { provide: PlatformService, useValue: { isIos: phone === 'iPhone' } },
      { provide: TranslateService, useValue: { instant: (key: string) => key } },
    ],
  });
  const flow = TestBed.inject(InitialSetupStepService);
  flow.init(InitialSetupStep.ADD_DEVICE);
  // Set after init, as clearCache replaces cacheData and an earlier value would be lost with it.
  flow.cacheData.topology = topology;
  await flow.nextStep();
  // Comparing the whole list of calls also shows that no skipped page was opened on the way.
  expect(navigateForward.mock.calls).toEqual([[`/new-site/${page}`, { replaceUrl: true }]]);
});
