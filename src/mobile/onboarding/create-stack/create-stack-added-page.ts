/*
 * Confirms the new stack by name and offers two ways on: to the stack's details to name it, or to
 * the device list. The stack comes from CreateStackService, where the page before stored it. The
 * back key acts like the finish button, and the toolbar has no back button, so neither leads back
 * into the finished flow.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { sitePath } from '@common/session/site-path';
import { onBackKey } from '@mobile/components/back-key';
import { openingAbove } from '@mobile/components/opening-above';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { CreateStackService } from './create-stack-service';

/** Says that the stack has been created, and offers to name it. */
@Component({
  selector: 'app-create-stack-added',
  imports: [SharedModule],
  template: `
    <ion-header id="create-stack-added-page-header">
      <app-plain-toolbar text="device-stack-create.title" hideBackButton><app-alerts-button /></app-plain-toolbar>
    </ion-header>

    <ion-content id="create-stack-added-page-content">
      <div class="middle">
        <app-pastille icon="kob-switch-stacking-found" animation="animatePulseOnce" />
        <p class="lead" role="status">
          {{ 'device-stack-create-added.text' | translate | replace: { stackName: deviceStack?.name } }}
        </p>
      </div>
    </ion-content>

    <ion-footer>
      <app-button-square
        id="extend-device-button-name"
        type="primary"
        title="device-stack-create-added.button-name"
        (buttonClick)="onGiveItAName()"
      />
      <app-button-square
        id="extend-device-added-finish-button"
        title="device-stack-create-added.button-finish"
        (buttonClick)="onFinish()"
      />
    </ion-footer>
  `,
  styles: `
    /* In the same place as on the previous page, which waited for the stack. */
    .middle {
      display: grid;
      align-content: center;
      min-height: 100%;
    }
  `,
})
export class CreateStackAddedPage {
  private readonly inventoryNavigationService = inject(InventoryNavigationService);
  private readonly navController = inject(NavController);
  private readonly openAbove = openingAbove();
  private readonly deviceListPath = `${sitePath(inject(SITE_ID))}/tabs/inventory/device-list`;

  /**
   * Read once, so it must be set before this page is created. If it isn't, the text has no name to
   * fill in and the details path is built with an empty ID.
   */
  protected readonly deviceStack = inject(CreateStackService).deviceStack;

  constructor() {
    onBackKey(() => void this.onFinish());
  }

  protected onGiveItAName(): void {
    // Both paths are handed over: the device list as the page below, and the stack's details above
    // it. The selectDeviceName flag goes along with them for the details page.
    const path = this.inventoryNavigationService.getDeviceStackDetailsPath(this.deviceStack?.id ?? '');
    void this.openAbove(this.deviceListPath, path, { selectDeviceName: true });
  }

  protected onFinish(): Promise<boolean> {
    // Making the list the root drops the pages of the flow from Ionic's page stack. A root
    // navigation has no direction of its own, so the forward animation is requested explicitly.
    return this.navController.navigateRoot(this.deviceListPath, { animationDirection: 'forward' });
  }
}
