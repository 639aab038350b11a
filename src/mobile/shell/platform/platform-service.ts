import { inject, Injectable } from '@angular/core';
import { MobilePlatform } from '@common/vocabulary/mobile-platform';
import { Platform } from '@ionic/angular/platform';

/** The kind of phone or browser on which the app runs. Start-up reads the facts before the first page opens. */
@Injectable({ providedIn: 'root' })
export class PlatformService {
  readonly platform = inject(Platform);
  /** In a desktop browser, this is Android. */
  readonly mobilePlatformEnum = this.platform.is('ios') ? MobilePlatform.IOS : MobilePlatform.ANDROID;
  devicePlatform: 'web' | 'mobile' = 'web';
  osVersion?: string;
  deviceUUID?: string;
  /** Whether Android asks the user separately for the precise location. */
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

  /** Which of the toolkit's two styles is used. */
  getMode(): 'ios' | 'md' {
    return this.isIos ? 'ios' : 'md';
  }
}
