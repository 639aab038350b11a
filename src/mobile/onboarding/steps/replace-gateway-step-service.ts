import { Injectable } from '@angular/core';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { ReplaceDeviceStepService } from './replace-device-step-service';

/** Puts a new device in the place of the site's primary Wi-Fi router. */
@Injectable()
export class ReplaceGatewayStepService extends ReplaceDeviceStepService {
  override readonly currentWorkFlowType = WorkFlowType.ReplaceGateway;
}
