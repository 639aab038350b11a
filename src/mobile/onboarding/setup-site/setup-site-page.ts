/*
 * Opens the set-up flow: puts the step service on the site step, switches to the dark theme and
 * shows an introduction. The frame components do the rest: the footer's button asks the step
 * service for the next step, and the header offers close and help.
 */
import { Component, inject } from '@angular/core';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { type ViewWillEnter } from '@ionic/angular';
import { ThemingService } from '@mobile/shell/platform/theming-service';
import { InitialSetupFrameModule } from '../setup-frame/initial-setup-frame-module';
import { InitialSetupStepService } from '../steps/initial-setup-step-service';

/** First page to set up a new site. */
@Component({
  selector: 'app-setup-site',
  imports: [InitialSetupFrameModule],
  template: `
    <ion-header id="setup-site-page-header">
      <app-initial-setup-header pageName="setup-site" />
    </ion-header>
    <ion-content id="setup-site-page-content">
      <app-initial-setup-content
        pageHeader="setup-site.header"
        imgDescriptionTop="setup-site.text-top"
        pastilleIcon="kob-site-groups"
        imgDescriptionBottom="setup-site.text-bottom"
      />
    </ion-content>
    <ion-footer>
      <app-initial-setup-footer pageName="setup-site" />
    </ion-footer>
  `,
  styles: `
    :host {
      background: var(--page);
    }

    /* The picture is turned, so that its rings are in the corner that is free. */
    :host::before {
      position: absolute;
      inset: 60% 0 0;
      rotate: 180deg;
      background: url('/assets/img/rings.svg') top right / auto 100% no-repeat;
      content: '';
    }

    ion-content {
      --background: transparent;
    }

    ion-footer {
      background: none;
    }
  `,
})
export class SetupSitePage implements ViewWillEnter {
  private readonly themingService = inject(ThemingService);

  constructor() {
    // Runs once for each page instance, so coming back to a page that was kept doesn't start the
    // flow anew. It also comes before the header and footer are created, which use a step service
    // themselves.
    inject(InitialSetupStepService).init(InitialSetupStep.SITE);
  }

  /**
   * Ionic calls this on every entry, also when the user returns, so the dark theme is set again
   * even if another page has changed it.
   */
  ionViewWillEnter(): void {
    this.themingService.enableDarkTheme();
  }
}
