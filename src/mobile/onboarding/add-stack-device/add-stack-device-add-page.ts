/*
 * Sends the request to add switches to an existing stack as soon as the page is created. The
 * constructor takes the stack's ID from the route and the switches from AddStackDeviceService,
 * which the selection page fills before it opens this one. It builds the text to show meanwhile
 * and leaves the rest to changeStack. The template is shared with the page that creates a stack.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { DeviceStackMemberEntry } from '@common/devices/device-stack-member-entry';
import { sitePath } from '@common/session/site-path';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { changeStack } from '../stack-members/change-stack';
import { AddStackDeviceService } from './add-stack-device-service';

/** Adds the selected switches to the stack, and waits for the result. */
@Component({
  selector: 'app-add-stack-device-add',
  imports: [SharedModule],
  templateUrl: '../stack-members/stack-change-page.html',
})
export class AddStackDeviceAddPage {
  private readonly navController = inject(NavController);
  private readonly deviceListPath = `${sitePath(inject(SITE_ID))}/tabs/inventory/device-list`;
  private readonly detailsPath: string;

  protected readonly pageName = 'add-stack-device-add';
  protected readonly title = 'device-stack-add-device.title';
  protected readonly text: string;

  constructor() {
    const stackId: string = inject(ActivatedRoute).snapshot.params.id;
    const { devices } = inject(AddStackDeviceService);
    this.detailsPath = inject(InventoryNavigationService).getDeviceStackDetailsPath(stackId);
    // Two texts exist, one for a single switch and one for several, and at most two names are
    // filled in. With three switches the plural text still gets only the first two names; with
    // one, deviceName2 is undefined.
    this.text = inject(ReplacePipe).transform(
      inject(TranslateService).instant(
        `device-stack-add-device.${devices.length === 1 ? 'configuring-single-member' : 'configuring-members'}`,
      ) as string,
      { deviceName: devices.at(0)?.name, deviceName2: devices.at(1)?.name },
    );

    changeStack(
      inject(DeviceStackDataSource).addMembers(
        stackId,
        devices.map(({ macAddress }) => new DeviceStackMemberEntry(macAddress)),
      ),
      {
        // Runs after construction, when inject() no longer works, so it relies on fields resolved
        // earlier.
        success: () => void this.navController.navigateForward(this.deviceListPath),
        pageBefore: `${this.detailsPath}/add-stack-device`,
      },
    );
  }
}
