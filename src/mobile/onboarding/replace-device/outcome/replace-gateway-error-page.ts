import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { ReplaceOutcomeBase } from './replace-outcome-base';

/** The same for the router. */
@Component({
  selector: 'app-replace-device-error',
  imports: [SharedModule],
  templateUrl: './replace-device-error-page.html',
})
export class ReplaceGatewayErrorPage extends ReplaceOutcomeBase {
  protected readonly pageName = 'replace-gateway-error';
  protected readonly text = 'replace-gateway.replacement-error.text';
}
