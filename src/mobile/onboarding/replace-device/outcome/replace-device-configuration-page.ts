/*
 * Gives a page its one message, filled in with the details of the running replacement; the rest
 * comes from the base class.
 */
import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { ReplaceDeviceConfigurationBase } from './replace-device-configuration-base';

@Component({
  selector: 'app-replace-device-configuration',
  imports: [SharedModule],
  templateUrl: './replace-device-configuration-page.html',
})
export class ReplaceDeviceConfigurationPage extends ReplaceDeviceConfigurationBase {
  /**
   * The base class is constructed first, so `replacement` is ready here.
   */
  protected readonly message = this.replacement.fill('replace-device.configuring');
}
