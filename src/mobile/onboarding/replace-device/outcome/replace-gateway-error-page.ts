import { Component, inject } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';
import { describeReplacement } from './describe-replacement';

/** Says that the cloud has refused to replace the router, or that the new router didn't start. */
@Component({
  selector: 'app-replace-device-error',
  imports: [SharedModule],
  templateUrl: './replace-device-error-page.html',
})
export class ReplaceGatewayErrorPage {
  protected readonly stepBaseService = inject(ReplaceDeviceStepService);

  protected readonly replacement = describeReplacement();
  protected readonly pageName = 'replace-gateway-error';
  protected readonly text = 'replace-gateway.replacement-error.text';
}
