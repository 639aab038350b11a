import { Directive, inject, linkedSignal } from '@angular/core';
import { type ViewWillEnter, type ViewWillLeave } from '@ionic/angular';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { type NetworkBaseService } from '@mobile/site-services/network-base-service';

/**
 * Base of the pages below the overview of a network. Such a page changes a copy of the network under edit, which takes
 * its place when the page is left, in whatever way: the overview shows it at once, and its Done writes it.
 *
 *     protected readonly networkBaseService = inject(WirelessNetworkService);
 *
 *     <app-toggle-block [ngModel]="network().isSsidHidden" (ngModelChange)="change({ isSsidHidden: $event })" />
 */
@Directive()
export abstract class NetworkSubPageBase<Network extends WiredNetwork | WirelessNetwork>
  implements ViewWillEnter, ViewWillLeave
{
  /** Operators only look, and hand nothing back. */
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();

  protected abstract readonly networkBaseService: NetworkBaseService<Network>;
  private originalNetwork?: Network;

  /** The copy. Another one is made when a page below this one has handed something back. */
  protected readonly network = linkedSignal({
    source: () => this.networkBaseService.network,
    computation: (network) => network.clone() as Network,
    equal: () => false,
  });

  ionViewWillEnter(): void {
    this.originalNetwork ??= this.networkBaseService.originalNetwork;
  }

  ionViewWillLeave(): void {
    // A notification may have opened another network before this page goes.
    const isUnderEdit = this.networkBaseService.originalNetwork === this.originalNetwork;
    if (isUnderEdit && this.isAdministrator && this.isValid()) {
      this.beforeHandingBack();
      this.networkBaseService.network = this.network();
    }
  }

  protected change(settings: Partial<Network>): void {
    this.network.update((network) => Object.assign(network, settings));
  }

  /** What is wrong is not handed back: the header then shows a cross instead of the arrow. */
  protected isValid(): boolean {
    return true;
  }

  /** For what the page keeps apart from the copy until it is left, such as a form. */
  protected beforeHandingBack(): void {}
}
