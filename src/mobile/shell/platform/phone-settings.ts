import { inject, Injectable } from '@angular/core';
import { PopupService } from '@mobile/components/popups/popup-service';
import { filter, firstValueFrom } from 'rxjs';
import { AppInformation } from './app-information';
import { PlatformService } from './platform-service';

/** Permissions and switches that the user can only change in the phone's settings. */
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

/** Sends the user to the phone's settings. */
@Injectable({ providedIn: 'root' })
export class PhoneSettings {
  private readonly appInformation = inject(AppInformation);
  private readonly platformService = inject(PlatformService);
  private readonly popupService = inject(PopupService);

  /**
   * Explains what is missing, and offers to open the settings. Resolves with true when the user has returned from
   * there.
   */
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

  /** An iPhone can only open the settings of this app. */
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
