import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { ReplaceOutcomeBase } from './replace-outcome-base';

/** The cloud has refused the replacement, or the new device did not come up. */
@Component({
  selector: 'app-replace-device-error',
  imports: [SharedModule],
  templateUrl: './replace-device-error-page.html',
})
export class ReplaceDeviceErrorPage extends ReplaceOutcomeBase {
  protected readonly pageName = 'replace-device-error';
  protected readonly text = 'replace-device.replacement-error.text';
}
