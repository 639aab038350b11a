/*
 * Fills the common permission page with the words for location, and changes where it leads, since
 * Bluetooth may still have to be allowed after it.
 */
import { Component, inject } from '@angular/core';
import { PermissionStep } from '@common/onboarding/permission-step';
import { PlatformService } from '@mobile/shell/platform/platform-service';
import { InitialSetupFrameModule } from '../setup-frame/initial-setup-frame-module';
import { PermissionPageBase } from './permission-page-base';

@Component({
  selector: 'app-enable-location',
  imports: [InitialSetupFrameModule],
  templateUrl: './permission-page.html',
})
export class EnableLocationPage extends PermissionPageBase {
  protected readonly pageName = 'enable-location';
  protected readonly header = 'add-new-devices.header-allow-location';
  protected readonly icon = 'location';
  protected readonly text = inject(PlatformService).isPreciseLocationDevice
    ? 'add-new-devices.text-allow-location-precise'
    : 'add-new-devices.text-allow-location';

  constructor() {
    super();
    this.stepBaseService.setCurrentStep(PermissionStep.ENABLE_LOCATION);
  }

  protected allow(): Promise<boolean> {
    return this.bluetoothService.allowLocation();
  }

  /**
   * If location is allowed but Bluetooth isn't, the flow takes its next step instead of returning
   * to the search. In the other cases the base class returns to the search: after a refusal, where
   * && skips the Bluetooth check, and when both are allowed.
   */
  protected override async goOn(isAllowed: boolean): Promise<void> {
    if (isAllowed && !(await this.bluetoothService.isBluetoothAllowed())) {
      await this.stepBaseService.nextStep();
    } else {
      await super.goOn(isAllowed);
    }
  }
}
