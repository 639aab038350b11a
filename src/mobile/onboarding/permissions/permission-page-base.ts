import { Directive, inject } from '@angular/core';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { BleService } from '@mobile/shell/platform/ble-service';
import { StepBaseService } from '../steps/step-base-service';

/** Tells what the phone is about to ask, so that the user can say yes to it. */
@Directive()
export abstract class PermissionPageBase {
  protected readonly bluetoothService = inject(BleService);
  protected readonly stepBaseService = inject(StepBaseService);
  protected readonly isNewSite = this.stepBaseService.currentWorkFlowType === WorkFlowType.InitialSetup;

  protected abstract readonly pageName: string;
  protected abstract readonly header: string;
  protected abstract readonly icon: string;
  protected abstract readonly text: string;

  protected abstract onContinue(): Promise<void>;

  /** Back to the page that wants to search. After a refusal the user goes on there by serial number. */
  protected returnToSearch(isAllowed: boolean): Promise<void> {
    this.bluetoothService.isAutomaticSearchRequested &&= isAllowed;
    return this.stepBaseService.goToStep(InitialSetupStep.ADD_DEVICE);
  }
}
