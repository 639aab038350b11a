import { computed, effect, inject, type Signal, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { ReplaceDeviceStep } from '@common/onboarding/replace-device-step';
import { isPageShown } from '@mobile/components/while-shown';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';

/**
 * Returns a function that starts the search for a replacement. Calls `leave` if the old device is no longer in the
 * inventory: an earlier attempt may have replaced it although the call failed.
 */
export function replacementSearch(oldDeviceId: Signal<string | undefined>, leave: () => unknown): () => void {
  const inventoryService = inject(InventoryService);
  const router = inject(Router);
  const stepBaseService = inject(ReplaceDeviceStepService);

  const isShown = isPageShown();
  // `isShown` is checked since the inventory also changes while the page is being left.
  const hasNothingToReplace = computed(
    () => isShown() && inventoryService.inventoryReady && !inventoryService.findDeviceById(oldDeviceId()),
  );
  effect(() => {
    if (hasNothingToReplace()) {
      untracked(leave);
    }
  });

  return () => {
    // Drops the choices of an earlier search.
    stepBaseService.init(ReplaceDeviceStep.REPLACE_DEVICE, oldDeviceId(), router.url);
    void stepBaseService.nextStep();
  };
}
