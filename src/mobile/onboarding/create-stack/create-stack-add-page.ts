/*
 * Sends the request to create a stack while the page is being constructed, and moves on when the
 * answer arrives. The switch whose page was open comes first, followed by the entries that
 * CreateStackService holds for the selected ones. On success the new stack goes into that service
 * for the next page to read.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { DeviceStackMemberEntry } from '@common/devices/device-stack-member-entry';
import { DeviceStackRole } from '@common/devices/device-stack-role';
import { LoggerService } from '@common/vocabulary/logger-service';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { changeStack } from '../stack-members/change-stack';
import { CreateStackService } from './create-stack-service';

/** Creates the stack, and waits for the result. */
@Component({
  selector: 'app-create-stack-add',
  imports: [SharedModule],
  templateUrl: '../stack-members/stack-change-page.html',
})
export class CreateStackAddPage {
  private readonly createStackService = inject(CreateStackService);
  private readonly logger = inject(LoggerService);
  private readonly navController = inject(NavController);
  /**
   * The page can't work without a current device: the path, the text and the first entry are all
   * derived from it.
   */
  private readonly currentDevice = inject(InventoryService).getCurrentDevice()!;
  private readonly flowPath = `${inject(InventoryNavigationService).getDeviceDetailsPath(this.currentDevice.id)}/create-stack`;

  protected readonly pageName = 'create-stack-add';
  protected readonly title = 'device-stack-create.title';
  protected readonly text = inject(ReplacePipe).transform(
    inject(TranslateService).instant('device-stack-create.configuring-stack') as string,
    { serialNumber: this.currentDevice.serialNumber },
  );

  constructor() {
    const { macAddress } = this.currentDevice;
    // The service knows only the additional switches, so the conductor is put in front here. With
    // current switch A, selected B and C, and C chosen as backup, the entries are A as CONDUCTOR,
    // B without a role and C as BACKUP.
    const entries = [
      new DeviceStackMemberEntry(macAddress, DeviceStackRole.CONDUCTOR),
      ...this.createStackService.getDeviceRoles(),
    ];
    changeStack(inject(DeviceStackDataSource).createStack(entries), {
      success: (stack) => {
        this.logger.info(`Stack ${stack.id} was created`);
        // Stored before navigating, because the next page reads it once, when it is constructed.
        // With replaceUrl that page takes this one's place in the browser history, so going back
        // there doesn't lead to a page that creates a stack on construction.
        this.createStackService.deviceStack = stack;
        void this.navController.navigateForward(`${this.flowPath}/create-stack-added`, { replaceUrl: true });
      },
      failure: () => {
        const members = entries.map((entry) => entry.macAddress?.getValue()).join(',');
        this.logger.error(`Unable to create stack with the following\n${' '.repeat(24)}members: ${members}`);
      },
      pageBefore: this.flowPath,
    });
  }
}
