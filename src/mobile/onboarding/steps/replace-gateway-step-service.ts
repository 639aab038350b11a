import { Injectable } from '@angular/core';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { ReplaceDeviceStepService } from './replace-device-step-service';

/** The steps that replace the primary Wi-Fi router of the site. */
@Injectable()
export class ReplaceGatewayStepService extends ReplaceDeviceStepService {
  override readonly currentWorkFlowType = WorkFlowType.ReplaceGateway;
}
