/*
 * Lets the user pick new roles for the members of a stack and saves them together, with a menu for
 * adding, replacing and removing switches. The management service holds the picked roles, and an
 * effect fills it from the stack signal as long as nothing is changed. Polling of the inventory
 * pauses when a list of roles is opened and resumes when nothing was changed, when the change is
 * being saved or when the page is left. Saving writes a clone of the stack, waits for the switches
 * to settle and goes back to the stack's page.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { type ViewWillLeave } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { delay, tap } from 'rxjs';
import { DeviceStackManagementService } from '@common/devices/device-stack-management-service';
import { sitePath } from '@common/session/site-path';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { goingBack } from '@mobile/components/going-back';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { coveredWrite } from '@mobile/site-services/covered-write';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { openDeviceStack } from '@mobile/site-services/open-device-stack';
import { SITE_ID } from '@mobile/site-services/site-id';

/**
 * The values serve as ids of the menu items. Their order on screen comes from the array in
 * moreActionItems.
 */
enum DeviceStackManagementAction {
  ADD_DEVICE = 0,
  REPLACE_DEVICE = 1,
  REMOVE = 2,
}

/** How long the switches take to change their roles. */
const SETTLING_MS = 1000;

/** Shows the roles of the switches in a stack, and adds, replaces and removes switches. */
@Component({
  selector: 'app-device-stack-management',
  imports: [SharedModule],
  providers: [DeviceStackManagementService],
  templateUrl: './device-stack-management-page.html',
})
export class DeviceStackManagementPage implements ViewWillLeave {
  private readonly inventoryService = inject(InventoryService);
  private readonly logger = inject(LoggerService);
  private readonly popupService = inject(PopupService);
  private readonly translateService = inject(TranslateService);
  private readonly write = coveredWrite();
  private readonly goBack = goingBack();
  private readonly isShown = isPageShown();
  private readonly sitePath = sitePath(inject(SITE_ID));

  protected readonly management = inject(DeviceStackManagementService);
  private readonly deviceStack = openDeviceStack();
  private readonly deviceStackId: string = inject(ActivatedRoute).snapshot.params.id;
  protected readonly stackPath = inject(InventoryNavigationService).getDeviceStackDetailsPath(this.deviceStackId);

  protected readonly changeDetected = computed(() => this.management.verifyChanges());
  /**
   * True from the tap on save on. It hides the save button and makes applyChanges return early.
   */
  private readonly isInProgress = signal(false);
  protected readonly showSaveButton = computed(() => this.changeDetected() && !this.isInProgress());

  protected readonly moreActionItems = computed((): MoreMenuItem<DeviceStackManagementAction>[] => {
    const stack = this.deviceStack();
    if (!stack) {
      return [];
    }
    // A switch can be added if the stack has room and at least one online switch is available for
    // stacking.
    const isSwitchAvailable =
      this.inventoryService.getDeviceContainer().getSwitchStackingAvailableOnlineDevices().length > 0;
    // Each entry holds whether it is offered, its id, the key of its label and its route.
    // Replacing has a route of its own below the inventory, while the other two lie below the
    // stack.
    const items: [boolean, DeviceStackManagementAction, string, string][] = [
      [
        stack.canAddNewMember() && isSwitchAvailable,
        DeviceStackManagementAction.ADD_DEVICE,
        'device-stack-details.actions.add-device.name',
        `${this.stackPath}/add-stack-device`,
      ],
      [
        stack.canReplaceMember(),
        DeviceStackManagementAction.REPLACE_DEVICE,
        'device-stack-management.actions.replace',
        `${this.sitePath}/inventory/replace-stack-device`,
      ],
      [
        stack.canRemoveAnyMember(),
        DeviceStackManagementAction.REMOVE,
        'device-stack-management.actions.remove-device.name',
        `${this.stackPath}/device-stack-management/device-action/remove`,
      ],
    ];
    // For a stack that can replace a member but neither add nor remove one, just the second entry
    // is left. It is then turned into an item with a translated label.
    return items
      .filter(([isOffered]) => isOffered)
      .map(([, id, label, route]) => ({ id, route, label: this.translateService.instant(label) }));
  });

  constructor() {
    effect(() => {
      const stack = this.deviceStack();
      // A stack that arrives while the user has unsaved roles must not overwrite them. The
      // untracked read keeps a mere change of roles from running the effect, so it runs for new
      // stack values.
      if (stack && !untracked(this.changeDetected)) {
        this.management.initContent(stack);
      }
    });
  }

  /**
   * Covers leaving with unsaved roles, where polling is still paused and would otherwise stay so
   * for other pages.
   */
  ionViewWillLeave(): void {
    this.inventoryService.resumePolling();
  }

  protected onMoreActions(event: Event): void {
    void this.popupService.choose(event, this.moreActionItems());
  }

  /** Pauses polling, so that the list of roles doesn't change while it is open. */
  protected onRoleMemberClick(): void {
    this.inventoryService.pausePolling();
  }

  /** If nothing was changed, polling goes on. Otherwise it stays paused until the change is saved or discarded. */
  protected onRoleMemberPicked(): void {
    if (!this.changeDetected()) {
      this.inventoryService.resumePolling();
    }
  }

  /** Ignores a second tap, which may come after the answer and before the page closes. */
  protected async applyChanges(): Promise<void> {
    if (!this.showSaveButton()) {
      return;
    }
    this.isInProgress.set(true);
    // The roles are set on a clone, so the shown stack keeps its stored roles until the update has
    // an answer. The stack is present here, since the save button needs a detected change.
    const changed = this.deviceStack()!.clone();
    this.management.updateMembersRole(changed);
    // The answer becomes the new starting point of the management service at once, and is then
    // held back for SETTLING_MS, so the write ends 1000 ms later. An error isn't held back,
    // because delay passes errors on immediately.
    const update = this.inventoryService.updateDeviceStack(changed).pipe(
      tap({
        next: (stack) => this.management.initContent(stack),
        error: (error: unknown) => this.logger.error(`Update device stack member roles failed: ${logText(error)}`),
      }),
      delay(SETTLING_MS),
    );
    // Not awaited yet, because polling has to resume while the write is still running.
    const written = this.write(update, 'global-common.loading', 0);
    // From now on, all pages show the new roles. Otherwise, the page of the stack would show the old ones at first.
    this.inventoryService.resumePolling();
    await written;
    // The user may have left during the wait, and going back then would move them away from
    // another page. If the page is still shown, isInProgress stays true, which blocks a second
    // save while it closes.
    if (this.isShown()) {
      await this.goBack(this.stackPath);
    } else {
      // Makes saving possible again in case the user returns to this instance of the page.
      this.isInProgress.set(false);
    }
  }
}
