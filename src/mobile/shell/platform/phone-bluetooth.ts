import { type Obstacle } from './phone-settings';

/** What the phone receives from a device nearby. */
export interface Advertisement {
  /** On Android, the Bluetooth address of the device. An iPhone hides the address. */
  deviceId: string;
  name?: string;
  rssi?: number;
}

/** The phone's Bluetooth, and the permissions for it. */
export interface PhoneBluetooth {
  /** Whether location is switched on and allowed. Only Android needs it for a search. */
  isLocationAllowed(): Promise<boolean>;
  requestLocation(): Promise<void>;
  /** Whether `initialize` will succeed without a question to the user. */
  isGranted(): Promise<boolean>;
  /** May ask the user for permission. Fails if the user refuses. */
  initialize(): Promise<void>;
  isOn(): Promise<boolean>;
  /** Asks the user to switch on Bluetooth. Only Android allows that. */
  requestEnable(): Promise<void>;
  /** What still prevents a search after all questions. Fails if the user can't change it. */
  findObstacle(): Promise<Obstacle | undefined>;
  startScan(hear: (advertisement: Advertisement) => void): Promise<void>;
  stopScan(): Promise<void>;
}
