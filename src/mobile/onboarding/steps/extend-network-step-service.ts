import { Injectable } from '@angular/core';
import { ExtendNetworkCacheData } from '@common/onboarding/extend-network-cache-data';
import { ExtendNetworkStep } from '@common/onboarding/extend-network-step';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { PermissionStep } from '@common/onboarding/permission-step';
import { type WizardStep } from '@common/onboarding/wizard-navigator-base';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { StepBaseService } from './step-base-service';

/** The steps that add devices to the open site. Guards skip the steps that the selected devices don't need. */
@Injectable()
export class ExtendNetworkStepService extends StepBaseService<ExtendNetworkCacheData> {
  readonly currentWorkFlowType = WorkFlowType.ExtendNetwork;
  cacheData = new ExtendNetworkCacheData();

  constructor() {
    super();
    // Each page of the flow can be opened directly by its address, so the flow is initialised here.
    this.init(ExtendNetworkStep.EXTEND_NETWORK);
  }

  get baseUrl(): string {
    return `${this.sitePath}/inventory/extend-network`;
  }

  protected clearCache(): void {
    this.cacheData = new ExtendNetworkCacheData();
    this.bluetoothService.isAutomaticSearchRequested = false;
  }

  protected override async skipStep(step: WizardStep): Promise<boolean> {
    return step.step === ExtendNetworkStep.INTERNAL_SCAN ? !this.cacheData.isInternalSearch : super.skipStep(step);
  }

  protected initSteps(): void {
    const { baseUrl } = this;
    // Replaced by the next page, so that the user can't go back to a page that has done its work.
    const routeNavigationExtras = { replaceUrl: true };
    const steps: WizardStep[] = [
      { step: ExtendNetworkStep.EXTEND_NETWORK, routePath: baseUrl },
      {
        step: InitialSetupStep.ADD_DEVICE,
        routePath: `${baseUrl}/add-new-devices`,
        helpRoutePath: '/help/help-add-devices-camera',
      },
      {
        step: PermissionStep.ENABLE_LOCATION,
        routePath: `${baseUrl}/enable-location`,
        helpRoutePath: '/help/help-bluetooth',
        routeNavigationExtras,
      },
      {
        step: PermissionStep.ENABLE_BLUETOOTH,
        routePath: `${baseUrl}/enable-bluetooth`,
        helpRoutePath: '/help/help-bluetooth',
        routeNavigationExtras,
      },
      { step: ExtendNetworkStep.INTERNAL_SCAN, routePath: `${baseUrl}/extend-devices-list` },
      { step: ExtendNetworkStep.DEVICE_ADD, routePath: `${baseUrl}/extend-device-add`, routeNavigationExtras },
      { step: ExtendNetworkStep.WIRELESS, routePath: `${baseUrl}/extend-network-wireless`, routeNavigationExtras },
      { step: ExtendNetworkStep.DEVICE_ADDED, routePath: `${baseUrl}/extend-device-added` },
      { step: ExtendNetworkStep.DEVICE_STACK_ADDED, routePath: `${baseUrl}/extend-device-stack-added` },
      { step: ExtendNetworkStep.DEVICE_LIST, routePath: this.deviceListPath },
    ];
    steps.forEach((step) => this.addStep(step));
  }
}
