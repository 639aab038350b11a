/*
 * Switches jumbo frames on or off for the device or stack whose page is open. The signal behind
 * the switch starts from the record taken on opening, and a change is pending while the two
 * differ. Applying it writes an altered clone and then leads back to the details page; after a
 * failure the page stays open with the user's choice.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { type Observable } from 'rxjs';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { goingBack } from '@mobile/components/going-back';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';

/** Allows large frames on a switch or stack. It restarts after the change. */
@Component({
  selector: 'app-jumbo-frame',
  imports: [SharedModule],
  templateUrl: './jumbo-frame-page.html',
})
export class JumboFramePage {
  private readonly goBack = goingBack();
  private readonly inventoryService = inject(InventoryService);
  private readonly isShown = isPageShown();
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();

  /** The record from the time when the page was opened, so that polls don't change the switch. */
  protected readonly deviceEntity = this.inventoryService.getCurrentDeviceEntitySummary()!;
  protected readonly entityPath = inject(InventoryNavigationService).getDeviceEntityDetailsPathFromDeviceEntity(
    this.deviceEntity,
  );
  protected readonly textWarning = this.deviceEntity.isStack()
    ? 'device-details.single-change-stack-reboot-warning'
    : 'device-details.single-change-reboot-warning';

  /**
   * A missing value becomes false; otherwise undefined would differ from false and count as an
   * unsaved change.
   */
  private readonly jumboFrameEnabledOriginal = !!this.deviceEntity.isJumboFrameEnabled;
  protected readonly isJumboFrameEnabled = signal(this.jumboFrameEnabledOriginal);
  protected readonly unsavedChangesPresent = computed(
    () => this.isAdministrator && this.isJumboFrameEnabled() !== this.jumboFrameEnabledOriginal,
  );

  protected applyChanges(): void {
    const change = { isJumboFrameEnabled: this.isJumboFrameEnabled() };
    // The change goes into a clone, so deviceEntity keeps the old setting if the write fails.
    const write: Observable<unknown> = this.deviceEntity.isStack()
      ? this.inventoryService.updateDeviceStack(Object.assign(this.deviceEntity.clone(), change))
      : this.inventoryService.updateDevice(Object.assign(this.deviceEntity.clone(), change));
    // The write isn't tied to the life of the page, so leaving doesn't cancel it; the check of
    // isShown then keeps a late answer from navigating. The empty error handler stops RxJS from
    // reporting a failed write as unhandled.
    write.subscribe({ next: () => this.isShown() && void this.goBack(this.entityPath), error: () => {} });
  }
}
