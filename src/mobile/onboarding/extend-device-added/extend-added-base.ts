/*
 * Shared logic of the pages that confirm a single new device or stack. They take the record that
 * the waiting page stored, mark their step as the current one whenever they are about to be shown,
 * and leave either for the device list or for the details of the device, where its name can be
 * edited. Subclasses supply the step and the names.
 */
import { Directive, inject } from '@angular/core';
import { type ViewWillEnter } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { type ExtendNetworkStep } from '@common/onboarding/extend-network-step';
import { onBackKey } from '@mobile/components/back-key';
import { openingAbove } from '@mobile/components/opening-above';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** Says that a device or stack has been added to the site, and offers to name it. The flow ends here. */
@Directive()
export abstract class ExtendAddedBase implements ViewWillEnter {
  private readonly inventoryNavigationService = inject(InventoryNavigationService);
  private readonly navController = inject(NavController);
  private readonly openAbove = openingAbove();
  private readonly stepBaseService = inject(ExtendNetworkStepService);

  protected abstract readonly pageName: string;
  protected abstract readonly step: ExtendNetworkStep;
  protected abstract readonly deviceName: string;
  /**
   * The guards admit a selection of one, so the first record is the one meant. It is set before
   * the subclasses' fields, which may therefore read it.
   */
  protected readonly deviceEntity = this.stepBaseService.cacheData.addedDevices[0];

  constructor() {
    // The back key finishes the flow, as the steps behind this page are done.
    onBackKey(() => void this.onFinish());
  }

  ionViewWillEnter(): void {
    this.stepBaseService.setCurrentStep(this.step);
  }

  protected onGiveItAName(): void {
    // The device list is passed along as the page beneath the details.
    const detailsPath = this.inventoryNavigationService.getDeviceEntityDetailsPathFromDeviceEntity(this.deviceEntity);
    void this.openAbove(this.stepBaseService.deviceListPath, detailsPath, { selectDeviceName: true });
  }

  protected onFinish(): Promise<boolean> {
    return this.navController.navigateRoot(this.stepBaseService.deviceListPath, { animationDirection: 'forward' });
  }
}
