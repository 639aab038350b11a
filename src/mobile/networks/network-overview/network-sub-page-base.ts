import { Directive, inject, linkedSignal } from '@angular/core';
import { type ViewWillEnter, type ViewWillLeave } from '@ionic/angular';
import { type WiredNetwork } from '@common/networks/wired-network';
import { WirelessNetwork } from '@common/networks/wireless-network';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { type NetworkBaseService } from '@mobile/site-services/network-base-service';

/**
 * Base of the sub-pages of a network's overview. They change a copy of the network in the editor. When the page is
 * left, in whatever way, the copy replaces the network. The overview then shows the changes, and its "Done" writes
 * them.
 *
 *     protected readonly networkBaseService = inject(WirelessNetworkService);
 *
 *     <app-toggle-block [ngModel]="network().isSsidHidden" (ngModelChange)="change({ isSsidHidden: $event })" />
 */
@Directive()
export abstract class NetworkSubPageBase<Network extends WiredNetwork | WirelessNetwork>
  implements ViewWillEnter, ViewWillLeave
{
  /** For operators, the pages are read-only and change nothing. */
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();

  protected abstract readonly networkBaseService: NetworkBaseService<Network>;
  private originalNetwork?: Network;

  /** The copy. It is made again after a sub-page of this page has changed the network. */
  protected readonly network = linkedSignal<Network, Network>({
    source: () => this.networkBaseService.network,
    computation: (network, previous) => {
      if (previous?.source !== network) {
        return network.clone() as Network;
      }
      // Only its allow list is new. On a slow line, the user may already have changed other settings here.
      if (network instanceof WirelessNetwork && network.allowList) {
        (previous.value as WirelessNetwork).takeAllowList(network.allowList);
      }
      return previous.value;
    },
    equal: () => false,
  });

  ionViewWillEnter(): void {
    this.originalNetwork ??= this.networkBaseService.originalNetwork;
  }

  ionViewWillLeave(): void {
    // While this page is being closed, a notification may already have opened another network.
    const isUnderEdit = this.networkBaseService.originalNetwork === this.originalNetwork;
    if (isUnderEdit && this.isAdministrator && this.isValid()) {
      this.beforeHandingBack();
      this.networkBaseService.network = this.network();
    }
  }

  protected change(settings: Partial<Network>): void {
    this.network.update((network) => Object.assign(network, settings));
  }

  /** If this is false, the changes are discarded when the page is left, and the back button is a cross. */
  protected isValid(): boolean {
    return true;
  }

  /**
   * Called before the copy replaces the network. Pages that keep changes elsewhere, such as in a form, add them to the
   * copy here.
   */
  protected beforeHandingBack(): void {}
}
