/*
 * Shows what identifies a device, from its picture to its firmware version, with the status line
 * below. The template reads it all from the single device input. The stack role needs both a stack
 * id and a role, and because && yields its last operand, the alias "role" holds the role and not
 * the id.
 */
import { Component, input } from '@angular/core';
import { type Device } from '@common/devices/device';
import { SharedModule } from '@mobile/components/shared-module';
import { DeviceStatusDurationComponent } from './device-status-duration-component';

/** Model, serial number and addresses of a device, beside its picture. */
@Component({
  selector: 'app-device-description',
  imports: [DeviceStatusDurationComponent, SharedModule],
  template: `
    <div class="row">
      <div class="picture">
        <img alt="" [src]="device().getImageBig()" />
        @if (device().deviceStackId && device().deviceStackRole; as role) {
          <b>{{ role.getStr() | translate }}</b>
        }
      </div>
      <div class="grow">
        @if (device().hasGatewayRole()) {
          <p>{{ device().getRoleStr() | translate }}</p>
        }
        <p><app-font-resize-text [text]="device().macAddress.getFormattedStr()" /></p>
        <p>{{ device().serialNumber }}</p>
        <b>{{ device().model.getStr() | translate }}</b>
        <p>{{ device().sku }}</p>
        @if (device().firmwareVersion; as version) {
          <p>{{ 'device-details.text-version' | translate | replace: { version: version.getFormattedStr() } }}</p>
        }
      </div>
    </div>
    <app-device-status-duration [deviceEntity]="device()" />
  `,
  styleUrl: './device-description-component.scss',
})
export class DeviceDescriptionComponent {
  /**
   * Required, so the template can use it without a check for undefined; Angular throws an error if
   * it is read before the parent has set it.
   */
  readonly device = input.required<Device>();
}
