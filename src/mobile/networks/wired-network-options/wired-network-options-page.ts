/*
 * Shows one toggle for the isIgmpSnoopingEnabled setting of a wired network. The toggle displays
 * the value from the inherited network(), and switching it passes the new value to the inherited
 * change(). The page itself neither saves nor asks for confirmation, and the toggle is disabled
 * for users who aren't administrators.
 */
import { Component, inject } from '@angular/core';
import { type WiredNetwork } from '@common/networks/wired-network';
import { SharedModule } from '@mobile/components/shared-module';
import { WiredNetworkService } from '@mobile/site-services/wired-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

/** Chooses whether the switches send multicast traffic only to clients that have requested it. */
@Component({
  selector: 'app-wired-network-options',
  imports: [SharedModule],
  template: `
    <ion-header id="wired-network-options-page-header">
      <app-toolbar text="network-overview.link-wired-options.title" [back]="networkBaseService.overviewPath" />
    </ion-header>

    <ion-content id="wired-network-options-page-content">
      <div class="card">
        <app-toggle-block
          id="wired-network-options-igmp-snooping-toggle"
          label="network-overview.multicast-optimizations.label"
          descriptiveLabel="network-overview.multicast-optimizations.description"
          [disabled]="!isAdministrator"
          [checked]="network().isIgmpSnoopingEnabled"
          (toggle)="change({ isIgmpSnoopingEnabled: $event })"
        />
      </div>
    </ion-content>
  `,
})
export class WiredNetworkOptionsPage extends NetworkSubPageBase<WiredNetwork> {
  /**
   * Supplies the wired network's service; the back button in the toolbar takes its target from
   * overviewPath.
   */
  protected readonly networkBaseService = inject(WiredNetworkService);
}
