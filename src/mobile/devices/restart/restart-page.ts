/*
 * Restarts what the inventory service reports as current when the page is created. The device, the
 * stack and its online members are read once as plain values; the selection is a signal, and the
 * wording of the texts and the target of the request follow from it. onActionClick asks first, and
 * the second button of its popup runs restart, which reboots either the whole stack or one device.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type Observable } from 'rxjs';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { sitePath } from '@common/session/site-path';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SITE_ID } from '@mobile/site-services/site-id';

const ALL_DEVICES = 'all';

/** Restarts a device, or one or all of the online switches in a stack. */
@Component({
  selector: 'app-restart',
  imports: [SharedModule],
  templateUrl: './restart-page.html',
})
export class RestartPage {
  private readonly deviceStackDataSource = inject(DeviceStackDataSource);
  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  private readonly inventoryService = inject(InventoryService);
  private readonly isShown = isPageShown();
  private readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);
  private readonly inventoryPath = `${sitePath(inject(SITE_ID))}/tabs/inventory`;

  private readonly device = this.inventoryService.getCurrentDevice();
  private readonly deviceStack = this.inventoryService.getCurrentDeviceStack();
  /**
   * Empty both without a stack and for a stack with no member online; canRestart tells the two
   * cases apart.
   */
  private readonly onlineMembersList = this.deviceStack?.getOnlineMembers() ?? [];
  protected readonly detailsPath = this.device
    ? inject(InventoryNavigationService).getDeviceEntityDetailsPathFromDevice(this.device)
    : this.inventoryPath;

  /** Options only if several switches can be restarted. */
  protected readonly typeStackRoleItems = computed((): RadioItem<string>[] =>
    this.onlineMembersList.length > 1
      ? [
          { id: ALL_DEVICES, value: ALL_DEVICES, label: 'device-stack.all-devices' },
          ...this.onlineMembersList.map(({ deviceId, role }) => ({
            id: role?.getId() ?? deviceId,
            value: deviceId,
            label: this.inventoryFormatterService.getMemberRoleName(deviceId),
          })),
        ]
      : [],
  );
  /** `ALL_DEVICES` or the id of a device. */
  protected readonly selectedItem = signal(
    this.onlineMembersList.length > 1 ? ALL_DEVICES : (this.onlineMembersList[0]?.deviceId ?? this.device?.id),
  );
  /**
   * Ends the translation keys used below: one selected switch gives "description-mobile.=1", the
   * whole stack "description-mobile.other".
   */
  private readonly plural = computed(() => (this.selectedItem() === ALL_DEVICES ? 'other' : '=1'));

  /**
   * A stack with one online member shows the name of that member, as only that switch gets
   * restarted. With three online, the name of the stack is shown, even after the user has selected
   * a single one.
   */
  protected readonly deviceName = computed(() => {
    const [member] = this.onlineMembersList;
    return this.onlineMembersList.length === 1
      ? this.inventoryFormatterService.getMemberRoleName(member.deviceId)
      : (this.deviceStack ?? this.device)?.name;
  });
  protected readonly textKey = computed(() => `device-details.actions.restart.description-mobile.${this.plural()}`);
  /** A stack without online members can't be restarted. */
  protected readonly canRestart = !this.deviceStack || this.onlineMembersList.length > 0;

  protected async onActionClick(): Promise<void> {
    await this.popupService.ask({
      message: `device-details.actions.restart.popup.details.${this.plural()}`,
      buttonItems: [
        { text: 'popup-confirm.button-cancel' },
        { text: 'device-details.actions.restart.button-label', handler: () => this.restart() },
      ],
    });
  }

  private restart(): void {
    const id = this.selectedItem()!;
    // The stack can be asserted here because ALL_DEVICES is preset and offered only if a stack has
    // more than one online member.
    const restart: Observable<unknown> =
      id === ALL_DEVICES
        ? this.deviceStackDataSource.rebootStack(this.deviceStack!.id)
        : this.inventoryService.inventoryDataSource.reboot({ id });
    // The answer may arrive after the user has gone to another page, and without the isShown check
    // it would pull them back to the inventory. The empty error handler is needed too, since RxJS
    // reports an error without a handler as unhandled.
    restart.subscribe({
      next: () => this.isShown() && void this.navController.navigateBack(this.inventoryPath),
      // The user has been told.
      error: () => {},
    });
  }
}
