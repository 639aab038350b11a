/*
 * Supplies the page name and one link, to the page about app permissions, for a template with
 * pictures.
 */
import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { linksTo } from './help-page';

/** Shows where devices have the label that the camera reads. */
@Component({
  selector: 'app-help-add-devices-camera',
  imports: [SharedModule],
  templateUrl: './help-add-devices-camera-page.html',
  styleUrl: './help-picture.scss',
})
export class HelpAddDevicesCameraPage {
  /**
   * Also the name of `HelpAddDevicesManualPage`, and not the path of this route.
   */
  protected readonly pageName = 'help-add-devices-manual-camera';
  protected readonly linkPages = linksTo('help-app-permissions');
}
