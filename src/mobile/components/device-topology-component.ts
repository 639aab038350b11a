/*
 * Derives from the device what the template needs to draw its uplink: its role, the kind of
 * connection and the title. All of it is recalculated when another device object is passed.
 */
import { Component, computed, input } from '@angular/core';
import { type DeviceEntity } from '@common/devices/device-entity';
import { TranslatePipe } from '@ngx-translate/core';

/** Shows how a device is connected to its uplink. Content marked with "uplink-device-info" shows below. */
@Component({
  selector: 'lib-device-topology',
  imports: [TranslatePipe],
  templateUrl: './device-topology-component.html',
  styleUrl: './device-topology-component.scss',
})
export class DeviceTopologyComponent {
  readonly deviceEntity = input.required<DeviceEntity>();

  protected readonly isGateway = computed(() => this.deviceEntity().hasGatewayRole());
  protected readonly isOverTheAir = computed(() => this.deviceEntity().isOverTheAirConnectivity());
  /**
   * One port is not enough: a count of 1 gives false, 2 gives true.
   */
  protected readonly hasWiredLan = computed(() => this.deviceEntity().ethernetPortsCount > 1);
  /**
   * A translation key, for a gateway "device-details.device-connectivity.internet".
   */
  protected readonly uplinkTitle = computed(
    () => `device-details.device-connectivity.${this.isGateway() ? 'internet' : 'local-network'}`,
  );
}
