/*
 * Starts the flow that adds devices to a site, and decides who will search for them. Whenever the
 * page is shown, pageLoaded resets the step service and reads the capabilities and the inventory.
 * search() then writes the decisions to the shared cacheData and moves on, and
 * ExtendAddNewDevicesGuard later reads them from there. onShowMeHow() leads to the help pages
 * instead.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { ExtendNetworkStep } from '@common/onboarding/extend-network-step';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { combineLatest, defer, map, startWith } from 'rxjs';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** First page to add devices to a site: explains how to prepare them. */
@Component({
  selector: 'app-extend-network',
  imports: [SharedModule],
  templateUrl: './extend-network-page.html',
  styles: `
    .column {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }

    .bottom {
      margin-top: auto;
    }
  `,
})
export class ExtendNetworkPage {
  private readonly capabilities = inject(CapabilitiesService);
  private readonly inventoryService = inject(InventoryService);
  private readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);
  protected readonly stepBaseService = inject(ExtendNetworkStepService);

  protected readonly pageName = 'extend-network';
  protected readonly shouldExtendOutdoor = signal(false);
  /**
   * Belongs to the page instance and isn't reset by pageLoaded, unlike shouldExtendOutdoor. Once
   * acknowledged, the warning doesn't come back when the same instance is shown again.
   */
  private wasOutdoorMeshWarningShown = false;

  private readonly deviceUpCount = computed(() => this.inventoryService.getDeviceContainer().deviceUpCount);
  /**
   * A site with an outdoor regulatory installation gets no option, because search() sets
   * shouldExtendOutdoor for it in any case. The others need at least one device that is up, as
   * well as support for the outdoor mesh.
   */
  protected readonly showExtendMeshOption = computed(
    () =>
      !this.capabilities.isOutdoorRegulatoryInstallation &&
      this.deviceUpCount() > 0 &&
      this.capabilities.isExtendOutdoorMeshSupported,
  );

  /** Resets the flow each time the page is shown, and reads what the site supports. */
  protected readonly pageLoaded = whileShown(
    defer(() => {
      // Inside defer(), this runs at each subscription and not just once when the field is
      // created. It comes before the reads, so that they start from a fresh flow.
      this.stepBaseService.init(ExtendNetworkStep.EXTEND_NETWORK);
      this.shouldExtendOutdoor.set(false);
      this.capabilities.forceRefresh();
      // combineLatest() emits nothing until both sources have emitted, so the value stays false
      // until the capabilities and the inventory have both answered.
      return combineLatest([
        this.capabilities.isCapabilitiesInitializedObservable(),
        this.inventoryService.initialize(),
      ]).pipe(
        map(() => true),
        startWith(false),
      );
    }),
  );

  protected toggleOutdoorMesh(value: boolean): void {
    this.shouldExtendOutdoor.set(value);
    if (value && !this.wasOutdoorMeshWarningShown) {
      void this.popupService.ask({
        message: 'extend-network.outdoor-mesh-warning',
        buttonItems: [
          {
            id: 'mesh-warning-acknowledge',
            text: 'popup-confirm.button-ok',
            // Set by the button and not when the popup opens. Until the user has tapped it,
            // switching the option on shows the warning again.
            handler: () => (this.wasOutdoorMeshWarningShown = true),
          },
        ],
      });
    }
  }

  protected search(): void {
    const { cacheData } = this.stepBaseService;
    // With 2 devices up this is true, and the guard keeps the page for the search by phone closed.
    // With 0 it is false, and the phone has to search. Both answers must be in the cache before
    // nextStep(), because guards read them during the navigation.
    cacheData.isInternalSearch = this.deviceUpCount() > 0;
    cacheData.shouldExtendOutdoor = this.shouldExtendOutdoor() || this.capabilities.isOutdoorRegulatoryInstallation;
    void this.stepBaseService.nextStep();
  }

  /**
   * The names must match paths in extendNetworkRoutes. The first leads to the general help page,
   * the second straight to the one for a connection by air.
   */
  protected onShowMeHow(): void {
    const page = this.capabilities.isExtendNetworkWithWireSupported
      ? 'extend-network-assistance'
      : 'extend-assistant-air';
    void this.navController.navigateForward(`${this.stepBaseService.baseUrl}/${page}`);
  }
}
