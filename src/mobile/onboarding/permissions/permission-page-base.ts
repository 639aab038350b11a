import { Directive, inject } from '@angular/core';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { isPageShown } from '@mobile/components/while-shown';
import { BleService } from '@mobile/shell/platform/ble-service';
import { type Obstacle, PhoneSettings } from '@mobile/shell/platform/phone-settings';
import { concatMap, first, firstValueFrom, take, timer } from 'rxjs';
import { StepBaseService } from '../steps/step-base-service';

/** Tells what the phone is about to ask, so that the user can say yes to it. */
@Directive()
export abstract class PermissionPageBase {
  protected readonly bluetoothService = inject(BleService);
  protected readonly stepBaseService = inject(StepBaseService);
  private readonly phoneSettings = inject(PhoneSettings);
  private readonly isShown = isPageShown();
  protected readonly isNewSite = this.stepBaseService.currentWorkFlowType === WorkFlowType.InitialSetup;

  protected abstract readonly pageName: string;
  protected abstract readonly header: string;
  protected abstract readonly icon: string;
  protected abstract readonly text: string;

  /** Has the phone ask the user. */
  protected abstract allow(): Promise<boolean>;

  protected async onContinue(): Promise<void> {
    const isAllowed = await this.allow();
    const obstacle = isAllowed ? undefined : await this.bluetoothService.findObstacle();
    const isChanged = !!obstacle && (await this.phoneSettings.offer(obstacle));
    // A notification may have led to another page meanwhile.
    if (!this.isShown()) {
      return;
    }
    if (isChanged) {
      await this.waitUntilGone(obstacle);
      return this.onContinue();
    }
    await this.goOn(isAllowed);
  }

  /** Back to the page that wants to search. After a refusal the user goes on there by serial number. */
  protected goOn(isAllowed: boolean): Promise<void> {
    this.bluetoothService.isAutomaticSearchRequested &&= isAllowed;
    return this.stepBaseService.goToStep(InitialSetupStep.ADD_DEVICE);
  }

  /** What was turned on in the phone's settings needs a moment to start. */
  private async waitUntilGone(obstacle: Obstacle): Promise<void> {
    const looks = timer(0, 200).pipe(
      take(10),
      concatMap(() => this.bluetoothService.findObstacle()),
    );
    await firstValueFrom(looks.pipe(first((found) => found !== obstacle, undefined)));
  }
}
