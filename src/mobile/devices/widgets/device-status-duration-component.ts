import { Component, input } from '@angular/core';
import { type DeviceEntity } from '@common/devices/device-entity';
import { SharedModule } from '@mobile/components/shared-module';

/** The status of a device and its duration. Empty if the device is active. */
@Component({
  selector: 'app-device-status-duration',
  imports: [SharedModule],
  template: `
    @if (deviceEntity(); as device) {
      @if (!device.isActive()) {
        <div class="row">
          <i [class]="device.statusIcon + ' ' + device.statusColor" aria-hidden="true"></i>
          <lib-device-status-duration-text class="grow" [deviceEntity]="device" />
        </div>
      }
    }
  `,
})
export class DeviceStatusDurationComponent {
  readonly deviceEntity = input<DeviceEntity>();
}
