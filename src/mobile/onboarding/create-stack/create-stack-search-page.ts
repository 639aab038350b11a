/*
 * Adapts the shared member selection to a stack that doesn't exist yet. Names, paths and counts
 * come from the current device, which the base class has already set when these fields are
 * initialized. The selection then goes to CreateStackService, and its size decides which page
 * follows.
 */
import { Component, inject } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { DetectedDeviceItemComponent } from '../add-new-devices/detected-device-item-component';
import { DeviceListComponent } from '../add-new-devices/device-list-component';
import { StackMemberSelectionBase } from '../stack-members/stack-member-selection-base';
import { CreateStackService } from './create-stack-service';

/** Lets the user select the switches that form a stack with the switch whose page was open. */
@Component({
  selector: 'app-create-stack-search',
  imports: [DetectedDeviceItemComponent, DeviceListComponent, SharedModule],
  templateUrl: '../stack-members/stack-member-selection-page.html',
  styleUrl: '../stack-members/stack-member-selection-page.scss',
})
export class CreateStackSearchPage extends StackMemberSelectionBase {
  private readonly createStackService = inject(CreateStackService);

  protected readonly pageName = 'create-stack-search';
  protected readonly textKey = 'device-stack-create';
  protected readonly names = { serialNumber: this.currentDevice?.serialNumber };
  protected readonly detailsPath = inject(InventoryNavigationService).getDeviceDetailsPath(
    this.currentDevice?.id ?? '',
  );
  protected readonly flowPath = `${this.detailsPath}/create-stack`;
  /**
   * The current switch already counts as a member, although it isn't part of the selection.
   */
  protected readonly memberCount = 1;
  protected readonly lagCount = this.currentDevice?.getAssignedLagsCount() ?? 0;

  protected getAddButtonTitle(): string {
    return `device-stack-create.button-add-device.${this.getPluralForm(this.selectedDevices())}`;
  }

  protected addDevice(): void {
    const devices = this.selectedDevices();
    // The setter also rebuilds the role entries, so a backup chosen on an earlier pass is
    // forgotten.
    this.createStackService.devices = devices;
    // With two or more selected switches the user must say which is the backup. With one there is
    // nothing to choose, and it is sent without a role.
    this.open(devices.length > 1 ? 'create-stack-select-role' : 'create-stack-add');
  }
}
