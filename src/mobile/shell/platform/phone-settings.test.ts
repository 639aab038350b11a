/*
 * Checks that accepting the offer opens the settings that fit the obstacle and the platform, and
 * that the answer waits until the app is active again. The popup is a mock that picks one of the
 * offered buttons, and the mocked Bluetooth plugin notes which settings were opened.
 */
import { TestBed } from '@angular/core/testing';
import { MobilePlatform } from '@common/vocabulary/mobile-platform';
import { PopupService } from '@mobile/components/popups/popup-service';
import { Subject } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { AppInformation } from './app-information';
import { type Obstacle, PhoneSettings } from './phone-settings';
import { PlatformService } from './platform-service';

const opened = vi.hoisted(() => [] as string[]);
vi.mock('@capacitor-community/bluetooth-le', () => ({
  BleClient: {
    openLocationSettings: async () => opened.push('location'),
    openBluetoothSettings: async () => opened.push('Bluetooth'),
    openAppSettings: async () => opened.push('app'),
  },
}));

const active$ = new Subject<boolean>();
const ask = vi.fn();

function offer(mobilePlatformEnum: MobilePlatform, obstacle: Obstacle): Promise<boolean> {
  TestBed.configureTestingModule({
    providers: [
      { provide: AppInformation, useValue: { active$ } },
      { provide: PopupService, useValue: { ask } },
    ],
  });
  // Done before `PhoneSettings` is injected, so that it finds the right platform from the start.
  Object.assign(TestBed.inject(PlatformService), { mobilePlatformEnum, devicePlatform: 'mobile' });
  return TestBed.inject(PhoneSettings).offer(obstacle);
}

// Empties the array in place, because the mocked plugin keeps writing to this same one.
beforeEach(() => opened.splice(0));

it.each([
  [MobilePlatform.ANDROID, 'location-off', 'location'],
  [MobilePlatform.ANDROID, 'location-refused', 'app'],
  [MobilePlatform.ANDROID, 'bluetooth-off', 'Bluetooth'],
  [MobilePlatform.IOS, 'bluetooth-off', 'app'],
] as const)('opens the settings that help, and waits for the user to come back: $id, %s', async (...road) => {
  const [platform, obstacle, settings] = road;
  // The last button accepts, the first one refuses.
  ask.mockImplementation(async ({ buttonItems }) => buttonItems.at(-1));
  const back = vi.fn();
  // Not awaited, since the promise stays pending until `active$` emits true below.
  void offer(platform, obstacle).then(back);
  await vi.waitUntil(() => opened.length);
  // The app becomes inactive when the settings open. That must not count as coming back.
  active$.next(false);
  await Promise.resolve();
  expect([opened, back.mock.calls]).toEqual([[settings], []]);
  active$.next(true);
  await vi.waitFor(() => expect(back).toHaveBeenCalledWith(true));
});

it("doesn't open the settings if the user refuses", async () => {
  ask.mockImplementation(async ({ buttonItems }) => buttonItems[0]);
  expect([await offer(MobilePlatform.ANDROID, 'camera-refused'), opened]).toEqual([false, []]);
});
