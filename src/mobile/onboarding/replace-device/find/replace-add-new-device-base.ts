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

/** Finds what can take the place of a device. The cloud decides which devices can, and how well they fit. */
@Directive()
export abstract class ReplaceAddNewDeviceBase extends AddNewDevicesBase {
  protected override readonly stepBaseService = inject(ReplaceDeviceStepService);
  protected readonly replaceDeviceDataSource = inject(ReplaceDeviceDataSource);
  private readonly inventoryService = inject(InventoryService);

  protected readonly oldDevice = this.stepBaseService.cacheData.oldDevice!;
  protected readonly replaceAvailableDevices = signal<readonly AvailableDevice[]>([]);
  override readonly deviceList = computed(() => this.replaceAvailableDevices().map(({ device }) => device));

  /** Which of the devices that the cloud has named are shown. */
  protected abstract selectCandidates(answer: ExtendNetworkAvailableDevices): readonly AvailableDevice[];
  /** Has the devices of the site search. */
  protected abstract scanWithKOBDP(): void;

  protected setCurrentStep(): void {
    this.stepBaseService.setCurrentStep(ReplaceDeviceStep.REPLACE_ADD_NEW_DEVICE);
  }

  /** The devices of the site search, or else the phone. */
  protected override initScanType(): void {
    if (this.inventoryService.getDeviceContainer().deviceUpCount > 0) {
      // What an earlier search has found may be gone by now.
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
      this.setState(AddDeviceState.NoDeviceFound);
    }
  }

  protected internalScan(answers: Observable<ExtendNetworkAvailableDevices>): void {
    this.follow(
      answers.pipe(
        tap({
          next: (answer) => this.show(this.selectCandidates(answer)),
          complete: () => this.deviceList().length || this.setState(AddDeviceState.NoDeviceFound),
        }),
      ),
    );
  }

  protected findTyped({ availableDevices }: ExtendNetworkAvailableDevices): AvailableDevice | undefined {
    return availableDevices.find(({ device }) => device.isIdentifierEqualTo(this.serialNumber().trim()));
  }

  protected override scanAgain(): void {
    this.rest(this.replaceDeviceDataSource);
    super.scanAgain();
  }

  protected override initDeviceList(): void {
    super.initDeviceList();
    this.selectedMacAddress.set(undefined);
    this.replaceAvailableDevices.set([]);
  }

  protected override setState(state: AddDeviceState): void {
    super.setState(state);
    if (state === AddDeviceState.DevicesFound && !this.isDeviceCompatible()) {
      this.setBottomWarningErrorMessage({ text: 'replace-device.error-incompatibility-device', type: 'error' });
    }
  }

  protected isDeviceCompatible(): boolean {
    const candidate = this.findSelected();
    return !!candidate && candidate.compatibilitySeverity !== DeviceCompatibilitySeverity.INCOMPATIBLE;
  }

  protected override canHearDevices(): boolean {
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
    this.stepBaseService.cacheData.device = candidate.device;
    if (candidate.deviceCompatibilities.length) {
      const answer = await this.popupService.ask({
        title: 'replace-device.popup-confirm.title',
        message: 'replace-device.popup-confirm.message',
        buttonItems: [{ text: 'popup-confirm.button-cancel' }, { id: OK_ID, text: 'popup-confirm.button-ok' }],
      });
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

  /** Nothing new keeps what is there. The user's choice stays as long as it is among the candidates. */
  private show(candidates: readonly AvailableDevice[]): void {
    if (!candidates.length) {
      return;
    }
    this.replaceAvailableDevices.set(candidates);
    if (!this.findSelected()) {
      this.selectedMacAddress.set(candidates[0].device.macAddress.getValue());
    }
    this.setState(AddDeviceState.DevicesFound);
  }
}
