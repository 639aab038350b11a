import { inject, Injectable } from '@angular/core';
import { PopupService } from '@mobile/components/popups/popup-service';
import { filter, firstValueFrom } from 'rxjs';
import { AppInformation } from './app-information';
import { PlatformService } from './platform-service';

/** What the user has refused or turned off, and can change only outside the app. */
export type Obstacle =
  | 'bluetooth-off'
  | 'bluetooth-refused'
  | 'camera-refused'
  | 'location-imprecise'
  | 'location-off'
  | 'location-refused'
  | 'nearby-devices-refused'
  | 'photos-refused';

const OPEN = 'phone-settings.open';

/** The way to the phone's settings for those who need something there. */
@Injectable({ providedIn: 'root' })
export class PhoneSettings {
  private readonly appInformation = inject(AppInformation);
  private readonly platformService = inject(PlatformService);
  private readonly popupService = inject(PopupService);

  /** Tells what is in the way, and whether the user is back from having seen to it. */
  async offer(obstacle: Obstacle): Promise<boolean> {
    const answer = await this.popupService.ask({
      message: `phone-settings.${obstacle}`,
      buttonItems: [{ text: 'popup-confirm.button-cancel' }, { text: OPEN }],
    });
    if (answer?.text !== OPEN) {
      return false;
    }
    if (this.platformService.isMobileOnDevice) {
      const isBack = firstValueFrom(this.appInformation.active$.pipe(filter(Boolean)));
      await this.open(obstacle);
      await isBack;
    }
    return true;
  }

  /** An iPhone opens those of the app only. */
  private async open(obstacle: Obstacle): Promise<void> {
    const { BleClient } = await import('@capacitor-community/bluetooth-le');
    if (this.platformService.isAndroid && obstacle === 'location-off') {
      await BleClient.openLocationSettings();
    } else if (this.platformService.isAndroid && obstacle === 'bluetooth-off') {
      await BleClient.openBluetoothSettings();
    } else {
      await BleClient.openAppSettings();
    }
  }
}
