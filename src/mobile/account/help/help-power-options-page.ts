import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { HelpPage } from './help-page';

/** How a device gets its power. */
@Component({
  selector: 'app-help-power-options',
  imports: [SharedModule],
  templateUrl: './help-power-options-page.html',
  styleUrl: './help-table.scss',
})
export class HelpPowerOptionsPage extends HelpPage {
  readonly pageName = 'help-power-options';
}
