/*
 * Offers the replaceable members of the current stack as radio items and starts the search for the
 * chosen one. Each time the page is entered, the list is rebuilt and the choice checked against
 * it. The name shown and the search both follow `oldDeviceId`.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { type ViewWillEnter } from '@ionic/angular';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { goingBack } from '@mobile/components/going-back';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';
import { replacementSearch } from './replacement-search';

/** First page to replace a member of the selected stack. Only offline members can be replaced. */
@Component({
  selector: 'app-replace-device-stack',
  imports: [SharedModule],
  templateUrl: './replace-device-page.html',
})
export class ReplaceDeviceStackPage implements ViewWillEnter {
  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  private readonly inventoryService = inject(InventoryService);
  protected readonly stepBaseService = inject(ReplaceDeviceStepService);
  private readonly goBack = goingBack();

  protected readonly pageName = 'replace-device-stack';
  protected readonly text = 'replace-stack-device.text';
  /**
   * Fixed, unlike on the page for a single device, but still a signal because both pages share one
   * template.
   */
  protected readonly icon = signal('kob-replace-switch').asReadonly();
  protected readonly members = signal<RadioItem<string>[]>([]);
  protected readonly oldDeviceId = signal<string | undefined>(undefined);
  /**
   * Undefined as long as nothing is chosen or the list is empty.
   */
  protected readonly oldDeviceName = computed(
    () => this.members().find(({ value }) => value === this.oldDeviceId())?.label,
  );

  /**
   * Passes the signal itself, so that the search uses the member chosen at the time of the click.
   */
  protected readonly search = replacementSearch(this.oldDeviceId, () =>
    this.goBack(this.stepBaseService.deviceListPath),
  );

  /**
   * Updates the list only when the page is opened, so that it doesn't change while the user chooses. The user's choice
   * stays when they come back.
   */
  ionViewWillEnter(): void {
    // Without a current stack the list is simply empty.
    const members = this.inventoryService.getCurrentDeviceStack()?.getReplacementAvailableMembers() ?? [];
    this.members.set(
      members.map(({ deviceId }) => ({
        id: deviceId,
        value: deviceId,
        label: this.inventoryFormatterService.getMemberRoleName(deviceId),
      })),
    );
    // Keeps a choice that is still on offer and otherwise takes the first member. With A and B
    // listed and B chosen, B stays; if only A is left, A is chosen; if none is left, the choice
    // becomes undefined.
    if (!members.some(({ deviceId }) => deviceId === this.oldDeviceId())) {
      this.oldDeviceId.set(members.at(0)?.deviceId);
    }
  }
}
