/*
 * Lets the user choose between wireless devices, wired ones and both for a new site. The radio
 * group is bound directly to the topology in the cacheData of the step service, so a tap is stored
 * at once and there is nothing to save when the page is left. Later steps read the choice from the
 * same object.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { NetworkTopology } from '@common/sites/network-topology';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { InitialSetupFrameModule } from '../setup-frame/initial-setup-frame-module';
import { InitialSetupStepService } from '../steps/initial-setup-step-service';

/**
 * The value is the topology object itself, so that the radio group can write it to the setup
 * without a lookup by id. The id is asserted to be present, so a topology passed in here must have
 * one.
 */
const toItem = (topology: NetworkTopology, label: string, labelIcon: string): RadioItem<NetworkTopology> => ({
  id: topology.id!,
  value: topology,
  label,
  labelIcon,
});

/** Asks which kinds of devices the new site will have. */
@Component({
  selector: 'app-network-topology',
  imports: [FormsModule, InitialSetupFrameModule],
  template: `
    <ion-header id="network-topology-page-header">
      <app-initial-setup-header pageName="network-topology" />
    </ion-header>
    <ion-content id="network-topology-page-content">
      <app-initial-setup-content pageHeader="network-topology.header" imgDescriptionTop="network-topology.text-top">
        <div class="card">
          <app-radio-group-block
            [radioItems]="topologies"
            [enableLabelColorSelector]="false"
            [(ngModel)]="setup.topology"
          />
        </div>
      </app-initial-setup-content>
    </ion-content>
    <ion-footer>
      <app-initial-setup-footer pageName="network-topology" />
    </ion-footer>
  `,
})
export class NetworkTopologyPage {
  private readonly stepBaseService = inject(InitialSetupStepService);

  protected readonly setup = this.stepBaseService.cacheData;
  /**
   * These are the shared NetworkTopology constants, so the one that the constructor selects is the
   * very object in the first item.
   */
  protected readonly topologies = [
    toItem(NetworkTopology.WIRELESS, 'network-topology.topology-ap', 'kob-device-ap'),
    toItem(NetworkTopology.WIRED, 'network-topology.topology-switch', 'kob-device-switch'),
    toItem(NetworkTopology.WIRELESS_AND_WIRED, 'network-topology.topology-both', 'kob-device-ap-switch'),
  ];

  constructor() {
    this.stepBaseService.setCurrentStep(InitialSetupStep.TOPOLOGY);
    // Gives the group a selection from the start, so the user can go on without a tap. It also
    // replaces an earlier choice whenever the page is constructed anew.
    this.setup.topology = NetworkTopology.WIRELESS;
  }
}
