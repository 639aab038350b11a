/*
 * Lists the pages for exchanging a device and holds the data they share. The flow is started
 * through init with a step, the id of the old device and the path of the first page; the other
 * pages are addressed below that path, and the old device is looked up in the site's inventory.
 * StepBaseService decides whether the permission steps are skipped. ReplaceGatewayStepService
 * reuses all of it under another work flow type.
 */
import { inject, Injectable } from '@angular/core';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { PermissionStep } from '@common/onboarding/permission-step';
import { ReplaceDeviceCacheData } from '@common/onboarding/replace-device-cache-data';
import { ReplaceDeviceStep } from '@common/onboarding/replace-device-step';
import { type WizardStep } from '@common/onboarding/wizard-navigator-base';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SiteInjectorHolder } from '@mobile/site-services/site-injector-holder';
import { StepBaseService } from './step-base-service';

/** The steps that replace a device of the open site. It can be a member of a stack. */
@Injectable()
export class ReplaceDeviceStepService extends StepBaseService<ReplaceDeviceCacheData> {
  /**
   * Typed as the whole enum, because the narrower type of this one value would not let the
   * subclass override it with ReplaceGateway.
   */
  readonly currentWorkFlowType: WorkFlowType = WorkFlowType.ReplaceDevice;

  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);

  /**
   * Has to stay below inventoryFormatterService, which this initialiser reads.
   */
  cacheData = new ReplaceDeviceCacheData(this.inventoryFormatterService);
  /** The path of the first page. The paths of the others begin with it. */
  baseUrl = '';

  override init(step: string, oldDeviceId?: string, baseUrl = this.baseUrl): void {
    // Set before the steps are built: initSteps copies the path into them, so a later change would
    // not reach them. A call without baseUrl keeps the previous path.
    this.baseUrl = baseUrl;
    super.init(step);
    // Stored after super.init, because clearCache replaces cacheData and the old device would go
    // with it. The inventory is fetched from the holder on each call instead of being kept in a
    // field.
    this.cacheData.oldDevice = this.siteInjectorHolder.get(InventoryService).findDeviceById(oldDeviceId);
  }

  protected clearCache(): void {
    this.cacheData = new ReplaceDeviceCacheData(this.inventoryFormatterService);
    this.bluetoothService.isAutomaticSearchRequested = false;
  }

  protected initSteps(): void {
    const { baseUrl } = this;
    const helpRoutePath = '/help/help-bluetooth';
    // The pages replace each other, so "back" leads to the first one.
    const routeNavigationExtras = { replaceUrl: true };
    // deviceListPath is read here, so the last step leads to the site that is selected while the
    // steps are being built.
    const steps: WizardStep[] = [
      { step: ReplaceDeviceStep.REPLACE_DEVICE, routePath: baseUrl },
      {
        step: ReplaceDeviceStep.REPLACE_ADD_NEW_DEVICE,
        routePath: `${baseUrl}/replace-add-new-device`,
        routeNavigationExtras,
      },
      {
        step: PermissionStep.ENABLE_LOCATION,
        routePath: `${baseUrl}/enable-location`,
        helpRoutePath,
        routeNavigationExtras,
      },
      {
        step: PermissionStep.ENABLE_BLUETOOTH,
        routePath: `${baseUrl}/enable-bluetooth`,
        helpRoutePath,
        routeNavigationExtras,
      },
      {
        step: ReplaceDeviceStep.REPLACE_DEVICE_CONFIGURATION,
        routePath: `${baseUrl}/replace-device-configuration`,
        routeNavigationExtras,
      },
      {
        step: ReplaceDeviceStep.REPLACE_DEVICE_CONFIGURED,
        routePath: `${baseUrl}/replace-device-configured`,
        routeNavigationExtras,
      },
      { step: ReplaceDeviceStep.INVENTORY_DEVICE_LIST, routePath: this.deviceListPath },
    ];
    steps.forEach((step) => this.addStep(step));
  }
}
