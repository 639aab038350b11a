/*
 * Fills a popup with one paragraph for each switch: its role in the stack, serial number and short
 * model text. The frame with title, message and button comes from the fixed popoverContent.
 */
import { Component, input } from '@angular/core';
import { type DiscoveredDevice } from '@common/onboarding/discovered-device';
import { type PopupContent } from '@mobile/components/popups/popup-content';
import { SharedModule } from '@mobile/components/shared-module';

/** Shows the switches of a found stack. */
@Component({
  selector: 'app-device-stack-members',
  imports: [SharedModule],
  template: `
    <app-popups [popoverContent]="popoverContent">
      @for (device of detectedDeviceStackMembers(); track device.serialNumber) {
        <p>
          <b>{{ device.deviceStackRole?.getStr() ?? '' | translate }}</b>
          <br />
          {{ device.serialNumber }}
          <br />
          ({{ device.model.getStrShort() | translate }})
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
export class DeviceStackMembersComponent {
  /**
   * Required, so reading it before it is set throws. A member without a role gets an empty first
   * line, and its serial number and model are still shown.
   */
  readonly detectedDeviceStackMembers = input.required<readonly DiscoveredDevice[]>();

  protected readonly popoverContent: PopupContent = {
    title: 'device-stack.popup-confirm.title',
    message: 'device-stack.popup-confirm.message',
    buttonItems: [{ id: 'device-stacking-members-button-ok', text: 'popup-confirm.button-ok' }],
  };
}
