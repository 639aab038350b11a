import { computed, effect, inject, type Signal, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { ReplaceDeviceStep } from '@common/onboarding/replace-device-step';
import { isPageShown } from '@mobile/components/while-shown';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';

/**
 * Begins the search for what is to take the place of a device, for the page that tells what to do before. Who starts over
 * may find that the cloud has replaced the device after all: then `leave` is called.
 */
export function replacementSearch(oldDeviceId: Signal<string | undefined>, leave: () => unknown): () => void {
  const inventoryService = inject(InventoryService);
  const router = inject(Router);
  const stepBaseService = inject(ReplaceDeviceStepService);

  const isShown = isPageShown();
  // Polls bring fresh devices, also while the page is being left.
  const hasNothingToReplace = computed(
    () => isShown() && inventoryService.inventoryReady && !inventoryService.findDeviceById(oldDeviceId()),
  );
  effect(() => {
    if (hasNothingToReplace()) {
      untracked(leave);
    }
  });

  return () => {
    // What was chosen in an earlier search is forgotten.
    stepBaseService.init(ReplaceDeviceStep.REPLACE_DEVICE, oldDeviceId(), router.url);
    void stepBaseService.nextStep();
  };
}
