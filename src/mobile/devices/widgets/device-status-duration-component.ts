import { Component, input } from '@angular/core';
import { type DeviceEntity } from '@common/devices/device-entity';
import { SharedModule } from '@mobile/components/shared-module';

/** What a device is doing, and since when, unless it just works. */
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
