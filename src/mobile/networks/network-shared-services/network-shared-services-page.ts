/*
 * Shows the shared services of a network and passes the choices for the other networks' services
 * to the network's service when the page is destroyed. It works on clones, so the network under
 * edit isn't touched until then. Operators see just what is already shared, and nothing is saved
 * for them.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { type SharedServiceGroup } from '@common/networks/shared-service-group';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { SharedModule } from '@mobile/components/shared-module';
import { NetworkService } from '@mobile/site-services/network-service';
import { WiredNetworkService } from '@mobile/site-services/wired-network-service';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';

/**
 * Chooses the services, such as printers and screens, that the clients of a network can use. They are saved separately
 * from the network, when the page is left.
 */
@Component({
  selector: 'app-network-shared-services',
  imports: [SharedModule],
  templateUrl: './network-shared-services-page.html',
})
export class NetworkSharedServicesPage {
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();
  /**
   * The flag comes from the route's data, and just the service for that type is injected.
   */
  protected readonly networkBaseService = inject(ActivatedRoute).snapshot.data.isWired
    ? inject(WiredNetworkService)
    : inject(WirelessNetworkService);
  private readonly isSingleNetwork = inject(NetworkService).getWiredNetworkList().length === 1;

  /**
   * Kept to recognize the network by identity when the page is closed.
   */
  private readonly originalNetwork = this.networkBaseService.originalNetwork;
  /**
   * toSorted returns a new array, so the order in the original network stays as it was.
   */
  protected readonly currentNetworkSharedServices = this.originalNetwork.currentNetworkSharedServices.toSorted(byName);
  private readonly otherNetworkSharedServices = this.originalNetwork.otherNetworkSharedServices
    .map((group) => group.clone())
    .sort(byName);
  /**
   * Filtering keeps the same group objects, so a choice made in the shown list is also in the full
   * list that is saved.
   */
  protected readonly shownOtherNetworkSharedServices = this.otherNetworkSharedServices.filter(
    ({ isShared }) => this.isAdministrator || isShared,
  );
  protected readonly showOtherNetworks =
    !this.isSingleNetwork && (this.isAdministrator || this.shownOtherNetworkSharedServices.length > 0);

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      // While this page is being closed, a notification may already have opened another network.
      if (this.isAdministrator && this.networkBaseService.originalNetwork === this.originalNetwork) {
        this.networkBaseService.updateSharedServices(this.otherNetworkSharedServices);
      }
    });
  }
}

/**
 * Can stand below the class, because the class first uses it when a page is made, after the module
 * has been evaluated.
 */
const byName = (one: SharedServiceGroup, other: SharedServiceGroup): number => one.compareByName(other);
