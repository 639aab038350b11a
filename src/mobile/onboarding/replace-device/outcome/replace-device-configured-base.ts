import { Directive } from '@angular/core';
import { ReplaceDeviceStep } from '@common/onboarding/replace-device-step';
import { onBackKey } from '@mobile/components/back-key';
import { ReplaceOutcomeBase } from './replace-outcome-base';

/** The new device is in the place of the old one. */
@Directive()
export abstract class ReplaceDeviceConfiguredBase extends ReplaceOutcomeBase {
  /** Texts already translated. */
  protected abstract readonly paragraphs: readonly string[];

  constructor() {
    super();
    this.stepBaseService.setCurrentStep(ReplaceDeviceStep.REPLACE_DEVICE_CONFIGURED);
    onBackKey(() => this.onFinish());
  }

  protected onFinish(): void {
    void this.stepBaseService.nextStep();
  }
}
