/*
 * Builds the texts for a replaced gateway: a completion message, then details that name the active
 * state in the user's language. It shares its selector and template with the page for other
 * devices.
 */
import { Component, inject } from '@angular/core';
import { DeviceOperationalState } from '@common/devices/device-operational-state';
import { TranslateService } from '@ngx-translate/core';
import { SharedModule } from '@mobile/components/shared-module';
import { ReplaceDeviceConfiguredBase } from './replace-device-configured-base';

@Component({
  selector: 'app-replace-device-configured',
  imports: [SharedModule],
  templateUrl: './replace-device-configured-page.html',
})
export class ReplaceGatewayConfiguredPage extends ReplaceDeviceConfiguredBase {
  /**
   * `instant` reads the translation once, at creation, so the language file must be loaded by
   * then.
   */
  protected readonly paragraphs = [
    this.replacement.fill('replace-device.completed'),
    this.replacement.fill('replace-gateway.completed-details', {
      deviceStatus: inject(TranslateService).instant(DeviceOperationalState.ACTIVE.getStr()),
    }),
  ];
}
