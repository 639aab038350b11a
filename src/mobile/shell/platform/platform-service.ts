import { inject, Injectable } from '@angular/core';
import { MobilePlatform } from '@common/vocabulary/mobile-platform';
import { Platform } from '@ionic/angular/platform';

/** What the app runs on. The facts of the phone are there before the first page. */
@Injectable({ providedIn: 'root' })
export class PlatformService {
  readonly platform = inject(Platform);
  /** Android in a desktop browser too. */
  readonly mobilePlatformEnum = this.platform.is('ios') ? MobilePlatform.IOS : MobilePlatform.ANDROID;
  devicePlatform: 'web' | 'mobile' = 'web';
  osVersion?: string;
  deviceUUID?: string;
  /** The phone asks for the precise location separately. */
  isPreciseLocationDevice = false;

  async init(): Promise<void> {
    if (!this.platform.is('hybrid')) {
      return;
    }
    const { Device } = await import('@capacitor/device');
    const [info, id] = await Promise.all([Device.getInfo(), Device.getId()]);
    this.osVersion = info.osVersion;
    this.deviceUUID = id.identifier;
    this.devicePlatform = 'mobile';
    this.isPreciseLocationDevice = this.isAndroid && Number(info.osVersion) >= 12;
  }

  get isIos(): boolean {
    return this.mobilePlatformEnum === MobilePlatform.IOS;
  }

  get isAndroid(): boolean {
    return this.mobilePlatformEnum === MobilePlatform.ANDROID;
  }

  get isMobileOnBrowser(): boolean {
    return this.devicePlatform === 'web';
  }

  get isMobileOnDevice(): boolean {
    return this.devicePlatform === 'mobile';
  }

  /** The toolkit's look. */
  getMode(): 'ios' | 'md' {
    return this.isIos ? 'ios' : 'md';
  }
}
