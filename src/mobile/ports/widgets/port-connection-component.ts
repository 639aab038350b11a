import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { type TrunkPort } from '@common/ports/trunk-port';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { LinkedWarningComponent } from './linked-warning-component';

/** Shows what is connected to a port or link aggregation: another device of the site, the uplink, or both. */
@Component({
  selector: 'app-port-connection',
  imports: [LinkedWarningComponent, SharedModule],
  template: `
    @if (port().isDirectlyConnectedToDevice) {
      <app-linked-warning
        [textKey]="textKey() + '.' + connection()"
        [link]="deviceName()"
        [linkId]="connection() + '-btn'"
        (linkClick)="gotoDeviceDetails()"
      />
    } @else if (port().isUplink) {
      <app-warning-row
        padding=""
        [iconType]="mayRestart() ? 'alert' : 'info'"
        [text]="textKey() + (mayRestart() ? '.uplink-port-warning-reboot' : '.uplink-port-warning')"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class PortConnectionComponent {
  readonly port = input.required<EthernetPort | TrunkPort>();
  /** The group of the page's texts. */
  readonly textKey = input.required<string>();
  /** Whether the device restarts when the settings of the uplink are changed. */
  readonly mayRestart = input(false, { transform: booleanAttribute });

  /** Called before another page opens. It can ask the user and refuse. */
  readonly isAllowedToLeave = input.required<() => Promise<boolean>>();

  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  private readonly inventoryNavigationService = inject(InventoryNavigationService);
  private readonly inventoryService = inject(InventoryService);
  private readonly navController = inject(NavController);

  protected readonly connection = computed(() =>
    this.port().isUplink ? 'uplink-port-and-device-connected-warning' : 'device-connected-warning',
  );

  /** For a device in the same stack, the name of the stack is left out. */
  protected readonly deviceName = computed(() => {
    const stack = this.inventoryService.getCurrentDeviceStack();
    const isInSameStack = !!stack?.findMember(this.port().directlyConnectedDeviceId ?? undefined);
    return this.inventoryFormatterService.getFormattedNameInPort(this.port(), !isInSameStack);
  });

  protected async gotoDeviceDetails(): Promise<void> {
    const device = this.inventoryService.findDeviceById(this.port().directlyConnectedDeviceId);
    if (!device) {
      return;
    }
    const isBelow =
      !!device.deviceStackId && device.deviceStackId === this.inventoryService.getCurrentDeviceStack()?.id;
    if (!isBelow || (await this.isAllowedToLeave()())) {
      await this.navController.navigateForward(
        this.inventoryNavigationService.getDeviceEntityDetailsPathFromDevice(device),
        { state: { showPortsForDeviceId: device.id } },
      );
    }
  }
}
