import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, delay, map, type Observable, switchMap, tap, throwIfEmpty, timer } from 'rxjs';
import { type DeviceStack } from '@common/devices/device-stack';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { onBackKey } from '@mobile/components/back-key';
import { goingBack } from '@mobile/components/going-back';
import { onceShown } from '@mobile/components/while-shown';
import { InventoryService } from '@mobile/site-services/inventory-service';

/** How long the switches take to form or join a stack. */
const SETTLING_MS = 5000;

/**
 * Runs a command that changes a stack. To be called by the page that waits for the result: the phone's back key does
 * nothing meanwhile. After a failure, the previous page opens again with the user's choices.
 */
export function changeStack(
  command: Observable<DeviceStack>,
  on: { success: (stack: DeviceStack) => void; failure?: (error: unknown) => void; pageBefore: string },
): void {
  const capabilitiesService = inject(CapabilitiesService);
  const inventoryService = inject(InventoryService);
  const goBack = goingBack();
  const isHeld = ({ id, memberList }: DeviceStack) => {
    const stack = inventoryService.getDeviceStackContainer().findStack(id);
    return !!stack && memberList.every(({ deviceId }) => stack.findMember(deviceId));
  };

  onBackKey(() => {});
  command
    .pipe(
      throwIfEmpty(),
      tap(() => {
        // The capabilities of the site depend on its devices.
        capabilitiesService.forceRefresh();
        inventoryService.forceRefresh();
      }),
      delay(SETTLING_MS),
      // Waits until the inventory contains the stack, since the next page may open the page of the stack.
      switchMap((stack) => inventoryService.readUntil(() => isHeld(stack)).pipe(map(() => () => on.success(stack)))),
      catchError((error: unknown) => {
        on.failure?.(error);
        return timer(AbstractNotificationDisplay.DATA_REFRESH_DELAY).pipe(map(() => () => void goBack(on.pageBefore)));
      }),
      onceShown(),
      takeUntilDestroyed(),
    )
    .subscribe((leadOn) => leadOn());
}
