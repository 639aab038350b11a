/*
 * Presents the allow list of the wireless network in the editor and leads on to the page that
 * extends it. The component holds no list data itself: it provides the service under the token of
 * the base class, so whatever injects that base below this page works on the network's list. Reads
 * and changes both go through the signal of the service, which is tied to the editor's network.
 */
import { Component, inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { AllowedClientsAllowListBaseService } from '@mobile/components/allow-lists/allowed-clients-allow-list-base-service';
import { AllowedClientsAllowListComponent } from '@mobile/components/allow-lists/allowed-clients-allow-list-component';
import { SharedModule } from '@mobile/components/shared-module';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { allowListPathOf, allowListUnderEdit } from './allow-list-under-edit';

@Injectable()
export class NetworkAllowedClientsAllowListService extends AllowedClientsAllowListBaseService {
  /**
   * allowListUnderEdit calls inject, so it has to run in an injection context such as this
   * initializer; calling it later from a method would throw.
   */
  readonly allowList = allowListUnderEdit();
  /** Texts: network-allow-list.text-allow-list-empty */
  protected readonly baseStringKey = 'network-allow-list.';
  private readonly navController = inject(NavController);
  private readonly wirelessNetworkService = inject(WirelessNetworkService);

  goToExtendAllowList(): void {
    void this.navController.navigateForward(
      `${allowListPathOf(this.wirelessNetworkService)}/network-extend-allow-list`,
    );
  }
}

/** The clients that can join a wireless network for chosen clients only. */
@Component({
  selector: 'app-network-allow-list',
  imports: [AllowedClientsAllowListComponent, SharedModule],
  providers: [{ provide: AllowedClientsAllowListBaseService, useClass: NetworkAllowedClientsAllowListService }],
  template: `
    <ion-header id="network-allow-list-page-header">
      <app-toolbar text="network-allow-list.title" [back]="accessControlPath" />
    </ion-header>
    <ion-content id="network-allow-list-page-content">
      <app-allowed-clients-allow-list />
    </ion-content>
  `,
})
export class NetworkAllowListPage {
  protected readonly accessControlPath = `${inject(WirelessNetworkService).overviewPath}/wireless-network-access-control`;
}
