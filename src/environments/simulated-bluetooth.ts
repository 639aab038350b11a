import { type Advertisement, type PhoneBluetooth } from '@mobile/shell/platform/phone-bluetooth';
import { type Obstacle } from '@mobile/shell/platform/phone-settings';

/** The time in which all devices are found. Shorter than a search of the app. */
const ALL_FOUND_MS = 4000;

/**
 * Replaces the phone's Bluetooth in a browser: asks the user for permissions as a phone does, and finds the devices
 * that the simulated cloud has for the account.
 */
export class SimulatedBluetooth implements PhoneBluetooth {
  private isLocationGranted = false;
  private isBluetoothGranted = false;
  private scan = new AbortController();

  constructor(
    private readonly cloud: string,
    private readonly getAccount: () => string,
  ) {}

  async isLocationAllowed(): Promise<boolean> {
    return this.isLocationGranted;
  }

  async requestLocation(): Promise<void> {
    this.isLocationGranted ||= confirm('Allow Tovanel to use the location of this phone?');
  }

  async isGranted(): Promise<boolean> {
    return this.isBluetoothGranted;
  }

  async initialize(): Promise<void> {
    this.isBluetoothGranted ||= confirm('Allow Tovanel to find nearby devices over Bluetooth?');
    if (!this.isBluetoothGranted) {
      throw new Error('The user has refused Bluetooth.');
    }
  }

  async isOn(): Promise<boolean> {
    return true;
  }

  async requestEnable(): Promise<void> {}

  async findObstacle(): Promise<Obstacle | undefined> {
    if (!this.isLocationGranted) {
      return 'location-refused';
    }
    return this.isBluetoothGranted ? undefined : 'bluetooth-refused';
  }

  async startScan(hear: (advertisement: Advertisement) => void): Promise<void> {
    const { signal } = (this.scan = new AbortController());
    const query = new URLSearchParams({ account: this.getAccount() });
    const reply = await fetch(`${this.cloud}/simulator/bluetooth?${query}`);
    const { elements }: { elements: (Advertisement & { localName?: string })[] } = await reply.json();
    elements.forEach(({ localName, ...heard }, index) =>
      setTimeout(() => signal.aborted || hear({ ...heard, name: localName }), (ALL_FOUND_MS * index) / elements.length),
    );
  }

  async stopScan(): Promise<void> {
    this.scan.abort();
  }
}
