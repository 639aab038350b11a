import { Directive, inject } from '@angular/core';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { isPageShown } from '@mobile/components/while-shown';
import { BleService } from '@mobile/shell/platform/ble-service';
import { type Obstacle, PhoneSettings } from '@mobile/shell/platform/phone-settings';
import { concatMap, first, firstValueFrom, take, timer } from 'rxjs';
import { StepBaseService } from '../steps/step-base-service';

/** Explains the question that the phone is about to ask the user. */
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

  /** Lets the phone ask the user. */
  protected abstract allow(): Promise<boolean>;

  protected async onContinue(): Promise<void> {
    const isAllowed = await this.allow();
    const obstacle = isAllowed ? undefined : await this.bluetoothService.findObstacle();
    const isChanged = !!obstacle && (await this.phoneSettings.offer(obstacle));
    // The user may have left the page meanwhile, by tapping on a notification.
    if (!this.isShown()) {
      return;
    }
    if (isChanged) {
      await this.waitUntilGone(obstacle);
      return this.onContinue();
    }
    await this.goOn(isAllowed);
  }

  /** Goes back to the page that searches for devices. If the user has refused, they can type a serial number there. */
  protected goOn(isAllowed: boolean): Promise<void> {
    this.bluetoothService.isAutomaticSearchRequested &&= isAllowed;
    return this.stepBaseService.goToStep(InitialSetupStep.ADD_DEVICE);
  }

  /** Something that was switched on in the phone's settings takes a moment to start. */
  private async waitUntilGone(obstacle: Obstacle): Promise<void> {
    const looks = timer(0, 200).pipe(
      take(10),
      concatMap(() => this.bluetoothService.findObstacle()),
    );
    await firstValueFrom(looks.pipe(first((found) => found !== obstacle, undefined)));
  }
}
