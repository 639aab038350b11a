/*
 * Asks in a popup whether an update may start now, with one button to cancel and one to install.
 * The opener passes in whether a system start-up update is part of it, which adds a message and a
 * warning in bold, and then compares the id of the answer with `INSTALL_ID`.
 */
import { Component, input } from '@angular/core';
import { type PopupContent } from '@mobile/components/popups/popup-content';
import { SharedModule } from '@mobile/components/shared-module';

/** Asks the user before the devices of the site install new software at once. */
@Component({
  selector: 'app-install-device-confirm',
  imports: [SharedModule],
  template: `
    <app-popups [popoverContent]="popoverContent">
      <p>{{ 'software-update.install-now-confirm-dialog.message' | translate }}</p>
      @if (systemStartUpUpdateAvailable()) {
        <p>{{ 'software-update.install-now-confirm-dialog.system-start-up-update-message' | translate }}</p>
        <p>
          <b>{{ 'software-update.install-now-confirm-dialog.system-start-up-update-warning' | translate }}</b>
        </p>
      }
    </app-popups>
  `,
  styles: `
    b {
      color: var(--text);
    }

    p:last-child {
      margin-bottom: 0;
    }
  `,
})
export class InstallDeviceConfirmComponent {
  /**
   * Serves both as the id of the button and as the value that the opener compares with, so the two
   * stay equal.
   */
  static readonly INSTALL_ID = 'popup-confirm.button-install';

  readonly systemStartUpUpdateAvailable = input(false);

  protected readonly popoverContent: PopupContent = {
    buttonItems: [
      { text: 'popup-confirm.button-cancel' },
      { text: 'popup-confirm.button-install', id: InstallDeviceConfirmComponent.INSTALL_ID },
    ],
  };
}
