import { Component, computed, inject, linkedSignal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { DeviceStackRole } from '@common/devices/device-stack-role';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { goingBack } from '@mobile/components/going-back';
import { switchMap } from 'rxjs';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { openDeviceStack } from '@mobile/site-services/open-device-stack';
import { RemoveBase } from './remove-base';

const TEXTS = 'device-stack-management.actions.remove-device';

/** Removes a switch from a stack. The conductor and its backup can't be removed. */
@Component({
  selector: 'app-remove',
  imports: [SharedModule],
  templateUrl: './remove-page.html',
})
export class RemoveStackMemberPage extends RemoveBase {
  private readonly deviceStackDataSource = inject(DeviceStackDataSource);
  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  private readonly inventoryService = inject(InventoryService);
  private readonly goBack = goingBack();

  protected readonly pageName = 'remove';
  protected readonly title = `${TEXTS}.title`;
  protected readonly text = `${TEXTS}.description`;
  protected readonly buttonText = `${TEXTS}.button-label`;
  private readonly deviceStack = openDeviceStack();
  protected readonly pathBefore = `${inject(InventoryNavigationService).getDeviceStackDetailsPath(
    inject(ActivatedRoute).snapshot.params.id,
  )}/device-stack-management`;

  protected override readonly radioItems = computed(() =>
    (this.deviceStack()?.memberList ?? [])
      .filter(({ role }) => role !== DeviceStackRole.CONDUCTOR && role !== DeviceStackRole.BACKUP)
      .map(({ deviceId, device }) => ({
        id: deviceId,
        value: deviceId,
        label: this.inventoryFormatterService.getMemberRoleName(deviceId) || device.name,
      })),
  );
  /** The first one, until the user chooses another. */
  protected override readonly selectedDeviceId = linkedSignal<{ id: string }[], string>({
    source: this.radioItems,
    computation: (items, previous) => (items.find(({ id }) => id === previous?.value) ?? items.at(0))?.id ?? '',
  });
  private readonly selectedLabel = computed(
    () => this.radioItems().find(({ id }) => id === this.selectedDeviceId())?.label ?? '',
  );
  protected override readonly isKnown = computed(() => !!this.selectedDeviceId());
  protected override readonly header = computed(() => ({
    title: this.fill(`${TEXTS}.header`, { deviceName: this.selectedLabel() }),
    iconClass: 'kob-remove-device-stack',
  }));

  protected async onActionClick(): Promise<void> {
    const stack = this.deviceStack()!;
    const deviceId = this.selectedDeviceId();
    const isGone = () => !this.deviceStack()?.findMember(deviceId);
    const deletion = this.deviceStackDataSource
      .deleteMember(stack.id, deviceId)
      .pipe(switchMap(() => this.inventoryService.readUntil(isGone)));
    const remove = () =>
      void this.remove(deletion, {
        duration: 5000,
        failureText: 'Delete stack member failed',
        leave: () => {
          if (this.inventoryService.getCurrentDevice()?.id === deviceId) {
            // The menu of the stack needs a selected member, so the conductor is selected instead of the removed one.
            this.inventoryService.selectDeviceById(stack.activeConductor.id);
          }
          return this.goBack(this.pathBefore);
        },
      });
    await this.confirm(`${TEXTS}.popup.details`, { deviceName: this.selectedLabel() }, remove, `${TEXTS}.popup.title`);
  }
}
