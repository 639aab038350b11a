import { inject, Injectable, signal } from '@angular/core';
import { deviceInfoFromName } from '@common/onboarding/ble-beacon';
import { type BleTroubleshootingState } from '@common/onboarding/ble-troubleshooting-state';
import { DiscoveredDevice } from '@common/onboarding/discovered-device';
import { SecurityService } from '@common/session/security-service';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { MacAddressType } from '@common/vocabulary/mac-address-type';
import { environment } from '@environment';
import { type Advertisement, type PhoneBluetooth } from './phone-bluetooth';
import { type Obstacle } from './phone-settings';
import { PlatformService } from './platform-service';

/** Some phones never answer a question about Bluetooth. After this time, no answer counts as "no". */
const ANSWER_TIMEOUT_MS = 5000;

/** Beacons with this major value don't come from devices that wait to be set up. */
const FOREIGN_MAJOR = 1000;
/** In seconds. A device that has just started doesn't know its state yet. */
const SHORTEST_UPTIME_S = 60;
const WEAKEST_NAMELESS_RSSI = -80;

/** Finds devices nearby that wait to be set up. They announce themselves by Bluetooth. */
@Injectable({ providedIn: 'root' })
export class BleService {
  static readonly NBR_OF_BLE_DETECTED_DEVICE_MAX = 25;

  private readonly logger = inject(LoggerService);
  private readonly platformService = inject(PlatformService);
  private readonly securityService = inject(SecurityService);

  /** The devices without problems from the last search, sorted by signal strength. */
  readonly detectedDevices = signal<readonly DiscoveredDevice[]>([]);
  /** The devices with problems from the last search, by the kind of problem. */
  readonly detectedDevicesWithIssues = signal<ReadonlyMap<BleTroubleshootingState, readonly DiscoveredDevice[]>>(
    new Map(),
  );
  /** Whether a search must start as soon as the user has given the permissions. */
  isAutomaticSearchRequested = false;

  private isBleAllowed = false;
  private initialized = false;
  /** Undefined in a browser, unless that simulates a phone. */
  private readonly phone = this.openPhone();

  async isLocationAllowed(): Promise<boolean> {
    return this.platformService.isAndroid && this.ask('isLocationAllowed', (phone) => phone.isLocationAllowed());
  }

  async allowLocation(): Promise<boolean> {
    if (this.platformService.isAndroid) {
      await this.ask('allowLocation', (phone) => phone.requestLocation());
    }
    return this.isLocationAllowed();
  }

  isBluetoothGranted(): Promise<boolean> {
    return this.ask('isBluetoothGranted', (phone) => phone.isGranted());
  }

  /** Whether a search can start at once. Never asks the user anything. */
  async isBluetoothAllowed(): Promise<boolean> {
    const isAllowed = async () =>
      (await this.isBluetoothGranted()) && (await this.initializeBLE()) && (await this.isBluetoothOn());
    return Promise.race([isAllowed(), new Promise<false>((resolve) => setTimeout(resolve, ANSWER_TIMEOUT_MS, false))]);
  }

  /** Asks the user for missing permissions, and to switch on Bluetooth. */
  async allowBle(): Promise<boolean> {
    if (!(await this.initializeBLE())) {
      return false;
    }
    if (this.platformService.isAndroid && !(await this.isBluetoothOn())) {
      await this.ask('ble enable', (phone) => phone.requestEnable());
    }
    return this.isBluetoothOn();
  }

  /** What still prevents a search after `allowLocation` and `allowBle`. Undefined if the user can't change it. */
  async findObstacle(): Promise<Obstacle | undefined> {
    return (await this.phone)?.findObstacle().catch(() => undefined);
  }

  async initializeBLE(): Promise<boolean> {
    // Without location, Android finds no devices, and the user can switch it off at any time.
    if (this.platformService.isAndroid && !(await this.isLocationAllowed())) {
      return false;
    }
    this.initialized ||= await this.ask('initializeBLE', async (phone) => {
      await phone.initialize();
      return true;
    });
    return this.initialized;
  }

  setBluetoothScanPermission(isAllowed: boolean): void {
    this.isBleAllowed = isAllowed;
  }

  isBleScanningAllowed(): boolean {
    return this.isBleAllowed;
  }

  /** Searches until `stopScan` is called. */
  startScan(): void {
    this.initDevices();
    void this.ask('Bluetooth LE scan', (phone) => phone.startScan((advertisement) => this.hear(advertisement)));
  }

  async stopScan(): Promise<void> {
    await this.ask('stopScan', (phone) => phone.stopScan());
  }

  initDevices(): void {
    this.detectedDevices.set([]);
    this.detectedDevicesWithIssues.set(new Map());
  }

  updateDetectedDevice(device: DiscoveredDevice): void {
    if (device.hasBleTroubleshootingIssueDetected()) {
      const state = device.getBleTroubleshootingState();
      this.detectedDevicesWithIssues.update((byState) =>
        new Map(byState).set(state, withLatest(byState.get(state) ?? [], device)),
      );
    } else {
      this.detectedDevices.update((devices) => withLatest(devices, device));
    }
  }

  private async openPhone(): Promise<PhoneBluetooth | undefined> {
    if (this.platformService.isMobileOnBrowser) {
      return environment.phoneStandIns?.getBluetooth(() => this.securityService.getCurrentUser());
    }
    const { PluginBluetooth } = await import('./plugin-bluetooth');
    return new PluginBluetooth(this.platformService);
  }

  private isBluetoothOn(): Promise<boolean> {
    return this.ask('isBluetoothOn', (phone) => phone.isOn());
  }

  /** Returns false if the call fails. */
  private async ask(what: string, question: (phone: PhoneBluetooth) => Promise<boolean | void>): Promise<boolean> {
    try {
      const phone = await this.phone;
      return !!phone && !!(await question(phone));
    } catch (error) {
      this.logger.error(`[BleService] ${what}: ${logText(error)}`);
      return false;
    }
  }

  private hear({ deviceId, name, rssi }: Advertisement): void {
    this.logger.debug(`Heard over Bluetooth: ${deviceId} ${name} ${rssi}`);
    const beacon = name ? deviceInfoFromName(name) : undefined;
    if (beacon && beacon.major !== FOREIGN_MAJOR && beacon.uptime >= SHORTEST_UPTIME_S) {
      const { bleMacAddress, major: bleMajor, minor: bleMinor, uptime } = beacon;
      this.updateDetectedDevice(new DiscoveredDevice({ bleMacAddress, bleRssi: rssi, bleMajor, bleMinor, uptime }));
    }
    const isNear = rssi !== undefined && rssi >= WEAKEST_NAMELESS_RSSI;
    if (!name && isNear && MacAddressType.fromString(deviceId)) {
      this.updateDetectedDevice(new DiscoveredDevice({ bleMacAddress: deviceId, bleRssi: rssi }));
    }
  }
}

const withLatest = (devices: readonly DiscoveredDevice[], latest: DiscoveredDevice): readonly DiscoveredDevice[] =>
  [...devices.filter(({ bleMacAddress }) => !bleMacAddress.isEqual(latest.bleMacAddress.getValue())), latest].sort(
    (one, other) => one.compareBle(other),
  );
