import { DestroyRef, Directive, inject } from '@angular/core';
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

/** Base of the pages that wait while the switches of a stack get together. Nothing leads away from them until it is known. */
@Directive()
export abstract class StackChangeBase {
  protected readonly deviceStackDataSource = inject(DeviceStackDataSource);
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly inventoryService = inject(InventoryService);
  private readonly goBack = goingBack();
  private readonly onceShown = onceShown<() => void>();

  constructor() {
    onBackKey(() => {});
  }

  /** Sends the command once. Without success, the page before this one comes back, with what was chosen there. */
  protected carryOut(
    command: Observable<DeviceStack>,
    findResult: (stacks: DeviceStackContainer) => DeviceStack | undefined,
    on: { success: (stack: DeviceStack) => void; failure?: (error: unknown) => void; pageBefore: string },
  ): void {
    command
      .pipe(
        throwIfEmpty(),
        catchError((error: unknown) => this.findAfterAll(findResult, error)),
        tap(() => {
          // What the site can do depends on its devices.
          this.capabilitiesService.forceRefresh();
          this.inventoryService.forceRefresh();
        }),
        delay(SETTLING_TIME),
        map((stack) => () => on.success(stack)),
        catchError((error: unknown) => {
          on.failure?.(error);
          return of(() => void this.goBack(on.pageBefore));
        }),
        this.onceShown,
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((leadOn) => leadOn());
  }

  /** The phone may have been cut off by the very switches that restart, and only the answer be lost. */
  private findAfterAll(
    findResult: (stacks: DeviceStackContainer) => DeviceStack | undefined,
    error: unknown,
  ): Observable<DeviceStack> {
    return timer(AbstractNotificationDisplay.DATA_REFRESH_DELAY).pipe(
      switchMap(() => this.deviceStackDataSource.getOnce({ skipDefaultErrorHandler: () => true })),
      timeout(AbstractNotificationDisplay.DATA_REFRESH_DELAY + PATIENCE),
      map(findResult),
      catchError(() => of(undefined)),
      switchMap((stack) => (stack ? of(stack) : throwError(() => error))),
    );
  }
}
