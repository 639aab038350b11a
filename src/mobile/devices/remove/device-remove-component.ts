import { Component, input } from '@angular/core';
import { type Device } from '@common/devices/device';
import { type PopupContent } from '@mobile/components/popups/popup-content';
import { SharedModule } from '@mobile/components/shared-module';

/**
 * Asks the user before a device is removed, and explains the consequences for it and for the devices connected to it.
 */
@Component({
  selector: 'app-device-remove',
  imports: [SharedModule],
  template: `
    <app-popups [popoverContent]="popoverContent">
      <p class="question">{{ texts + '.details' | translate | replace: { deviceName: device().name } }}</p>
      <p>{{ texts + '.details-factory-reset-warning' | translate }}</p>
      @if (device().capabilities.switching) {
        <p>{{ texts + '.details-switch-additional-warning' | translate }}</p>
      }
    </app-popups>
  `,
  styles: `
    .question {
      color: var(--text);
      font-weight: 600;
    }

    p:last-child {
      margin-bottom: 0;
    }
  `,
})
export class DeviceRemoveComponent {
  /** The id of the button that confirms. */
  static readonly REMOVE_ID = 'device-details.actions.remove.button-label';

  readonly device = input.required<Device>();

  protected readonly texts = 'device-details.actions.remove.popup';
  protected readonly popoverContent: PopupContent = {
    descriptionMaxHeight: 400,
    buttonItems: [
      { id: 'popup-confirm.button-cancel', text: 'popup-confirm.button-cancel' },
      { id: DeviceRemoveComponent.REMOVE_ID, text: 'device-details.actions.remove.button-label', cssClass: 'danger' },
    ],
  };
}
