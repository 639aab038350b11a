/*
 * Fills the common permission page with the words for Bluetooth. PermissionPageBase does the rest:
 * its onContinue() calls allow() and acts on the answer.
 */
import { Component } from '@angular/core';
import { PermissionStep } from '@common/onboarding/permission-step';
import { InitialSetupFrameModule } from '../setup-frame/initial-setup-frame-module';
import { PermissionPageBase } from './permission-page-base';

@Component({
  selector: 'app-enable-bluetooth',
  imports: [InitialSetupFrameModule],
  templateUrl: './permission-page.html',
})
export class EnableBluetoothPage extends PermissionPageBase {
  protected readonly pageName = 'enable-bluetooth';
  protected readonly header = 'add-new-devices.header-allow-bluetooth';
  protected readonly icon = 'bluetooth';
  protected readonly text = 'add-new-devices.text-allow-bluetooth';

  constructor() {
    super();
    // The base class sets stepBaseService, so this has to follow super().
    this.stepBaseService.setCurrentStep(PermissionStep.ENABLE_BLUETOOTH);
  }

  /**
   * If this resolves to false, onContinue() looks for an obstacle that the user could remove in
   * the phone's settings.
   */
  protected allow(): Promise<boolean> {
    return this.bluetoothService.allowBle();
  }
}
