/*
 * Shows the name of the site that has just been created, as the end of its set-up. The page
 * expects the site to be selected already, and only leads forward: the header has no back button,
 * and the back key does the same as the button in the footer.
 */
import { Component, inject } from '@angular/core';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { onBackKey } from '@mobile/components/back-key';
import { InitialSetupFrameModule } from '../setup-frame/initial-setup-frame-module';
import { InitialSetupStepService } from '../steps/initial-setup-step-service';

/** Says that the new site has been created. */
@Component({
  selector: 'app-network-created',
  imports: [InitialSetupFrameModule],
  template: `
    <ion-header id="network-created-page-header">
      <app-initial-setup-header pageName="network-created" hideBackButton />
    </ion-header>
    <ion-content id="network-created-page-content" [scrollY]="false">
      <app-initial-setup-content
        pageHeader="network-created.header"
        pastilleIcon="kob-site-groups"
        pastilleAnimation="animatePulseOnce"
      >
        <app-font-resize-text [text]="siteName" />
      </app-initial-setup-content>
    </ion-content>
    <ion-footer>
      <app-button-square
        id="network-created-show-network-button"
        type="primary"
        title="initial-setup-buttons.show-network"
        (buttonClick)="stepBaseService.nextStep()"
      />
    </ion-footer>
  `,
  styles: `
    /* In the same place as on the previous pages, which searched for devices. */
    app-initial-setup-content {
      display: grid;
      box-sizing: border-box;
      align-content: center;
      min-height: 100%;
      padding-bottom: 4.8rem;

      /* On a low screen, the button would be out of sight. */
      @container app (height < 45rem) {
        padding-bottom: 0;
      }
    }

    app-font-resize-text {
      font-size: 2.6rem;
      font-weight: 700;
      text-align: center;
    }
  `,
})
export class NetworkCreatedPage {
  protected readonly stepBaseService = inject(InitialSetupStepService);
  /**
   * Read once, when the page is constructed, so a later selection doesn't change the text.
   * NetworkLocationPage.showSite() selects the site before it moves on, which is why the name is
   * there in time. Without a selected site the name is undefined, and nothing is thrown.
   */
  protected readonly siteName = inject(SelectedSiteService).getSelected()?.name;

  constructor() {
    // Tells the shared service where the flow stands before the button or the back key can ask for
    // the next step.
    this.stepBaseService.setCurrentStep(InitialSetupStep.READY);
    // The site exists by now, so going back to the form that creates one would make no sense.
    onBackKey(() => void this.stepBaseService.nextStep());
  }
}
