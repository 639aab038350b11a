/*
 * Moves the step service to the configured step as soon as the page is created, after which both
 * the phone's back key and `onFinish` lead on to the next step.
 */
import { Directive, inject } from '@angular/core';
import { ReplaceDeviceStep } from '@common/onboarding/replace-device-step';
import { onBackKey } from '@mobile/components/back-key';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';
import { describeReplacement } from './describe-replacement';

/** Says that the device has been replaced. */
@Directive()
export abstract class ReplaceDeviceConfiguredBase {
  private readonly stepBaseService = inject(ReplaceDeviceStepService);

  protected readonly replacement = describeReplacement();
  /** Translated texts. */
  protected abstract readonly paragraphs: readonly string[];

  /**
   * Subclass fields aren't set yet while this runs, so `paragraphs` can't be read here.
   */
  constructor() {
    this.stepBaseService.setCurrentStep(ReplaceDeviceStep.REPLACE_DEVICE_CONFIGURED);
    onBackKey(() => this.onFinish());
  }

  protected onFinish(): void {
    void this.stepBaseService.nextStep();
  }
}
