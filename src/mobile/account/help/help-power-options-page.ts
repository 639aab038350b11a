/*
 * Supplies only its page name to a template of its own, without state or logic.
 */
import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';

/** Explains the ways to power a device. */
@Component({
  selector: 'app-help-power-options',
  imports: [SharedModule],
  templateUrl: './help-power-options-page.html',
  styleUrl: './help-table.scss',
})
export class HelpPowerOptionsPage {
  protected readonly pageName = 'help-power-options';
}
