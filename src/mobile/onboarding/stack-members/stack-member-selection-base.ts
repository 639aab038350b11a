import { computed, Directive, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type Device } from '@common/devices/device';
import { DeviceStack } from '@common/devices/device-stack';
import { type PlaceholderValues } from '@common/vocabulary/replace-pipe';
import { PopupService } from '@mobile/components/popups/popup-service';
import { InventoryService } from '@mobile/site-services/inventory-service';

const TRUNK_WARNING = 'device-stack-add-device.popup-warning-max-number-trunks-exceeded';

/** Base of the pages that select switches for a new or an existing stack. */
@Directive()
export abstract class StackMemberSelectionBase {
  private readonly inventoryService = inject(InventoryService);
  protected readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);

  protected abstract readonly pageName: string;
  /** The group of the page's texts. */
  protected abstract readonly textKey: string;
  /** The values for the placeholders of the introduction. */
  protected abstract readonly names: PlaceholderValues;
  /** The path of the page from which the flow was started. */
  protected abstract readonly detailsPath: string;
  /** The common path of the pages of the flow. */
  protected abstract readonly flowPath: string;
  /** The number of members and link aggregations before any switch is selected. */
  protected abstract readonly memberCount: number;
  protected abstract readonly lagCount: number;

  protected readonly currentDevice = this.inventoryService.getCurrentDevice();
  /** Read once when the page opens, so that the list doesn't change while the user selects. */
  protected readonly devices = this.inventoryService
    .getDeviceContainer()
    .getSwitchStackingAvailableOnlineDevices()
    .filter(({ id }) => id !== this.currentDevice?.id);
  /** In the order in which they were selected. If there is only one switch, it is selected from the start. */
  protected readonly selectedDevices = signal<Device[]>(this.devices.length === 1 ? this.devices : []);
  protected readonly maxMemberReached = computed(
    () => this.memberCount + this.selectedDevices().length >= DeviceStack.MEMBERS_COUNT_MAX,
  );

  /** Opens the next page with the selected switches. */
  protected abstract addDevice(): void;

  protected abstract getAddButtonTitle(): string;

  protected onDeviceSelect(device: Device, isSelected: boolean): void {
    const others = this.selectedDevices().filter(({ id }) => id !== device.id);
    this.selectedDevices.set(isSelected ? [...others, device] : others);
  }

  protected isCheckboxDisabled(device: Device): boolean {
    return this.maxMemberReached() && !this.selectedDevices().includes(device);
  }

  protected async onAddDevice(): Promise<void> {
    if (!this.isMaxLagsNumberExceeded()) {
      this.addDevice();
      return;
    }
    const form = this.getPluralForm(this.selectedDevices());
    await this.popupService.ask({
      title: `${TRUNK_WARNING}.title.${form}`,
      message: `${TRUNK_WARNING}.message.${form}`,
      buttonItems: [
        { text: 'popup-confirm.button-cancel' },
        { text: 'popup-confirm.button-ok', handler: () => this.addDevice() },
      ],
    });
  }

  /** The end of the keys of texts that differ for one and several switches. */
  protected getPluralForm({ length }: readonly Device[]): string {
    return length === 1 ? '=1' : 'other';
  }

  protected onHelp(): void {
    this.open('add-stack-device-help-finding-device');
  }

  protected open(page: string): void {
    void this.navController.navigateForward(`${this.flowPath}/${page}`);
  }

  private isMaxLagsNumberExceeded(): boolean {
    const counts = this.selectedDevices().map((device) => device.getAssignedLagsCount());
    return counts.reduce((sum, count) => sum + count, this.lagCount) > DeviceStack.LAGS_COUNT_MAX;
  }
}
