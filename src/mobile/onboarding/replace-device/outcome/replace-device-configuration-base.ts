/*
 * Sends the replacement when the page opens, waits for the new device, and then leaves for the
 * next step or the error page. Both outcomes become a function in the stream, so they pass through
 * `onceShown` in the same way and only the subscriber calls them. If the page is destroyed
 * earlier, the stream ends and no navigation follows.
 */
import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { ReplaceDeviceDataSource } from '@common/onboarding/replace-device-data-source';
import { ReplaceDeviceStep } from '@common/onboarding/replace-device-step';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, forkJoin, map, of, switchMap, throwIfEmpty, timer } from 'rxjs';
import { onBackKey } from '@mobile/components/back-key';
import { onceShown } from '@mobile/components/while-shown';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';
import { describeReplacement } from './describe-replacement';

/**
 * Limits only the wait for the new device. The replacement call before it isn't covered.
 */
const START_TIMEOUT_MS = 90_000;
/** The page waits at least this long, so that it doesn't just flash. */
const SHORTEST_WAIT_MS = 5000;

/** Replaces the old device by the new one, and waits until the new one is online. */
@Directive()
export abstract class ReplaceDeviceConfigurationBase implements OnInit {
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly inventoryDataSource = inject(InventoryDataSource);
  private readonly inventoryService = inject(InventoryService);
  private readonly logger = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly replaceDeviceDataSource = inject(ReplaceDeviceDataSource);
  private readonly stepBaseService = inject(ReplaceDeviceStepService);
  private readonly onceShown = onceShown<() => void>();

  protected readonly pageName = 'replace-device-configuration';
  protected readonly replacement = describeReplacement();
  protected abstract readonly message: string;

  constructor() {
    // An empty handler, so that the back key doesn't leave the page while the replacement is
    // running.
    onBackKey(() => {});
  }

  ngOnInit(): void {
    this.stepBaseService.setCurrentStep(ReplaceDeviceStep.REPLACE_DEVICE_CONFIGURATION);
    this.replaceDevice();
  }

  private replaceDevice(): void {
    const { oldDevice } = this.replacement;
    const macAddress = this.replacement.device.macAddress.getValue();
    // A call that completes without a value becomes an error through `throwIfEmpty`. Without it
    // the polling would never start, `forkJoin` would complete without a value, and the page would
    // stay open forever.
    const replaced = this.replaceDeviceDataSource.replaceDevice(oldDevice.id, macAddress).pipe(
      throwIfEmpty(),
      switchMap(() => this.inventoryDataSource.pollDeviceByMac(macAddress, START_TIMEOUT_MS)),
    );
    // Waits for both: a device that is online after 2 seconds leads on after 5, one that needs 40
    // seconds leads on after 40. An error doesn't wait for the timer, it goes to `catchError` at
    // once.
    forkJoin([replaced, timer(SHORTEST_WAIT_MS)])
      .pipe(
        map(() => () => {
          this.logger.debug(`${macAddress} was added successfully to network.`);
          this.goToNextStep();
        }),
        catchError((error: unknown) => {
          // The error ends here and is replaced by a function, so the subscriber needs no error
          // handler.
          this.logger.error(`Error replacing device: ${logText(error)}`);
          return of(() => this.goToErrorPage());
        }),
        this.onceShown,
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((leadOn) => leadOn());
  }

  private goToNextStep(): void {
    // The capabilities of the site depend on its devices.
    this.capabilitiesService.forceRefresh();
    void this.stepBaseService.nextStep();
  }

  private goToErrorPage(): void {
    // The cloud may have replaced the device although the call failed. The new inventory shows it if the user starts
    // again.
    this.inventoryService.forceRefresh();
    // The error page takes the place of this page in the history. Otherwise going back could open
    // this page anew, and its `ngOnInit` would send the replacement again.
    void this.navController.navigateForward(`${this.stepBaseService.baseUrl}/replace-device-error`, {
      replaceUrl: true,
    });
  }
}
