import { Component, inject } from '@angular/core';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { LocalManagementBase } from './local-management-base';

/** Switches a whole stack to local management. */
@Component({
  selector: 'app-switch-stack-to-local-management',
  imports: [SharedModule],
  templateUrl: './switch-to-local-management-page.html',
})
export class SwitchStackToLocalManagementPage extends LocalManagementBase {
  private readonly deviceStackDataSource = inject(DeviceStackDataSource);
  protected readonly deviceEntity = inject(InventoryService).getCurrentDeviceStack();

  protected switchToLocallyManaged(): void {
    if (this.deviceEntity) {
      this.deviceStackDataSource.switchToLocallyManaged(this.deviceEntity.id);
    }
  }
}
