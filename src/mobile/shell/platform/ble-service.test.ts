/*
 * Tests the Bluetooth service against an imitation of a phone: its permissions, its switches and
 * the user's answers are kept in one object that the mocked plugins read and change. Each question
 * to the user is recorded, so the tests can tell a silent check from a request, and see the order
 * of requests. The first group covers what has to be allowed on each platform and which obstacle
 * is reported, the second how scan results are sorted into lists.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { BleTroubleshootingState } from '@common/onboarding/ble-troubleshooting-state';
import { type DiscoveredDevice } from '@common/onboarding/discovered-device';
import { SecurityService } from '@common/session/security-service';
import { MobilePlatform } from '@common/vocabulary/mobile-platform';
import { BleService } from './ble-service';
import { PlatformService } from './platform-service';

interface Result {
  device: { deviceId: string; name?: string };
  localName?: string;
  rssi?: number;
}

/**
 * A function, not a constant, because the mocks change the nested permissions and collections;
 * each test needs new ones.
 */
const fresh = () => ({
  permissions: { ACCESS_FINE_LOCATION: 'prompt', ACCESS_COARSE_LOCATION: 'prompt', BLUETOOTH_SCAN: 'prompt' },
  answers: true,
  isLocationOn: true,
  isOn: true,
  isInitialized: false,
  questions: [] as string[],
  preferences: new Map<string, string>(),
  hear: undefined as ((result: Result) => void) | undefined,
});
/**
 * Empty until `beforeEach` fills it. It must remain the same object, since the mocks hold on to
 * it, and hoisting lets it take only the type of `fresh`.
 */
const phone = vi.hoisted(() => ({}) as ReturnType<typeof fresh>);

vi.mock('@capacitor-community/bluetooth-le', () => {
  const ask = (question: string) => {
    // Recorded before the refusal, so that a refused question counts too. The throw then keeps the
    // caller from granting anything.
    phone.questions.push(question);
    if (!phone.answers) {
      throw new Error('refused');
    }
  };
  return {
    ScanMode: {},
    BluetoothLe: {
      checkPermissions: async () => phone.permissions,
      requestPermissions: async () => {
        ask('location');
        phone.permissions.ACCESS_FINE_LOCATION = 'granted';
      },
    },
    BleClient: {
      isLocationEnabled: async () => phone.isLocationOn,
      initialize: async () => {
        // Asks only while the permission is missing, so a second initialization is silent.
        if (phone.permissions.BLUETOOTH_SCAN !== 'granted') {
          ask('bluetooth');
          phone.permissions.BLUETOOTH_SCAN = 'granted';
        }
        phone.isInitialized = true;
      },
      isEnabled: async () => {
        // Reading the switch before `initialize` fails, so the service can't learn whether
        // Bluetooth is on without initializing first.
        if (!phone.isInitialized) {
          throw new Error('not initialized');
        }
        return phone.isOn;
      },
      requestEnable: async () => {
        ask('turn on');
        phone.isOn = true;
      },
      // Keeps the callback of the scan, through which a test later reports devices as the phone
      // would.
      requestLEScan: async (_options: object, hear: typeof phone.hear) => (phone.hear = hear),
      stopLEScan: async () => (phone.hear = undefined),
    },
  };
});
vi.mock('@capacitor/preferences', () => ({
  Preferences: {
    get: async ({ key }: { key: string }) => ({ value: phone.preferences.get(key) ?? null }),
    set: async ({ key, value }: { key: string; value: string }) => phone.preferences.set(key, value),
  },
}));

function createService(mobilePlatformEnum: MobilePlatform): BleService {
  TestBed.configureTestingModule({ providers: [{ provide: SecurityService, useValue: {} }] });
  // Set before the Bluetooth service is created, so that it finds the right platform from the
  // start.
  Object.assign(TestBed.inject(PlatformService), {
    mobilePlatformEnum,
    devicePlatform: 'mobile',
    isPreciseLocationDevice: mobilePlatformEnum === MobilePlatform.ANDROID,
  });
  return TestBed.inject(BleService);
}

beforeEach(() => {
  Object.assign(phone, fresh());
  for (const level of ['error', 'info', 'debug', 'log'] as const) {
    vi.spyOn(console, level).mockReturnValue();
  }
});

