/*
 * Offers two ways on: resuming returns to the page the user came from, cancelling hands over to
 * the step service. The header's close button leads here. This page hides that button and the
 * help, so the two footer buttons are the ways out that it shows.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { InitialSetupFrameModule } from '../setup-frame/initial-setup-frame-module';
import { StepBaseService } from '../steps/step-base-service';

/** Asks the user before the set-up of a new site is cancelled. */
@Component({
  selector: 'app-setup-cancel',
  imports: [InitialSetupFrameModule],
  template: `
    <ion-header id="setup-cancel-page-header">
      <app-initial-setup-header pageName="setup-cancel" hideBackButton hideHelpSection />
    </ion-header>
    <ion-content id="setup-cancel-page-content">
      <app-initial-setup-content
        pageHeader="setup-cancel.header"
        imgDescriptionTop="setup-cancel.text-top"
        pastilleIcon="kob-close-circled"
        imgDescriptionBottom="setup-cancel.text-bottom"
      />
    </ion-content>
    <ion-footer>
      <app-button-square
        id="setup-cancel-cancel-back-button"
        type="primary"
        title="initial-setup-buttons.resume"
        (buttonClick)="resume()"
      />
      <app-button-square
        id="setup-cancel-cancel-button"
        title="initial-setup-buttons.cancel"
        (buttonClick)="stepBaseService.cancel()"
      />
    </ion-footer>
  `,
})
export class SetupCancelPage {
  protected readonly stepBaseService = inject(StepBaseService);
  private readonly navController = inject(NavController);

  /**
   * The header opens this page with a forward navigation, so the interrupted page is still beneath
   * it and popping reveals it as it was left.
   */
  protected resume(): void {
    void this.navController.pop();
  }
}
