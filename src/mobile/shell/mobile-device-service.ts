/*
 * Collects what the cloud needs to know about this phone and posts it to the REST API. The record
 * is begun as soon as a registration is requested, but the post waits for a subscriber, and each
 * further subscription posts the same record again.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { MobileDevice } from '@common/account/mobile-device';
import { ConfigService } from '@common/session/config-service';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { forkJoin, type Observable, switchMap } from 'rxjs';
import { AppInformation } from './platform/app-information';
import { PlatformService } from './platform/platform-service';

/** Describes this phone to the cloud. */
@Injectable({ providedIn: 'root' })
export class MobileDeviceService {
  private readonly http = inject(HttpClient);
  private readonly configService = inject(ConfigService);
  private readonly platformService = inject(PlatformService);
  private readonly appInformation = inject(AppInformation);

  /**
   * A version that can't be read becomes an empty string, so the phone can still be registered. In
   * a browser the platform stays undefined.
   */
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

  /** Tells the cloud to send push notifications to this phone. */
  register(fcmRegistrationToken: string): Observable<unknown> {
    // forkJoin waits until the address observable completes and takes its last value, so an
    // address that stays open would hold back the post.
    return forkJoin([this.configService.getRestApiUrlObservable(), this.createMobileDevice(fcmRegistrationToken)]).pipe(
      switchMap(([base, device]) =>
        this.http.post(`${base}/api/mobileDevice`, device.prepareData(), { headers: this.configService.httpHeaders }),
      ),
    );
  }
}
