import { computed, Directive, effect, inject, type Signal, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { ReplaceDeviceStep } from '@common/onboarding/replace-device-step';
import { NavController } from '@ionic/angular/nav-controller';
import { isPageShown } from '@mobile/components/while-shown';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';

/** Where a flow begins that replaces a device: tells what to do before the search. */
@Directive()
export abstract class ReplaceStartBase {
  protected readonly inventoryService = inject(InventoryService);
  protected readonly navController = inject(NavController);
  protected readonly stepBaseService = inject(ReplaceDeviceStepService);
  private readonly router = inject(Router);

  protected abstract readonly oldDeviceId: Signal<string | undefined>;

  constructor() {
    const isShown = isPageShown();
    // Polls bring fresh devices, also while the page is being left.
    const hasNothingToReplace = computed(
      () =>
        isShown() && this.inventoryService.inventoryReady && !this.inventoryService.findDeviceById(this.oldDeviceId()),
    );
    effect(() => {
      if (hasNothingToReplace()) {
        untracked(() => this.onNothingToReplace());
      }
    });
  }

  /** Who starts over may find that the cloud has replaced the device after all. */
  protected onNothingToReplace(): void {
    void this.navController.navigateBack(this.stepBaseService.deviceListPath);
  }

  /** What was chosen in an earlier search is forgotten. */
  protected search(): void {
    this.stepBaseService.init(ReplaceDeviceStep.REPLACE_DEVICE, this.oldDeviceId(), this.router.url);
    void this.stepBaseService.nextStep();
  }
}
