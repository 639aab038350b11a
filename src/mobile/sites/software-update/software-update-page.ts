/*
 * Adds the user's actions on the page to the shared update logic: confirming an immediate
 * installation and going to the list of devices. What the page displays comes from the base class,
 * which also sends the request once the popup has been answered with the install button.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type Device } from '@common/devices/device';
import { type DeviceEntityUpdateState } from '@common/devices/device-entity-update-state';
import { sitePath } from '@common/session/site-path';
import { ListFilter } from '@common/vocabulary/list-filter';
import { PopupService } from '@mobile/components/popups/popup-service';
import { TimePickerComponent } from '@mobile/components/schedules/time-picker-component';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { DateTimePickerComponent } from './date-time-picker-component';
import { InstallDeviceConfirmComponent } from './install-device-confirm-component';
import { SoftwareUpdateBase } from './software-update-base';

/** Shows new software for the devices of the site, and when it will be installed. */
@Component({
  selector: 'app-software-update',
  imports: [SharedModule, DateTimePickerComponent, TimePickerComponent],
  templateUrl: './software-update-page.html',
  styleUrl: './software-update-page.scss',
})
export class SoftwareUpdatePage extends SoftwareUpdateBase {
  private readonly inventoryService = inject(InventoryService);
  private readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);

  protected readonly administrationPath = `${sitePath(this.siteId)}/administration`;

  protected async onClickInstallNow(): Promise<void> {
    // Before the first answer this is undefined, and the popup then leaves out the texts about the
    // system start-up.
    const { systemStartUpUpdateAvailable } = this.maintenance() ?? {};
    const answer = await this.popupService.open(InstallDeviceConfirmComponent, { systemStartUpUpdateAvailable });
    // The cancel button has no id, so its answer ends here, as does a popup that closes without
    // one.
    if (answer?.id === InstallDeviceConfirmComponent.INSTALL_ID) {
      this.installNow();
    }
  }

  protected onGoToInventory(state?: DeviceEntityUpdateState): void {
    // Without a state, the filter of the list is left as it is.
    if (state) {
      // The filter is handed over through the shared service rather than in the path, so it is set
      // before the navigation starts.
      this.inventoryService.setFiltering(
        new ListFilter<Device>(
          ListFilter.valueEqual<Device, 'updateStateEnum'>('updateStateEnum', state),
          state.getLabel(),
        ),
      );
    }
    void this.navController.navigateForward(`${sitePath(this.siteId)}/inventory/device-list`);
  }
}
