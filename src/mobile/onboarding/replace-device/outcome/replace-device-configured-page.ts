import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { ReplaceDeviceConfiguredBase } from './replace-device-configured-base';

@Component({
  selector: 'app-replace-device-configured',
  imports: [SharedModule],
  templateUrl: './replace-device-configured-page.html',
})
export class ReplaceDeviceConfiguredPage extends ReplaceDeviceConfiguredBase {
  protected readonly paragraphs = [
    this.fill('replace-device.completed'),
    ...(this.oldDevice.isSwitchOrStack() ? [this.fill('replace-device.restart')] : []),
  ];
}
