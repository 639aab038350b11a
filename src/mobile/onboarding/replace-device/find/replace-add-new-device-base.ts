/*
 * Searches for a replacement on top of `AddNewDevicesBase`, which holds the scan type and the
 * state. Answers of the cloud run through `internalScan`: the subclass picks the candidates,
 * `show` stores them and makes sure that one is selected, and `setState` adds an error if that one
 * doesn't fit. `deviceList` is computed, so `replaceAvailableDevices` is the list to write to.
 * When the user goes on, `replace` puts the selected device into the cache of the step service,
 * where the next page finds it.
 */
import { computed, Directive, inject, signal } from '@angular/core';
import { DeviceCompatibilitySeverity } from '@common/onboarding/device-compatibility-severity';
import {
  type AvailableDevice,
  type ExtendNetworkAvailableDevices,
} from '@common/onboarding/extend-network-available-devices';
import { ReplaceDeviceDataSource } from '@common/onboarding/replace-device-data-source';
import { ReplaceDeviceStep } from '@common/onboarding/replace-device-step';
import { type Observable, tap } from 'rxjs';
import { InventoryService } from '@mobile/site-services/inventory-service';
import {
  AddDeviceState,
  AddNewDevicesBase,
  PrimaryButtonAction,
  ScanType,
} from '../../add-new-devices/add-new-devices-base';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';

const OK_ID = 'replace-device-ok';

/** Finds devices that can replace another one. The cloud decides which devices are compatible. */
@Directive()
export abstract class ReplaceAddNewDeviceBase extends AddNewDevicesBase {
  protected override readonly stepBaseService = inject(ReplaceDeviceStepService);
  protected readonly replaceDeviceDataSource = inject(ReplaceDeviceDataSource);
  private readonly inventoryService = inject(InventoryService);

  /**
   * `isBegun` opens this step only if the cache holds an old device, hence the assertion. The
   * field is read when the page is created, so the cache must be filled before.
   */
  protected readonly oldDevice = this.stepBaseService.cacheData.oldDevice!;
  protected readonly replaceAvailableDevices = signal<readonly AvailableDevice[]>([]);
  override readonly deviceList = computed(() => this.replaceAvailableDevices().map(({ device }) => device));

  /** Selects the devices to show from an answer of the cloud. */
  protected abstract selectCandidates(answer: ExtendNetworkAvailableDevices): readonly AvailableDevice[];
  /** Starts a search by the devices of the site. */
  protected abstract scanWithKOBDP(): void;

  protected setCurrentStep(): void {
    this.stepBaseService.setCurrentStep(ReplaceDeviceStep.REPLACE_ADD_NEW_DEVICE);
  }

  /** The devices of the site search if one is online, otherwise the phone. */
  protected override initScanType(): void {
    if (this.inventoryService.getDeviceContainer().deviceUpCount > 0) {
      // Drops the results of an earlier search, which may be out of date.
      this.replaceDeviceDataSource.forceRefresh();
      this.currentScanType.set(ScanType.KOBDP);
      this.setState(AddDeviceState.ScanInProgress);
    } else {
      super.initScanType();
    }
  }

  protected override startScan(): void {
    super.startScan();
    if (this.currentScanType() === ScanType.KOBDP) {
      this.scanWithKOBDP();
    }
  }

  protected checkDetectedDevices(): void {
    const devices = [...this.detectedDevices()];
    if (devices.length) {
      this.internalScan(this.replaceDeviceDataSource.getOnceByDetectedDevices(this.oldDevice.id, devices));
    } else {
      // Without a detected device there is nothing to ask the cloud about, so the search ends here
      // at once.
      this.setState(AddDeviceState.NoDeviceFound);
    }
  }

  protected internalScan(answers: Observable<ExtendNetworkAvailableDevices>): void {
    this.follow(
      answers.pipe(
        tap({
          next: (answer) => this.show(this.selectCandidates(answer)),
          // The list decides here, not the last answer: if an early answer brought a device and
          // the last one was empty, the device stays on offer. After an error this isn't called.
          complete: () => this.deviceList().length || this.setState(AddDeviceState.NoDeviceFound),
        }),
      ),
    );
  }

  protected findTyped({ availableDevices }: ExtendNetworkAvailableDevices): AvailableDevice | undefined {
    // The typed text can be a serial number or a MAC address: "a2" finds "A2", and
    // "02-00-00-00-00-02" finds "02:00:00:00:00:02". Only spaces around it are removed here, the
    // rest is up to the comparison in the device.
    return availableDevices.find(({ device }) => device.isIdentifierEqualTo(this.serialNumber().trim()));
  }

