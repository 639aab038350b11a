import type { MobilePlatform } from '@common/vocabulary/mobile-platform';

/** This phone and this app, as the cloud stores them. In a browser most members are missing. */
export class MobileDevice {
  deviceUuid?: string;
  /** Where the cloud sends this phone's notifications. */
  fcmRegistrationToken?: string;
  devicePlatform?: MobilePlatform;
  devicePlatformVersion?: string;
  appVersion = '';
  locale = '';

  constructor(facts: Partial<Omit<MobileDevice, 'prepareData'>>) {
    Object.assign(this, facts);
  }

  prepareData(): object {
    return {
      kind: 'mobileDevice',
      deviceUuid: this.deviceUuid,
      fcmRegistrationToken: this.fcmRegistrationToken,
      devicePlatform: this.devicePlatform?.getApiId(),
      devicePlatformVersion: this.devicePlatformVersion,
      appVersion: this.appVersion,
      locale: this.locale,
    };
  }
}
