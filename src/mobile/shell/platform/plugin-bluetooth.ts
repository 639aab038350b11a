/*
 * Carries out `PhoneBluetooth` with the Bluetooth plug-in and finds out which permission or switch
 * stands in the way of a search. On Android the answers come from the plug-in's current
 * permissions. On an iPhone they come from two marks that `initialize` leaves: one in the phone's
 * storage, which outlasts a restart, and one in memory, which is set only after success.
 */
import { BleClient, BluetoothLe, ScanMode } from '@capacitor-community/bluetooth-le';
import { type PermissionState } from '@capacitor/core';
import { Preferences } from '@capacitor/preferences';
import { type Advertisement, type PhoneBluetooth } from './phone-bluetooth';
import { type Obstacle } from './phone-settings';
import { type PlatformService } from './platform-service';

type AndroidPermission = 'ACCESS_COARSE_LOCATION' | 'ACCESS_FINE_LOCATION' | 'BLUETOOTH_SCAN';

/** On Android, every plug-in has these two methods, even if its types don't mention them. */
const permissions = BluetoothLe as unknown as {
  checkPermissions(): Promise<Record<AndroidPermission, PermissionState>>;
  requestPermissions(options: { permissions: AndroidPermission[] }): Promise<unknown>;
};

/** A key of the phone's storage. */
const WAS_ASKED = 'bluetooth-permission-asked';

export class PluginBluetooth implements PhoneBluetooth {
  private isInitialized = false;

  constructor(private readonly platformService: PlatformService) {}

  async isLocationAllowed(): Promise<boolean> {
    return (await BleClient.isLocationEnabled()) && (await this.holds('ACCESS_FINE_LOCATION'));
  }

  async requestLocation(): Promise<void> {
    // From Android 12 on, a request for the precise location must name the approximate one, too.
    // The user may then grant only the latter, which `findObstacle` reports as
    // `location-imprecise`.
    await permissions.requestPermissions({ permissions: ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION'] });
  }

  /** An iPhone can't tell. It asks the user at the first `initialize`, and never again. */
  async isGranted(): Promise<boolean> {
    if (this.platformService.isIos) {
      // This tells that the user has been asked, not what the answer was. A refusal shows only
      // when `initialize` fails.
      return (await Preferences.get({ key: WAS_ASKED })).value !== null;
    }
    const hasPermissionOfItsOwn = this.platformService.isPreciseLocationDevice;
    // Where Android has no separate permission for the search, there is nothing to hold, so the
    // answer is true. This relies on `PlatformService.init` having run, as the flag is false until
    // then.
    return !hasPermissionOfItsOwn || (await this.holds('BLUETOOTH_SCAN'));
  }

  async initialize(): Promise<void> {
    // Stored before the plug-in asks, so the mark remains even if `initialize` rejects.
    // `isInitialized` then stays false.
    await Preferences.set({ key: WAS_ASKED, value: 'true' });
    await BleClient.initialize();
    this.isInitialized = true;
  }

  isOn(): Promise<boolean> {
    return BleClient.isEnabled();
  }

  requestEnable(): Promise<void> {
    return BleClient.requestEnable();
  }

  /**
   * Returns the first obstacle only, so the caller has to ask again once it is removed. The
   * Bluetooth switch comes last, after the permissions.
   */
  async findObstacle(): Promise<Obstacle | undefined> {
    if (this.platformService.isAndroid) {
      if (!(await BleClient.isLocationEnabled())) {
        return 'location-off';
      }
      if (!(await this.holds('ACCESS_FINE_LOCATION'))) {
        return (await this.holds('ACCESS_COARSE_LOCATION')) ? 'location-imprecise' : 'location-refused';
      }
      if (!(await this.isGranted())) {
        return 'nearby-devices-refused';
      }
    } else if (!this.isInitialized) {
      // This is also the answer before `initialize` has been called, so on an iPhone that call has
      // to come first.
      return 'bluetooth-refused';
    }
    return (await this.isOn()) ? undefined : 'bluetooth-off';
  }

  /** Uses the fastest mode, in which devices are reported again and again: a search is short. */
  startScan(hear: (advertisement: Advertisement) => void): Promise<void> {
    const options = { allowDuplicates: true, scanMode: ScanMode.SCAN_MODE_LOW_LATENCY };
    // The name in the advertisement takes precedence over the one that the phone has for the
    // device.
    return BleClient.requestLEScan(options, ({ device, localName, rssi }) =>
      hear({ deviceId: device.deviceId, name: localName ?? device.name, rssi }),
    );
  }

  stopScan(): Promise<void> {
    return BleClient.stopLEScan();
  }

  private async holds(permission: AndroidPermission): Promise<boolean> {
    return (await permissions.checkPermissions())[permission] === 'granted';
  }
}
