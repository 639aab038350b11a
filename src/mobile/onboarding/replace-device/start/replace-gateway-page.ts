import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { SharedModule } from '@mobile/components/shared-module';
import { ReplaceStartBase } from './replace-start-base';

/** Begins to replace the primary Wi-Fi router. */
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
export class ReplaceGatewayPage extends ReplaceStartBase {
  protected readonly oldDeviceId = signal<string>(inject(ActivatedRoute).snapshot.params['id']);
}
