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

/** What a phone doesn't know by then it may never know. */
const PATIENCE_MS = 5000;

/** Beacons of another kind than those of devices to set up. */
const FOREIGN_MAJOR = 1000;
/** Before that a device hasn't found out yet how it is doing. */
const SHORTEST_UPTIME = 60;
const WEAKEST_NAMELESS_RSSI = -80;

/** Finds devices near the phone that wait to be set up, by their Bluetooth beacons. */
@Injectable({ providedIn: 'root' })
export class BleService {
  static readonly NBR_OF_BLE_DETECTED_DEVICE_MAX = 25;

  private readonly logger = inject(LoggerService);
  private readonly platformService = inject(PlatformService);
  private readonly securityService = inject(SecurityService);

  /** The devices without trouble that the last search has heard, the strongest signal first. */
  readonly detectedDevices = signal<readonly DiscoveredDevice[]>([]);
  /** Those in trouble, by what it is. */
  readonly detectedDevicesWithIssues = signal<ReadonlyMap<BleTroubleshootingState, readonly DiscoveredDevice[]>>(
    new Map(),
  );
  /** The user wants a search that the phone has yet to allow. */
  isAutomaticSearchRequested = false;

  private isBleAllowed = false;
  private initialized = false;
  /** None in a browser, unless it plays the phone. */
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

  /** Whether a search can begin at once. Never brings up a question to the user. */
  async isBluetoothAllowed(): Promise<boolean> {
    const isAllowed = async () =>
      (await this.isBluetoothGranted()) && (await this.initializeBLE()) && (await this.isBluetoothOn());
    return Promise.race([isAllowed(), new Promise<false>((resolve) => setTimeout(resolve, PATIENCE_MS, false))]);
  }

  /** Has the phone ask the user for what is missing. */
  async allowBle(): Promise<boolean> {
    if (!(await this.initializeBLE())) {
      return false;
    }
    if (this.platformService.isAndroid && !(await this.isBluetoothOn())) {
      await this.ask('ble enable', (phone) => phone.requestEnable());
    }
    return this.isBluetoothOn();
  }

  /** What is still in the way after `allowLocation` and `allowBle`, if the user can change it. */
  async findObstacle(): Promise<Obstacle | undefined> {
    return (await this.phone)?.findObstacle().catch(() => undefined);
  }

  async initializeBLE(): Promise<boolean> {
    // Location can be turned off at any time, after which an Android hears nothing.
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

  /** Runs until `stopScan`. */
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

  /** Whatever goes wrong with the phone counts as a no. */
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
    if (beacon && beacon.major !== FOREIGN_MAJOR && beacon.uptime >= SHORTEST_UPTIME) {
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
