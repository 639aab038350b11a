/*
 * Gives LocalManagementBase the selected device and the request that switches it. The question,
 * the spinner and the way back to the inventory come from the base.
 */
import { Component, inject } from '@angular/core';
import { type Observable } from 'rxjs';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { LocalManagementBase } from './local-management-base';

/** Switches a device to local management. */
@Component({
  selector: 'app-switch-to-local-management',
  imports: [SharedModule],
  templateUrl: './switch-to-local-management-page.html',
})
export class SwitchToLocalManagementPage extends LocalManagementBase {
  private readonly inventoryService = inject(InventoryService);
  /**
   * Read once when the page is created, so a device must be selected by then.
   */
  protected readonly deviceEntity = this.inventoryService.getCurrentDevice()!;

  protected switchToLocallyManaged(): Observable<unknown> {
    return this.inventoryService.inventoryDataSource.switchToLocallyManaged(this.deviceEntity);
  }
}
