import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { sitePath } from '@common/session/site-path';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { DeviceRemoveComponent } from './device-remove-component';
import { RemoveBase } from './remove-base';

/** Removes a device from the site. */
@Component({
  selector: 'app-remove',
  imports: [SharedModule],
  templateUrl: './remove-page.html',
})
export class RemoveDevicePage extends RemoveBase {
  private readonly inventoryService = inject(InventoryService);
  private readonly navController = inject(NavController);

  protected readonly pageName = 'restart';
  protected readonly title = 'device-details.actions.remove.name';
  protected override readonly shortTitle = 'device-details.actions.remove.name-short';
  protected readonly text = 'device-details.actions.remove.description';
  protected readonly buttonText = 'device-details.actions.remove.button-label';
  protected readonly pathBefore = `${sitePath(inject(SITE_ID))}/tabs/inventory`;
  private readonly device = this.inventoryService.getCurrentDevice()!;

  protected async onActionClick(): Promise<void> {
    const answer = await this.popupService.open(DeviceRemoveComponent, { device: this.device });
    if (answer?.id === DeviceRemoveComponent.REMOVE_ID) {
      await this.remove(this.inventoryService.inventoryDataSource.delete(this.device), {
        duration: 10_000,
        failureText: 'Delete device failed',
        leave: () => this.navController.navigateBack(this.pathBefore),
      });
    }
  }
}
