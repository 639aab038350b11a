import { Component, inject } from '@angular/core';
import { DeviceEntity } from '@common/devices/device-entity';
import { sitePath } from '@common/session/site-path';
import { SwitchChooserComponent } from '@mobile/components/ports/switch-chooser-component';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { EditedPowerSchedule } from './edited-power-schedule';

/** Chooses the ports that follow the schedule. The changes are saved by the page of the schedule. */
@Component({
  selector: 'app-power-schedule-port-assignment',
  imports: [SharedModule, SwitchChooserComponent],
  templateUrl: './power-schedule-port-assignment-page.html',
})
export class PowerSchedulePortAssignmentPage {
  private readonly inventoryService = inject(InventoryService);
  protected readonly powerSchedulePath = `${sitePath(inject(SITE_ID))}/inventory/power-schedule`;

  protected readonly poeSchedule = inject(EditedPowerSchedule).poeSchedule;
  /** Read once, so that polls don't close the entry that the user has opened. */
  protected readonly devices = this.inventoryService
    .getDeviceContainer()
    .getDeviceList()
    .filter((device) => device.model.hasSwitchingCapability && (device.deviceStackId || device.isPoeSupported))
    .sort(DeviceEntity.byNameComparator);
  protected readonly deviceStackList = this.inventoryService
    .getDeviceStackContainer()
    .deviceStackList.toSorted(DeviceEntity.byNameComparator);
}
