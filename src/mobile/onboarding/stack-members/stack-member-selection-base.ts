import { computed, Directive, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type Device } from '@common/devices/device';
import { DeviceStack } from '@common/devices/device-stack';
import { type PlaceholderValues } from '@common/vocabulary/replace-pipe';
import { PopupService } from '@mobile/components/popups/popup-service';
import { InventoryService } from '@mobile/site-services/inventory-service';

const TRUNK_WARNING = 'device-stack-add-device.popup-warning-max-number-trunks-exceeded';

/** Base of the pages that choose the switches of a new stack and those that join one. */
@Directive()
export abstract class StackMemberSelectionBase {
  private readonly inventoryService = inject(InventoryService);
  protected readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);

  protected abstract readonly pageName: string;
  /** The group of the page's texts. */
  protected abstract readonly textKey: string;
  /** What the introduction names. */
  protected abstract readonly names: PlaceholderValues;
  /** The page that the flow begins from. */
  protected abstract readonly detailsPath: string;
  /** The address that the pages of the flow lie below. */
  protected abstract readonly flowPath: string;
  /** What the stack has before anybody is chosen. */
  protected abstract readonly memberCount: number;
  protected abstract readonly lagCount: number;

  protected readonly currentDevice = this.inventoryService.getCurrentDevice();
  /** Those of the moment when the page opens: what is polled later moves nothing under the user's finger. */
  protected readonly devices = this.inventoryService
    .getDeviceContainer()
    .getSwitchStackingAvailableOnlineDevices()
    .filter(({ id }) => id !== this.currentDevice?.id);
  /** In the order of the user's taps. A single switch needs none. */
  protected readonly selectedDevices = signal<Device[]>(this.devices.length === 1 ? this.devices : []);
  protected readonly maxMemberReached = computed(
    () => this.memberCount + this.selectedDevices().length >= DeviceStack.MEMBERS_COUNT_MAX,
  );

  /** Goes on with the chosen switches. */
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

  /** The last part of the key of a text that differs for one and for more. */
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
