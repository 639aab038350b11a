import { Component, computed, inject } from '@angular/core';
import { ExtendNetwork } from '@common/onboarding/extend-network';
import {
  type AvailableDevice,
  type ExtendNetworkAvailableDevices,
} from '@common/onboarding/extend-network-available-devices';
import { ExtendNetworkDataSource } from '@common/onboarding/extend-network-data-source';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { filter, merge, takeUntil, timer } from 'rxjs';
import { PluralService } from '@mobile/components/plural-service';
import { AddDeviceState, ScanType } from '../../add-new-devices/add-new-devices-base';
import { AddNewDevicesPageModule } from '../../add-new-devices/add-new-devices-page-module';
import { ReplaceAddNewDeviceBase } from './replace-add-new-device-base';

/** Finds the replacement for a device that isn't the primary router. The device can be a member of a stack. */
@Component({
  selector: 'app-replace-add-new-device',
  imports: [AddNewDevicesPageModule],
  templateUrl: '../../add-new-devices/add-new-devices-page-template.html',
  styleUrl: '../../add-new-devices/add-new-devices-page.scss',
})
export class ReplaceAddNewDevicePage extends ReplaceAddNewDeviceBase {
  private readonly extendNetworkDataSource = inject(ExtendNetworkDataSource);
  private readonly replacePipe = inject(ReplacePipe);

  protected override readonly pageTitle = 'replace-device.title';
  protected override sitesLabelMapping = inject(PluralService).createPluralMapping('replace-device.available-devices');
  protected override readonly pageHeader = computed(() => ({
    text:
      this.currentState() === AddDeviceState.ScanInProgress
        ? 'add-new-devices.header-find'
        : this.replacePipe.transform(this.translateService.instant('replace-device.header') as string, {
            deviceName: this.stepBaseService.cacheData.getOldDeviceName(),
          }),
    iconClass: this.oldDevice.model.getReplacementIcon(),
  }));

  protected override setManualScan(): void {
    super.setManualScan();
    this.topMessage.set('replace-device.manual.text');
  }

  /**
   * If the user has typed a serial number, the device shows even if it isn't compatible. A search shows only compatible
   * devices.
   */
  protected selectCandidates(answer: ExtendNetworkAvailableDevices): readonly AvailableDevice[] {
    return this.currentScanType() === ScanType.Manual
      ? [this.findTyped(answer) ?? []].flat()
      : answer.getCompatibleAvailableDevices();
  }

  /** The devices of the site find new access points only while a search is switched on in the cloud. */
  protected scanWithKOBDP(): void {
    const answers = this.replaceDeviceDataSource.getPeriodicallyNonNullByDeviceId(this.oldDevice.id);
    const closed = answers.pipe(filter((answer) => answer.shouldEnableExtendNetwork(this.oldDevice)));
    const open = () => this.extendNetworkDataSource.update(new ExtendNetwork({ extendNetworkEnabled: true }));
    this.internalScan(
      merge(answers, this.keepLooking(closed, open)).pipe(takeUntil(timer(this.maxTimeoutInSeconds * 1000))),
    );
  }
}
