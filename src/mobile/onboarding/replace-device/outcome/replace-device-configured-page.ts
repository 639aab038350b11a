/*
 * Builds the texts for a replaced device, using the base class for the step and the back key.
 */
import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { ReplaceDeviceConfiguredBase } from './replace-device-configured-base';

@Component({
  selector: 'app-replace-device-configured',
  imports: [SharedModule],
  templateUrl: './replace-device-configured-page.html',
})
export class ReplaceDeviceConfiguredPage extends ReplaceDeviceConfiguredBase {
  /**
   * A switch or stack gets two paragraphs, any other device only the first.
   */
  protected readonly paragraphs = [
    this.replacement.fill('replace-device.completed'),
    ...(this.replacement.oldDevice.isSwitchOrStack() ? [this.replacement.fill('replace-device.restart')] : []),
  ];
}
