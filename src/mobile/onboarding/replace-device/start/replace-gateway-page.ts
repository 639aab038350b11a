/*
 * Explains what to do before the gateway is replaced and starts the search when the user
 * continues. The gateway's id comes from the route and goes straight to `replacementSearch`, which
 * also leaves for the device list if the gateway is no longer in the inventory.
 */
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { SharedModule } from '@mobile/components/shared-module';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';
import { replacementSearch } from './replacement-search';

/** First page to replace the primary Wi-Fi router. */
@Component({
  selector: 'app-replace-gateway',
  imports: [SharedModule],
  template: `
    <ion-header id="replace-gateway-page-header">
      <app-toolbar text="replace-gateway.title" [back]="stepBaseService.deviceListPath" />
    </ion-header>

    <ion-content id="replace-gateway-page-content">
      <app-page-header title="replace-gateway.header" iconClass="kob-replace-gateway" />
      @for (paragraph of $any('replace-gateway.text' | translate); track $index) {
        <p>{{ paragraph }}</p>
      }
    </ion-content>

    <ion-footer>
      <app-button-square
        id="replace-gateway-continue-button"
        type="primary"
        title="replace-gateway.button-continue"
        (buttonClick)="search()"
      />
    </ion-footer>
  `,
})
export class ReplaceGatewayPage {
  private readonly navController = inject(NavController);
  protected readonly stepBaseService = inject(ReplaceDeviceStepService);

  /**
   * Must be a field initialiser or run in the constructor, since `replacementSearch` calls
   * `inject` and `effect`. It expects a signal, so the id, which doesn't change here, is wrapped
   * in one.
   */
  protected readonly search = replacementSearch(signal(inject(ActivatedRoute).snapshot.params['id']), () =>
    this.navController.navigateBack(this.stepBaseService.deviceListPath),
  );
}
