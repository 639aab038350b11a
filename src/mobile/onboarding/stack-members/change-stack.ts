import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  catchError,
  delay,
  map,
  type Observable,
  of,
  switchMap,
  tap,
  throwError,
  throwIfEmpty,
  timeout,
  timer,
} from 'rxjs';
import { type DeviceStack } from '@common/devices/device-stack';
import { type DeviceStackContainer } from '@common/devices/device-stack-container';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { onBackKey } from '@mobile/components/back-key';
import { goingBack } from '@mobile/components/going-back';
import { onceShown } from '@mobile/components/while-shown';
import { InventoryService } from '@mobile/site-services/inventory-service';

/** The switches take a moment to get together. */
const SETTLING_TIME = 5000;
/** How long the cloud may take to tell whether a command has taken effect whose answer was lost. */
const PATIENCE = 5000;

/**
 * Sends a command that changes a stack once, for the page that calls this and waits while the switches get together.
 * Nothing leads away from it until it is known how that went. Without success, the page before it comes back, with what
 * was chosen there.
 */
export function changeStack(
  command: Observable<DeviceStack>,
  findResult: (stacks: DeviceStackContainer) => DeviceStack | undefined,
  on: { success: (stack: DeviceStack) => void; failure?: (error: unknown) => void; pageBefore: string },
): void {
  const capabilitiesService = inject(CapabilitiesService);
  const deviceStackDataSource = inject(DeviceStackDataSource);
  const inventoryService = inject(InventoryService);
  const goBack = goingBack();

  /** The phone may have been cut off by the very switches that restart, and only the answer be lost. */
  const findAfterAll = (error: unknown) =>
    timer(AbstractNotificationDisplay.DATA_REFRESH_DELAY).pipe(
      switchMap(() => deviceStackDataSource.getOnce({ skipDefaultErrorHandler: () => true })),
      timeout(AbstractNotificationDisplay.DATA_REFRESH_DELAY + PATIENCE),
      map(findResult),
      catchError(() => of(undefined)),
      switchMap((stack) => (stack ? of(stack) : throwError(() => error))),
    );

  onBackKey(() => {});
  command
    .pipe(
      throwIfEmpty(),
      catchError(findAfterAll),
      tap(() => {
        // What the site can do depends on its devices.
        capabilitiesService.forceRefresh();
        inventoryService.forceRefresh();
      }),
      delay(SETTLING_TIME),
      map((stack) => () => on.success(stack)),
      catchError((error: unknown) => {
        on.failure?.(error);
        return of(() => void goBack(on.pageBefore));
      }),
      onceShown(),
      takeUntilDestroyed(),
    )
    .subscribe((leadOn) => leadOn());
}
