/*
 * Gives LocalManagementBase the selected stack and the request that takes it out of the cloud's
 * management. The base asks the user, calls switchToLocallyManaged and subscribes to the result.
 * Once the request has succeeded, the members are hidden from the inventory as well.
 */
import { Component, inject } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { LocalManagementBase } from './local-management-base';

/** Switches a whole stack to local management. */
@Component({
  selector: 'app-switch-stack-to-local-management',
  imports: [SharedModule],
  templateUrl: './switch-to-local-management-page.html',
})
export class SwitchStackToLocalManagementPage extends LocalManagementBase {
  private readonly deviceStackDataSource = inject(DeviceStackDataSource);
  private readonly inventoryService = inject(InventoryService);
  private readonly siteId = inject(SITE_ID);
  /**
   * Read once when the page is created, so a stack must be selected by then.
   */
  protected readonly deviceEntity = this.inventoryService.getCurrentDeviceStack()!;

  protected switchToLocallyManaged(): Observable<unknown> {
    // The members are taken from the stack before the request starts. If it fails, tap doesn't run
    // and they stay listed.
    const { id, memberList } = this.deviceEntity;
    const { openChanges } = this.inventoryService.inventoryDataSource;
    return this.deviceStackDataSource.switchToLocallyManaged(id).pipe(
      // Otherwise, the members would be listed as single devices until the cloud has removed them, too.
      tap(() => memberList.forEach(({ deviceId }) => openChanges.showDeleted(this.siteId, deviceId))),
    );
  }
}