describe('what the phone has to allow', () => {
  it('is asked for on an Android only when the user goes on: location, Bluetooth, and to turn it on', async () => {
    const service = createService(MobilePlatform.ANDROID);
    phone.isOn = false;
    // Both checks must answer without showing the user a question, which the empty list confirms.
    expect([await service.isLocationAllowed(), await service.isBluetoothAllowed()]).toEqual([false, false]);
    expect(phone.questions).toEqual([]);
    expect(await service.allowLocation()).toBe(true);
    expect(await service.isBluetoothAllowed()).toBe(false);
    expect(await service.allowBle()).toBe(true);
    expect(phone.questions).toEqual(['location', 'bluetooth', 'turn on']);
    expect(await service.isBluetoothAllowed()).toBe(true);
    // Permissions and Bluetooth stay as they were; turning location off is enough to make both
    // answers false.
    phone.isLocationOn = false;
    expect([await service.isBluetoothAllowed(), await service.allowBle()]).toEqual([false, false]);
  });

  it('is Bluetooth alone on an iPhone, which asks when Bluetooth is first used', async () => {
    const service = createService(MobilePlatform.IOS);
    // Even the request returns false here, and it asks nothing.
    expect([await service.isLocationAllowed(), await service.allowLocation()]).toEqual([false, false]);
    expect(await service.isBluetoothAllowed()).toBe(false);
    expect(phone.questions).toEqual([]);
    expect(await service.allowBle()).toBe(true);
    expect(await service.isBluetoothAllowed()).toBe(true);
    expect(phone.questions).toEqual(['bluetooth']);
  });

  const precise = { ACCESS_FINE_LOCATION: 'granted' };
  // Each row gives the expected obstacle, the platform, the permissions already granted and the
  // state of the phone. In the second row only the coarse location is granted, which has an
  // obstacle of its own.
  it.each([
    ['location-refused', MobilePlatform.ANDROID, {}, {}],
    ['location-imprecise', MobilePlatform.ANDROID, { ACCESS_COARSE_LOCATION: 'granted' }, {}],
    ['location-off', MobilePlatform.ANDROID, precise, { isLocationOn: false }],
    ['nearby-devices-refused', MobilePlatform.ANDROID, precise, {}],
    ['bluetooth-off', MobilePlatform.ANDROID, { ...precise, BLUETOOTH_SCAN: 'granted' }, { isOn: false }],
    ['bluetooth-refused', MobilePlatform.IOS, {}, {}],
    ['bluetooth-off', MobilePlatform.IOS, { BLUETOOTH_SCAN: 'granted' }, { isOn: false }],
  ])('can be in the way: %s', async (obstacle, platform, permissions, state) => {
    const service = createService(platform);
    // Every further question is refused, so the service has to manage with what the row grants.
    Object.assign(phone, { answers: false, ...state });
    Object.assign(phone.permissions, permissions);
    await service.allowLocation();
    // The order matters: the obstacle is looked up after the attempt has failed.
    expect([await service.allowBle(), await service.findObstacle()]).toEqual([false, obstacle]);
  });
});

describe('a search', () => {
  // The default covers a problem that has no entry in the map, so that the test would show an
  // empty list instead of an exception.
  const addresses = (devices: readonly DiscoveredDevice[] = []) =>
    devices.map(({ bleMacAddress }) => bleMacAddress.getValue());

  it('lists each device once, the nearest first, and devices with problems by their problem', async () => {
    const service = createService(MobilePlatform.ANDROID);
    service.startScan();
    // `startScan` returns before the plugin has received the callback.
    await vi.waitUntil(() => phone.hear);
    // The default id is no address, so such a result can be recognized by its name alone.
    const hear = (name: string | undefined, rssi?: number, deviceId = 'opaque') =>
      phone.hear!({ device: { deviceId }, localName: name, rssi });

    hear(undefined, -80, '02:00:00:00:00:01');
    hear(undefined, -81, '02:00:00:00:00:02');
    hear(undefined, undefined, '02:00:00:00:00:03');
    // Has neither a name nor an address, and is left out although its signal is strong. So is the
    // speaker below, which has an address but a foreign name.
    hear(undefined, -40);
    hear('Kitchen speaker', -40, '02:00:00:00:00:04');
    hear(undefined, -70, '02:00:00:00:00:05');
    // Heard before with -80. The new value puts it ahead of the device with -70, and it is still
    // listed once.
    hear(undefined, -60, '02:00:00:00:00:01');
    hear('0RRC&0A@rpA`t=*4gdfE00000', -50);
    // Heard twice, with -50 and -55, but expected once in the lists below.
    hear('0s#Yn098aYA`t=*4gdfE00000', -50);
    hear('0s#Yn098aYA`t=*4gdfE00000', -55);

    // The devices with -81 and with no signal strength are missing. So are the two with problems,
    // though their -50 would put them first.
    expect(addresses(service.detectedDevices())).toEqual(['02:00:00:00:00:01', '02:00:00:00:00:05']);
    const inTrouble = service.detectedDevicesWithIssues();
    expect(addresses(inTrouble.get(BleTroubleshootingState.BOOTING))).toEqual(['02:11:22:33:44:66']);
    expect(addresses(inTrouble.get(BleTroubleshootingState.NO_CLOUD_CONNECTIVITY))).toEqual(['02:11:22:33:44:55']);
    // A new search empties both lists at once, before any device is heard.
    service.startScan();
    expect([service.detectedDevices(), service.detectedDevicesWithIssues().size]).toEqual([[], 0]);
  });
});