  protected override scanAgain(): void {
    this.pausePolling(this.replaceDeviceDataSource);
    super.scanAgain();
  }

  protected override initDeviceList(): void {
    super.initDeviceList();
    // Cleared together with the list. Otherwise `show` would keep the choice from the earlier
    // search if that device turned up again.
    this.selectedMacAddress.set(undefined);
    this.replaceAvailableDevices.set([]);
  }

  protected override setState(state: AddDeviceState): void {
    super.setState(state);
    // Relies on `show` having selected a device before it sets this state. In the other order
    // nothing would be selected, and the error would appear for compatible devices too.
    if (state === AddDeviceState.DevicesFound && !this.isDeviceCompatible()) {
      this.setBottomWarningErrorMessage({ text: 'replace-device.error-incompatibility-device', type: 'error' });
    }
  }

  protected isDeviceCompatible(): boolean {
    const candidate = this.findSelected();
    // No selection counts as not compatible. Of the severities only `INCOMPATIBLE` blocks.
    return !!candidate && candidate.compatibilitySeverity !== DeviceCompatibilitySeverity.INCOMPATIBLE;
  }

  protected override canHearDevices(): boolean {
    // Has to agree with `ReplaceDeviceGuard`, which opens this page without asking for the
    // Bluetooth permission if the old device lacks this capability.
    return !!this.oldDevice.capabilities.discoverableThroughBle;
  }

  protected override setPastilleIconSearch(): void {
    this.pastilleAnimation.set('animateGrowPulse');
    this.pastilleIcon.set(this.oldDevice.capabilities.wireless ? 'kob-device-search' : 'kob-device-switch-search');
  }

  protected override setPastilleIconNotFound(): void {
    this.pastilleIcon.set(
      this.oldDevice.capabilities.wireless ? 'kob-device-not-detected' : 'kob-device-switch-not-found',
    );
  }

  protected getNextStepButtonText(): string {
    return 'replace-device.button-replace';
  }

  protected override getPrimaryActionButtonTitle(action: PrimaryButtonAction): string {
    return action === PrimaryButtonAction.SearchForDevices
      ? 'replace-device.button-search-device'
      : super.getPrimaryActionButtonTitle(action);
  }

  protected override onAddDevices(): void {
    void this.replace();
  }

  private async replace(): Promise<void> {
    const candidate = this.findSelected();
    if (!candidate) {
      return;
    }
    // `describeReplacement` reads this entry as soon as the next page is created, so it must be
    // set before `goToStep`.
    this.stepBaseService.cacheData.device = candidate.device;
    // Any remark about the compatibility needs the user's consent, even if the device isn't
    // blocked. Without remarks the flow goes on directly.
    if (candidate.deviceCompatibilities.length) {
      const answer = await this.popupService.ask({
        title: 'replace-device.popup-confirm.title',
        message: 'replace-device.popup-confirm.message',
        buttonItems: [{ text: 'popup-confirm.button-cancel' }, { id: OK_ID, text: 'popup-confirm.button-ok' }],
      });
      // The cancel button has no id, and a popup closed without an answer may give nothing at all.
      // In both cases the user stays on this page and can choose again, which overwrites the
      // cached device.
      if (answer?.id !== OK_ID) {
        return;
      }
    }
    await this.stepBaseService.goToStep(ReplaceDeviceStep.REPLACE_DEVICE_CONFIGURATION);
  }

  private findSelected(): AvailableDevice | undefined {
    const macAddress = this.selectedMacAddress();
    return this.replaceAvailableDevices().find(({ device }) => device.macAddress.getValue() === macAddress);
  }

  /**
   * Shows the devices. An empty answer doesn't remove those found before. The user's selection stays if the device is
   * still in the list.
   */
  private show(candidates: readonly AvailableDevice[]): void {
    // Returning early leaves the state alone too, so a repeated search stays in progress until a
    // later answer brings something or the search completes.
    if (!candidates.length) {
      return;
    }
    this.replaceAvailableDevices.set(candidates);
    // With A2 selected, an answer with A2 and A3 keeps A2, while an answer with only A1 moves the
    // selection to A1.
    if (!this.findSelected()) {
      this.selectedMacAddress.set(candidates[0].device.macAddress.getValue());
    }
    this.setState(AddDeviceState.DevicesFound);
  }
}
