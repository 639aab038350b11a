import { inject, Injectable } from '@angular/core';
import { NavigationCancel, NavigationCancellationCode, Router } from '@angular/router';
import { type FlowData } from '@common/onboarding/flow-data';
import { PermissionStep } from '@common/onboarding/permission-step';
import {
  type StepDirection,
  type StepNavigation,
  type StepNavigationExtras,
  type WizardStep,
  WizardNavigatorBase,
} from '@common/onboarding/wizard-navigator-base';
import { type WorkFlowType } from '@common/onboarding/work-flow-type';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { NetworkTopology } from '@common/sites/network-topology';
import { NavController } from '@ionic/angular/nav-controller';
import { BleService } from '@mobile/shell/platform/ble-service';
import { PlatformService } from '@mobile/shell/platform/platform-service';

/**
 * Base of the services that know the steps of a flow. The route of each flow provides its own service under this class,
 * so that pages used by several flows can inject it:
 *
 *     providers: [InitialSetupStepService, { provide: StepBaseService, useExisting: InitialSetupStepService }]
 */
@Injectable()
export abstract class StepBaseService<Data extends FlowData = FlowData> extends WizardNavigatorBase<Data> {
  abstract readonly currentWorkFlowType: WorkFlowType;

  protected readonly bluetoothService = inject(BleService);
  protected readonly navController = inject(NavController);
  protected readonly platformService = inject(PlatformService);
  protected readonly selectedSiteService = inject(SelectedSiteService);
  private readonly router = inject(Router);

  /** The page that opens at the end of the flows of an open site. */
  get deviceListPath(): string {
    return `${this.sitePath}/tabs/inventory/device-list`;
  }

  protected get sitePath(): string {
    return sitePath(this.selectedSiteService.getSelectedId() ?? '');
  }

  /** Called when the user leaves the flow for good. */
  cancel(): void {}

  /** Skips the steps that ask for a permission if the user doesn't want a search, or the phone already allows it. */
  protected async skipStep({ step }: WizardStep): Promise<boolean> {
    const { bluetoothService, platformService } = this;
    const isSearchWanted =
      this.cacheData.topology !== NetworkTopology.WIRED && bluetoothService.isAutomaticSearchRequested;
    if (step === PermissionStep.ENABLE_LOCATION) {
      return !isSearchWanted || platformService.isIos || bluetoothService.isLocationAllowed();
    }
    if (step === PermissionStep.ENABLE_BLUETOOTH) {
      const isItsTurn = isSearchWanted && (platformService.isIos || (await bluetoothService.isLocationAllowed()));
      return !isItsTurn || bluetoothService.isBluetoothAllowed();
    }
    return false;
  }

  protected async routeTo(
    path: string,
    direction: StepDirection,
    extras?: StepNavigationExtras,
  ): Promise<StepNavigation> {
    let isRefused = false;
    const watching = this.router.events.subscribe((event) => {
      if (event instanceof NavigationCancel) {
        isRefused = event.code === NavigationCancellationCode.GuardRejected;
      }
    });
    try {
      const isOpen = await this.navigate(path, direction, extras);
      return isOpen ? 'opened' : isRefused ? 'refused' : 'overtaken';
    } finally {
      watching.unsubscribe();
    }
  }

  private navigate(path: string, direction: StepDirection, extras?: StepNavigationExtras): Promise<boolean> {
    switch (direction) {
      case 'root':
        return this.navController.navigateRoot(path, extras);
      case 'back':
        return this.navController.navigateBack(path, extras);
      case 'forward':
        return this.navController.navigateForward(path, extras);
    }
  }
}
