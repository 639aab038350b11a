/*
 * Supplies what is particular to extending an existing stack, while StackMemberSelectionBase and
 * the template shared with stack creation do the selecting. The open stack is read for its name
 * and counts, and addDevice passes the selection on through AddStackDeviceService.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { openDeviceStack } from '@mobile/site-services/open-device-stack';
import { DetectedDeviceItemComponent } from '../add-new-devices/detected-device-item-component';
import { DeviceListComponent } from '../add-new-devices/device-list-component';
import { StackMemberSelectionBase } from '../stack-members/stack-member-selection-base';
import { AddStackDeviceService } from './add-stack-device-service';

/** Lets the user select the switches to add to a stack. */
@Component({
  selector: 'app-add-stack-device-search',
  imports: [DetectedDeviceItemComponent, DeviceListComponent, SharedModule],
  templateUrl: '../stack-members/stack-member-selection-page.html',
  styleUrl: '../stack-members/stack-member-selection-page.scss',
})
export class AddStackDeviceSearchPage extends StackMemberSelectionBase {
  private readonly addStackDeviceService = inject(AddStackDeviceService);
  /**
   * The second call reads the value once, during construction. The name and counts below are taken
   * from it then and don't follow later changes; without a stack the counts are 0.
   */
  private readonly deviceStack = openDeviceStack()();

  protected readonly pageName = 'add-stack-device-search';
  protected readonly textKey = 'device-stack-add-device';
  protected readonly names = { stackName: this.deviceStack?.name };
  protected readonly detailsPath = inject(InventoryNavigationService).getDeviceStackDetailsPath(
    inject(ActivatedRoute).snapshot.params.id,
  );
  protected readonly flowPath = `${this.detailsPath}/add-stack-device`;
  protected readonly memberCount = this.deviceStack?.memberList.length ?? 0;
  protected readonly lagCount = this.deviceStack?.getAssignedLagsCount() ?? 0;

  protected getAddButtonTitle(): string {
    return 'device-stack-add-device.button-add-device';
  }

  protected addDevice(): void {
    // Must be set before navigating, because the next page reads the service in its constructor
    // and sends the request from there.
    this.addStackDeviceService.devices = this.selectedDevices();
    this.open('add-stack-device-add');
  }
}
