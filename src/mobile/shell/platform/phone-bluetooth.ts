import { type Obstacle } from './phone-settings';

/** What the radio hears of a device. */
export interface Advertisement {
  /** Its Bluetooth address on an Android; an iPhone hides that. */
  deviceId: string;
  name?: string;
  rssi?: number;
}

/** The Bluetooth of a phone, and what its owner has to allow for it. */
export interface PhoneBluetooth {
  /** Whether location is on and the app may use it, which only Androids want for a search. */
  isLocationAllowed(): Promise<boolean>;
  requestLocation(): Promise<void>;
  /** Whether it can be initialised without a question to the user. */
  isGranted(): Promise<boolean>;
  /** The phone may ask the user. Fails when they refuse. */
  initialize(): Promise<void>;
  isOn(): Promise<boolean>;
  /** Only Androids let an app ask for it. */
  requestEnable(): Promise<void>;
  /** What keeps a search from starting after all questions. Fails where the user can't change it. */
  findObstacle(): Promise<Obstacle | undefined>;
  startScan(hear: (advertisement: Advertisement) => void): Promise<void>;
  stopScan(): Promise<void>;
}
