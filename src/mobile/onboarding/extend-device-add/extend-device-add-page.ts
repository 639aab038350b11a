/*
 * Runs the base class's work on the selection kept in the step service, and shows a spinner with
 * the number of devices meanwhile. The base class starts in `ngOnInit` and reports its outcome
 * through one of four hooks. Three of them mean success: they store the new records and go to the
 * next step. The fourth stores whether the devices had joined and opens the error page.
 */
import { Component, inject } from '@angular/core';
import { type ViewWillEnter } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { ExtendNetworkStep } from '@common/onboarding/extend-network-step';
import { onBackKey } from '@mobile/components/back-key';
import { SharedModule } from '@mobile/components/shared-module';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';
import { ExtendNetworkBase } from './extend-network-base';

/** Waits while the new devices are added to the site. */
@Component({
  selector: 'app-extend-device-add',
  imports: [SharedModule],
  template: `
    <ion-header id="extend-device-add-page-header">
      <app-plain-toolbar text="extend-devices-list.title" hideBackButton />
    </ion-header>
    <ion-content id="extend-device-add-page-content">
      <app-loading-spinner size="14rem" [message]="deviceCount | i18nPlural: spinnerTextMapping" />
    </ion-content>
  `,
})
export class ExtendDeviceAddPage extends ExtendNetworkBase implements ViewWillEnter {
  private readonly navController = inject(NavController);
  private readonly stepBaseService = inject(ExtendNetworkStepService);

  protected readonly devices = this.stepBaseService.cacheData.devices;
  protected readonly deviceStacks = this.stepBaseService.cacheData.deviceStacks;
  /**
   * Counts the members of the stacks too: two single devices and a stack of three make 5.
   */
  protected readonly deviceCount = this.deviceStacks.reduce(
    (count, stack) => count + stack.devices.length,
    this.devices.length,
  );

  constructor() {
    super();
    // The empty handler keeps the back key from leaving the page while the devices are being
    // added.
    onBackKey(() => {});
  }

  ionViewWillEnter(): void {
    this.stepBaseService.setCurrentStep(ExtendNetworkStep.DEVICE_ADD);
  }

  protected onSetupWirelessNetwork(): void {
    this.goOn();
  }

  protected onGoBackToInventory(): void {
    this.goOn();
  }

  protected singleDeviceAdded(): void {
    this.goOn();
  }

  protected onError(hasJoined: boolean): void {
    // Has to be stored before navigating, because the error page reads the flag while it is being
    // created.
    this.stepBaseService.cacheData.hasJoined = hasJoined;
    void this.navController.navigateForward(`${this.stepBaseService.baseUrl}/extend-config-issue`, {
      replaceUrl: true,
    });
  }

  /** Opens the next step. The guards of the steps skip those that aren't needed. */
  private goOn(): void {
    // The page that confirms the adding takes its device or stack from here, so this comes before
    // `nextStep`.
    this.stepBaseService.cacheData.addedDevices = this.addedDevices;
    void this.stepBaseService.nextStep();
  }
}
