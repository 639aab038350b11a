import { Component, computed, inject, input, output } from '@angular/core';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { SharedModule } from '@mobile/components/shared-module';

/** Shows how a device or stack is connected to its uplink, and which device that is. */
@Component({
  selector: 'app-device-uplink',
  imports: [SharedModule],
  template: `
    <lib-device-topology [deviceEntity]="deviceEntity()">
      <div uplink-device-info>
        @if (!deviceEntity().hasGatewayRole()) {
          @if (deviceEntity().uplinkDeviceId; as uplinkDeviceId) {
            <button
              id="device-details-go-to-uplink-device-details-button"
              type="button"
              class="link-text in-line"
              translate="no"
              (click)="openDevice.emit(uplinkDeviceId)"
            >
              {{ getFormattedUplinkDeviceName() }}
            </button>
          } @else {
            <p>{{ address() }}</p>
          }
        }
      </div>
    </lib-device-topology>
  `,
  styles: `
    :host {
      display: block;
    }

    [uplink-device-info]:not(:empty) {
      padding: 0 14px 1.4rem;
      text-align: center;
    }
  `,
})
export class DeviceUplinkComponent {
  readonly deviceEntity = input.required<Device | DeviceStack>();
  /** Emits the id of the uplink device. */
  readonly openDevice = output<string>();

  private readonly inventoryFormatterService = inject(InventoryFormatterService);

  /** The address of the uplink device, for devices that don't belong to the site and so have no name. */
  protected readonly address = computed(() => {
    const { uplinkDeviceIpAddress, uplinkDeviceMacAddress } = this.deviceEntity();
    return (uplinkDeviceIpAddress ?? uplinkDeviceMacAddress)?.toString();
  });

  protected getFormattedUplinkDeviceName(): string {
    const { uplinkDeviceId, uplinkDeviceName } = this.deviceEntity();
    return this.inventoryFormatterService.getMemberStackRoleName(uplinkDeviceId) || (uplinkDeviceName ?? '');
  }
}
