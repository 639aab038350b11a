/*
 * Shows a page of the initial setup whose text and pictures depend on the network described in the
 * cached setup data. The choice is made once, when the page is created, and the template hands it
 * to the shared content component. The constructor also reports the page to the flow's service as
 * the current step.
 */
import { Component, inject } from '@angular/core';
import { type InitialSetup } from '@common/onboarding/initial-setup';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { NetworkTopology } from '@common/sites/network-topology';
import { SiteConnectionType } from '@common/sites/site-connection-type';
import { InitialSetupFrameModule } from '../setup-frame/initial-setup-frame-module';
import { InitialSetupStepService } from '../steps/initial-setup-step-service';

/**
 * A prefix of file names, not a folder: the switch picture is stand-by-switch.png inside
 * initial-setup.
 */
const PICTURES = './assets/img/initial-setup/stand-by';

/** Explains which lights a device shows when it is ready to be found. */
@Component({
  selector: 'app-stand-by',
  imports: [InitialSetupFrameModule],
  template: `
    <ion-header id="stand-by-page-header">
      <app-initial-setup-header pageName="stand-by" />
    </ion-header>
    <ion-content id="stand-by-page-content">
      <app-initial-setup-content
        pageHeader="stand-by.header"
        [imgDescriptionTop]="content.text"
        [imgSrc]="content.pictures"
      />
    </ion-content>
    <ion-footer>
      <app-initial-setup-footer pageName="stand-by" completeText="initial-setup-buttons.find-device" />
    </ion-footer>
  `,
})
export class StandByPage {
  private readonly stepBaseService = inject(InitialSetupStepService);

  protected readonly content = getContent(this.stepBaseService.cacheData);

  constructor() {
    this.stepBaseService.setCurrentStep(InitialSetupStep.STAND_BY);
  }
}

/**
 * The topology wins over the connection type, so a wired network gets the switch picture even with
 * a gateway. Any other topology than wired or wireless, including one not chosen yet, is decided
 * by the connection type.
 */
function getContent({ topology, connectionType }: InitialSetup): { text: string; pictures: string[] } {
  if (topology === NetworkTopology.WIRED) {
    return { text: 'stand-by.text-top-switch', pictures: [`${PICTURES}-switch.png`] };
  }
  if (topology === NetworkTopology.WIRELESS) {
    return { text: 'stand-by.text-top-ap-or-both', pictures: [`${PICTURES}-ap.png`] };
  }
  return connectionType === SiteConnectionType.GATEWAY
    ? { text: 'stand-by.text-top-elvaro', pictures: [`${PICTURES}-elvaro.png`] }
    : { text: 'stand-by.text-top-ap-or-both', pictures: [`${PICTURES}-ap.png`, `${PICTURES}-switch.png`] };
}
