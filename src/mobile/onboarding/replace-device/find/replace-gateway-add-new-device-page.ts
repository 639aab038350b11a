/*
 * Adapts the shared search to routers. Unlike the page for other devices, it also shows
 * incompatible finds of a search, and it treats more than one candidate as an error.
 * `selectCandidates` determines how many devices reach the list, and `setState` then derives the
 * message from their number and from the compatibility of the selected one.
 */
import { Component, inject, signal } from '@angular/core';
import { DeviceCompatibilitySeverity } from '@common/onboarding/device-compatibility-severity';
import {
  type AvailableDevice,
  type ExtendNetworkAvailableDevices,
} from '@common/onboarding/extend-network-available-devices';
import { PluralService } from '@mobile/components/plural-service';
import {
  type ActionButton,
  AddDeviceState,
  ScanType,
  SecondaryButtonAction,
} from '../../add-new-devices/add-new-devices-base';
import { AddNewDevicesPageModule } from '../../add-new-devices/add-new-devices-page-module';
import { ReplaceAddNewDeviceBase } from './replace-add-new-device-base';

/** Finds the new router. Only if there is exactly one candidate can the flow go on. */
@Component({
  selector: 'app-replace-gateway-add-new-device',
  imports: [AddNewDevicesPageModule],
  templateUrl: '../../add-new-devices/add-new-devices-page-template.html',
  styleUrl: '../../add-new-devices/add-new-devices-page.scss',
})
export class ReplaceGatewayAddNewDevicePage extends ReplaceAddNewDeviceBase {
  protected override readonly pageTitle = 'replace-gateway.title';
  protected override readonly pageHeader = signal({
    text: 'replace-gateway.header',
    iconClass: 'kob-replace-gateway',
  }).asReadonly();
  private readonly siteDevicesMapping = inject(PluralService).createPluralMapping('replace-gateway.site-devices');
  private readonly newDevicesMapping = inject(PluralService).createPluralMapping('replace-gateway.new-devices');

  protected override initScanType(): void {
    // Must run first, because it determines the scan type that selects the label below.
    super.initScanType();
    this.sitesLabelMapping =
      this.currentScanType() === ScanType.KOBDP ? this.siteDevicesMapping : this.newDevicesMapping;
  }

  protected override setState(state: AddDeviceState): void {
    super.setState(state);
    if (state !== AddDeviceState.DevicesFound) {
      return;
    }
    // Checked after the base class, so with several routers this error is set last, even if the
    // selected one is incompatible. A single incompatible router gets neither text here, since the
    // base class has already set its error.
    if (this.deviceList().length > 1) {
      this.setBottomWarningErrorMessage({ text: 'replace-gateway.error-multiple-devices-solution', type: 'error' });
    } else if (this.isDeviceCompatible()) {
      this.bottomMessage.set('replace-gateway.text-gateway-primary-wifi-router');
    }
  }

  protected override setScanInProgress(): void {
    super.setScanInProgress();
    this.topMessage.set('replace-gateway.header-searching');
  }

  protected override setManualScan(): void {
    super.setManualScan();
    this.topMessage.set('replace-gateway.manual.text');
  }

  /**
   * After a typed serial number, the cloud answers with all routers at the same modem. They all show, unless the typed
   * one isn't compatible.
   */
  protected selectCandidates(answer: ExtendNetworkAvailableDevices): readonly AvailableDevice[] {
    // Incompatible routers stay in the list, so that the user sees the one that was found together
    // with the reason why it can't be used.
    if (this.currentScanType() !== ScanType.Manual) {
      return answer.availableDevices;
    }
    const typed = this.findTyped(answer);
    // Returned alone so that the list has one entry. With the other routers beside it, `setState`
    // would report several devices instead of the incompatibility.
    if (typed?.compatibilitySeverity === DeviceCompatibilitySeverity.INCOMPATIBLE) {
      return [typed];
    }
    // If A2 was typed and the cloud names A1 and A2, both are returned and the error for several
    // devices follows. If the typed router isn't in the answer, nothing is offered, whatever else
    // the cloud names.
    return typed ? answer.availableDevices : [];
  }

  protected scanWithKOBDP(): void {
    // There is no time limit here, so the source has to complete by itself: only then does
    // `internalScan` report that nothing was found.
    this.internalScan(this.replaceDeviceDataSource.getOnceByDeviceId(this.oldDevice.id));
  }

  protected override getNextStepButtonText(): string {
    return 'replace-gateway.button-replace-gateway';
  }

  protected override getSecondaryActionButtonContent(action: SecondaryButtonAction): ActionButton {
    const button = super.getSecondaryActionButtonContent(action);
    // Copies the button with a new title, so the object from the base class stays unchanged.
    return action === SecondaryButtonAction.DeviceNotFound
      ? { ...button, title: 'replace-gateway.button-missing-device' }
      : button;
  }
}
