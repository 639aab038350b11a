/*
 * Switches the phone's keep-awake function on and off, and does nothing in a browser.
 */
import { inject, Injectable } from '@angular/core';
import { PlatformService } from './platform-service';

/**
 * Loads the plug-in at the first use on a phone; later calls get the same module again.
 */
const plugin = () => import('@capacitor-community/keep-awake');

/** Keeps the screen on while the user is waiting for something. */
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
