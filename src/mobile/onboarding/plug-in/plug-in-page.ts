/*
 * Shows one step of the initial setup: a picture between two texts, chosen by the kind of site.
 * The topology is read once from the cache of the step service, when the page is created. It picks
 * the picture and, together with the connection type, the prefix of the text keys, to which the
 * template appends ".text-top" and ".text-bottom". A later change of the cache doesn't reach an
 * open page, because the fields are plain values.
 */
import { Component, inject } from '@angular/core';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { NetworkTopology } from '@common/sites/network-topology';
import { SiteConnectionType } from '@common/sites/site-connection-type';
import { InitialSetupFrameModule } from '../setup-frame/initial-setup-frame-module';
import { InitialSetupStepService } from '../steps/initial-setup-step-service';

/**
 * Explains how to connect the new devices.
 * Texts: plug-in.private-network.*, plug-in.with-internal-ap-router.*, plug-in.switch-only.*
 */
@Component({
  selector: 'app-plug-in',
  imports: [InitialSetupFrameModule],
  template: `
    <ion-header id="plug-in-page-header">
      <app-initial-setup-header pageName="plug-in" />
    </ion-header>
    <ion-content id="plug-in-page-content">
      <app-initial-setup-content
        pageHeader="plug-in.header"
        [imgDescriptionTop]="texts + '.text-top'"
        [imgSrc]="picture"
        [imgDescriptionBottom]="texts + '.text-bottom'"
      />
    </ion-content>
    <ion-footer>
      <app-initial-setup-footer pageName="plug-in" completeText="initial-setup-buttons.step-completed" />
    </ion-footer>
  `,
})
export class PlugInPage {
  private readonly stepBaseService = inject(InitialSetupStepService);
  /**
   * Must stay above `texts` and `picture`: field initializers run in order, and both read it.
   */
  private readonly isWired = this.stepBaseService.cacheData.topology === NetworkTopology.WIRED;

  protected readonly texts = this.getTexts();
  protected readonly picture = `./assets/img/initial-setup/${this.isWired ? 'plug-in-switch' : 'plug-in'}.png`;

  constructor() {
    this.stepBaseService.setCurrentStep(InitialSetupStep.PLUG_IN);
  }

  private getTexts(): string {
    // A wired site gets the switch texts whatever its connection type, which is read only after
    // this check.
    if (this.isWired) {
      return 'plug-in.switch-only';
    }
    const { connectionType } = this.stepBaseService.cacheData;
    return connectionType === SiteConnectionType.GATEWAY
      ? 'plug-in.with-internal-ap-router'
      : 'plug-in.private-network';
  }
}
