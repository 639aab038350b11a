import { Component, inject } from '@angular/core';
import { onBackKey } from '@mobile/components/back-key';
import { SharedModule } from '@mobile/components/shared-module';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** The new devices did not join, or did not come up. */
@Component({
  selector: 'app-extend-config-issue',
  imports: [SharedModule],
  template: `
    <ion-header [id]="pageName + '-page-header'">
      <ion-toolbar>
        <ion-title>{{ 'extend-devices-list.title' | translate }}</ion-title>
        <ion-buttons slot="end"><app-alerts-button /></ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content [id]="pageName + '-page-content'">
      <app-page-header title="extend-config-issue.header" iconClass="kob-alert" />
      @for (paragraph of $any('extend-config-issue.text' | translate); track $index) {
        <p>{{ paragraph }}</p>
      }
    </ion-content>
    <ion-footer>
      <app-button-square
        type="primary"
        title="extend-config-issue.button-start-over"
        [id]="pageName + '-start-over-button'"
        (buttonClick)="onStartOver()"
      />
    </ion-footer>
  `,
})
export class ExtendConfigIssuePage {
  private readonly stepBaseService = inject(ExtendNetworkStepService);

  protected readonly pageName = 'extend-config-issue';

  constructor() {
    onBackKey(() => this.onStartOver());
  }

  protected onStartOver(): void {
    void this.stepBaseService.goToFirstStep();
  }
}
