import { type Advertisement, type PhoneBluetooth } from '@mobile/shell/platform/phone-bluetooth';
import { type Obstacle } from '@mobile/shell/platform/phone-settings';

/** Shorter than a search. */
const HEARING_MS = 4000;

/**
 * Stands in for a phone's Bluetooth: asks its user as a phone does, and hears the devices that the simulated cloud has
 * around the account's owner.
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
      setTimeout(() => signal.aborted || hear({ ...heard, name: localName }), (HEARING_MS * index) / elements.length),
    );
  }

  async stopScan(): Promise<void> {
    this.scan.abort();
  }
}
