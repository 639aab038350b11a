/// <reference types="cordova-plugin-inappbrowser" />
import { inject, Injectable } from '@angular/core';
import { PlatformService } from './platform-service';

/**
 * Only the type is declared here; the global object is used on a phone alone.
 */
declare const cordova: Cordova;

/** Opens addresses outside the app. */
@Injectable({ providedIn: 'root' })
export class SystemBrowser {
  private readonly platformService = inject(PlatformService);

  open(url: string): void {
    if (this.platformService.isMobileOnDevice) {
      // `_system` hands the address to the phone's own browser instead of a view inside the app.
      cordova.InAppBrowser.open(url, '_system', 'location=yes');
    } else {
      window.open(url, '_blank', 'noopener');
    }
  }
}
