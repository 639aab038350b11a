import { inject, Injectable } from '@angular/core';
import { PlatformService } from './platform-service';

const plugin = () => import('@capacitor-community/keep-awake');

/** Keeps the screen of the phone on while the user waits and touches nothing. */
@Injectable({ providedIn: 'root' })
export class ScreenWakeService {
  private readonly platformService = inject(PlatformService);

  async keepAwake(): Promise<void> {
    if (this.platformService.isMobileOnDevice) {
      await (await plugin()).KeepAwake.keepAwake();
    }
  }

  async allowSleep(): Promise<void> {
    if (this.platformService.isMobileOnDevice) {
      await (await plugin()).KeepAwake.allowSleep();
    }
  }
}
