/*
 * Lets the user choose between a private network and a gateway as the connection of the new site,
 * and shows a matching picture. The choice lives in two places: a signal that drives the template,
 * and the setup data of InitialSetupStepService, which outlives a visit to this page. A site with
 * switches only gets no choice, just the picture and its own text.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { NetworkTopology } from '@common/sites/network-topology';
import { SiteConnectionType } from '@common/sites/site-connection-type';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { InitialSetupFrameModule } from '../setup-frame/initial-setup-frame-module';
import { InitialSetupStepService } from '../steps/initial-setup-step-service';

/** Asks how the devices of the new site reach the Internet. */
@Component({
  selector: 'app-connectivity',
  imports: [InitialSetupFrameModule],
  template: `
    <ion-header id="connectivity-page-header">
      <app-initial-setup-header pageName="connectivity" />
    </ion-header>
    <ion-content id="connectivity-page-content">
      <app-initial-setup-content
        pageHeader="getting-started.header"
        [imgDescriptionTop]="isWired ? 'getting-started.text-top-switch-only' : 'getting-started.text-top'"
        [imgSrc]="picture()"
      >
        @if (!isWired) {
          <div class="card">
            <app-radio-group-block
              [radioItems]="connectionTypes"
              [enableLabelColorSelector]="false"
              [ngModel]="connectionType()"
              (radioChange)="choose($any($event))"
            />
          </div>
        }
      </app-initial-setup-content>
    </ion-content>
    <ion-footer>
      <app-initial-setup-footer pageName="connectivity" />
    </ion-footer>
  `,
})
export class ConnectivityPage {
  private readonly stepBaseService = inject(InitialSetupStepService);
  private readonly setup = this.stepBaseService.cacheData;
  /**
   * True only for the mixed topology; a site with switches alone is covered by isWired. It selects
   * the wording of both options and the picture.
   */
  private readonly hasSwitches = this.setup.topology === NetworkTopology.WIRELESS_AND_WIRED;

  protected readonly isWired = this.setup.topology === NetworkTopology.WIRED;
  protected readonly connectionType = signal(this.setup.connectionType);
  protected readonly connectionTypes: RadioItem<SiteConnectionType>[] = [
    {
      id: 'private',
      value: SiteConnectionType.PRIVATE,
      label: this.hasSwitches ? 'getting-started.option-network' : 'getting-started.option-private-network',
    },
    {
      id: 'gateway',
      value: SiteConnectionType.GATEWAY,
      label: this.hasSwitches
        ? 'getting-started.option-with-internal-ap-router-elvaro'
        : 'getting-started.option-with-internal-ap-router',
    },
  ];
  /**
   * The file name is put together from the devices and the connection. Access points with switches
   * and GATEWAY give "ap-switch-with-internal-ap-router.png". A wired site gives
   * "switch-private-network.png" whatever connection type is stored, since it can't be changed
   * here.
   */
  protected readonly picture = computed(() => {
    const devices = this.isWired ? 'switch' : this.hasSwitches ? 'ap-switch' : 'ap';
    const hasRouter = !this.isWired && this.connectionType() === SiteConnectionType.GATEWAY;
    return `./assets/img/initial-setup/${devices}-${hasRouter ? 'with-internal-ap-router' : 'private-network'}.png`;
  });

  constructor() {
    this.stepBaseService.setCurrentStep(InitialSetupStep.INTERNET_CONNECTION);
  }

  protected choose(connectionType: SiteConnectionType): void {
    // The signal updates the radio group and the picture; the setup data keeps the choice for when
    // the page is created again. Both must be written, as the picture doesn't depend on the setup
    // data.
    this.connectionType.set(connectionType);
    this.setup.connectionType = connectionType;
  }
}
