import { inject, Injectable } from '@angular/core';
import { MobileDevice } from '@common/account/mobile-device';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { AppInformation } from './platform/app-information';
import { PlatformService } from './platform/platform-service';

/** Describes this phone to the cloud. */
@Injectable({ providedIn: 'root' })
export class MobileDeviceService {
  private readonly platformService = inject(PlatformService);
  private readonly appInformation = inject(AppInformation);

  async createMobileDevice(fcmRegistrationToken?: string): Promise<MobileDevice> {
    const { isMobileOnDevice, deviceUUID, osVersion, mobilePlatformEnum } = this.platformService;
    return new MobileDevice({
      deviceUuid: deviceUUID,
      fcmRegistrationToken,
      devicePlatform: isMobileOnDevice ? mobilePlatformEnum : undefined,
      devicePlatformVersion: osVersion,
      appVersion: await this.appInformation.getVersion().catch(() => ''),
      locale: LocaleHelper.getLocaleName(),
    });
  }
}
