/*
 * Builds one sentence from the translated texts before and after the duration, with the translated
 * device status filled into both. Having a text on each side lets a language put the duration
 * where its grammar needs it. The operational state follows after a dash, unless the device has
 * none or isOperationalStateDown() is true.
 */
import { Component, input } from '@angular/core';
import { ReplaceKeyValuePipe } from '@mobile/components/replace-key-value-pipe';
import { type DeviceEntity } from '@common/devices/device-entity';
import { TranslatePipe } from '@ngx-translate/core';

/** The status of a device and how long it has been online or offline: "Online for 2 days - Active". */
@Component({
  selector: 'lib-device-status-duration-text',
  imports: [ReplaceKeyValuePipe, TranslatePipe],
  template: `
    @let device = deviceEntity();
    @let values = { deviceStatus: device.status?.getStr() ?? '' | translate };
    <span class="label device-description-state-container">
      {{ 'devices-list.text-duration.before' | translate | replaceKeyValue: values }}
      <span class="value-status-readonly">{{ device.duration.getFormattedStrEx(true) }}</span>
      {{ 'devices-list.text-duration.after' | translate | replaceKeyValue: values }}
      @if (!device.isOperationalStateDown() && device.operationalState; as state) {
        <span class="label no-wrap">- {{ state.getStr() | translate }}</span>
      }
    </span>
  `,
  styles: '.no-wrap { white-space: nowrap; }',
})
export class DeviceStatusDurationTextComponent {
  /**
   * A device without a status is accepted; an empty key then takes its place.
   */
  readonly deviceEntity = input.required<DeviceEntity>();
}
