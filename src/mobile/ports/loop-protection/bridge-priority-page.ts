/*
 * Lets the user choose the base bridge priority of the site's spanning tree and shows the devices
 * grouped by their bridge priority. The value on display is the unsaved choice if there is one,
 * otherwise the one from the settings that are read periodically. A choice is written in the
 * background and dropped when its request has ended, so that the read settings count again. The
 * menu action takes a separate way: it asks for a new computation of the device priorities and
 * changes no state here.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, finalize, timer } from 'rxjs';
import { BridgePriority } from '@common/devices/bridge-priority';
import { type Device } from '@common/devices/device';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { SpanningTreeDataSource } from '@common/devices/spanning-tree-data-source';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { sitePath } from '@common/session/site-path';
import { cloneOf } from '@common/vocabulary/clone-of';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SITE_ID } from '@mobile/site-services/site-id';

enum BridgePriorityAction {
  /**
   * The id is 0 and therefore falsy, so it has to be compared with === and not tested for truth.
   */
  RECALCULATE_BRIDGE_PRIORITY = 0,
}

/** Sets the base priority for the spanning tree. The cloud calculates the priority of each switch from it. */
@Component({
  selector: 'app-bridge-priority',
  imports: [SharedModule],
  templateUrl: './bridge-priority-page.html',
})
export class BridgePriorityPage {
  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  private readonly inventoryService = inject(InventoryService);
  private readonly popupService = inject(PopupService);
  private readonly siteId = inject(SITE_ID);
  private readonly spanningTreeDataSource = inject(SpanningTreeDataSource);
  private readonly translateService = inject(TranslateService);
  protected readonly loopProtectionPath = `${sitePath(this.siteId)}/inventory/loop-protection`;

  private readonly spanningTree = whileShown(this.spanningTreeDataSource.getPeriodicallyNonNull());
  /** The user's choice until it is saved. */
  private readonly chosenPriority = signal<BridgePriority | undefined>(undefined);
  /**
   * Undefined until the first settings arrive, unless the user has made a choice.
   */
  protected readonly basePriority = computed(() => this.chosenPriority() ?? this.spanningTree()?.stpBaseBridgePriority);
  protected readonly bridgePrioritySelectEnumItems = BridgePriority.members;
  protected readonly devicesByBridgePriorityMap = computed(() =>
    this.inventoryService
      .getDeviceContainer()
      .getDevicesByBridgePriorityMap((id) => this.inventoryFormatterService.getMemberStackRoleName(id)),
  );

  /**
   * With || instead of ??, an empty role name also falls back to the name of the device.
   */
  protected getFormattedName({ id, name }: Device): string {
    return this.inventoryFormatterService.getMemberStackRoleName(id) || name;
  }

  /**
   * An id that matches no member by strict equality is ignored, so a number passed as a string
   * would change nothing.
   */
  protected onBasePriorityChange(id: unknown): void {
    const priority = BridgePriority.members.find((member) => member.getId() === id);
    const settings = this.spanningTree();
    // The comparison is by identity. It works if the settings hold one of the objects in
    // BridgePriority.members.
    if (!priority || !settings || priority === settings.stpBaseBridgePriority) {
      return;
    }
    // The settings object is still held by the signal, so the new priority goes into a clone.
    // Otherwise a failed update would leave the unsaved value on display.
    const changed = Object.assign(cloneOf(settings), { stpBaseBridgePriority: priority });
    this.chosenPriority.set(priority);
    // An error is replaced by a timer, so finalize runs only after the delay and subscribe needs
    // no error handler. If the user picks A and then B before the request for A has ended, the
    // finalize of A finds B as the latest choice and keeps it.
    this.spanningTreeDataSource
      .update(changed, { siteId: this.siteId, inBackground: true })
      .pipe(
        // The delay lets the user read the message before the old value shows again.
        catchError(() => timer(AbstractNotificationDisplay.DATA_REFRESH_DELAY)),
        finalize(() => this.chosenPriority.update((latest) => (latest === priority ? undefined : latest))),
      )
      .subscribe();
  }

  protected async onMoreActions(event: Event): Promise<void> {
    const item = await this.popupService.choose(event, [
      {
        id: BridgePriorityAction.RECALCULATE_BRIDGE_PRIORITY,
        label: this.translateService.instant('loop-protection.bridge-priority.recalculate-bridge-priority-action'),
      },
    ]);
    this.onActionSelected(item);
  }

  private onActionSelected(item: MoreMenuItem<BridgePriorityAction> | undefined): void {
    if (item?.id === BridgePriorityAction.RECALCULATE_BRIDGE_PRIORITY) {
      // Without an error handler, RxJS would report a failure as an unhandled error.
      this.spanningTreeDataSource.computeDevicesBridgePriority().subscribe({ error: () => {} });
    }
  }
}
