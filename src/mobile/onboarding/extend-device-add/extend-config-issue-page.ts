/*
 * Closes a failed attempt to add devices, in one of two forms chosen by the `hasJoined` flag in
 * the step service's cached data. The waiting page stores that flag before it navigates here, and
 * this page reads it once, while it is being created. The flag then decides the texts, the button
 * and where the user goes on leaving.
 */
import { Component, inject } from '@angular/core';
import { ExtendNetworkStep } from '@common/onboarding/extend-network-step';
import { onBackKey } from '@mobile/components/back-key';
import { SharedModule } from '@mobile/components/shared-module';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** Says that the new devices couldn't be added or didn't start. */
@Component({
  selector: 'app-extend-config-issue',
  imports: [SharedModule],
  template: `
    <ion-header [id]="pageName + '-page-header'">
      <app-plain-toolbar text="extend-devices-list.title" hideBackButton><app-alerts-button /></app-plain-toolbar>
    </ion-header>
    <ion-content [id]="pageName + '-page-content'">
      <app-page-header iconClass="kob-alert" [title]="texts + '.header'" />
      @for (paragraph of $any(texts + '.text' | translate); track $index) {
        <p>{{ paragraph }}</p>
      }
    </ion-content>
    <ion-footer>
      <app-button-square
        type="primary"
        [id]="pageName + (hasJoined ? '-devices-button' : '-start-over-button')"
        [title]="texts + (hasJoined ? '.button-devices' : '.button-start-over')"
        (buttonClick)="leave()"
      />
    </ion-footer>
  `,
})
export class ExtendConfigIssuePage {
  private readonly stepBaseService = inject(ExtendNetworkStepService);

  protected readonly pageName = 'extend-config-issue';
  /**
   * Has to stay above `texts`, which reads it: field initializers run from top to bottom.
   */
  protected readonly hasJoined = this.stepBaseService.cacheData.hasJoined;
  /**
   * The title's key, for example, becomes `extend-config-issue.joined.header` if the devices have
   * joined, otherwise `extend-config-issue.header`.
   */
  protected readonly texts = this.hasJoined ? 'extend-config-issue.joined' : 'extend-config-issue';

  constructor() {
    // The back key takes the same way out as the button, so both end on the same page.
    onBackKey(() => this.leave());
  }

  /** If the devices have been added, opens the list of devices: a search wouldn't find them again. */
  protected leave(): void {
    void (this.hasJoined
      ? this.stepBaseService.goToStep(ExtendNetworkStep.DEVICE_LIST)
      : this.stepBaseService.goToFirstStep());
  }
}
