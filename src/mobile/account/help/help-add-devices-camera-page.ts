import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { HelpPage, linksTo } from './help-page';

/** Where the label is that the camera reads. */
@Component({
  selector: 'app-help-add-devices-camera',
  imports: [SharedModule],
  templateUrl: './help-add-devices-camera-page.html',
  styleUrl: './help-picture.scss',
})
export class HelpAddDevicesCameraPage extends HelpPage {
  readonly pageName = 'help-add-devices-manual-camera';
  override readonly linkPages = linksTo('help-app-permissions');
}
