/*
 * Runs the search for new clients on behalf of one wireless network. The page provides its service
 * under the token of the base class, so code below it that injects ExtendAllowListSearchService
 * gets this network's list, texts and name. The list signal comes from allowListUnderEdit, so a
 * list set on it goes to WirelessNetworkService and not into a copy of the page.
 */
import { Component, inject, Injectable } from '@angular/core';
import { ExtendAllowListSearchComponent } from '@mobile/components/allow-lists/extend-allow-list-search-component';
import { ExtendAllowListSearchService } from '@mobile/components/allow-lists/extend-allow-list-search-service';
import { SharedModule } from '@mobile/components/shared-module';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { allowListPathOf, allowListUnderEdit } from './allow-list-under-edit';

@Injectable()
export class NetworkExtendAllowListSearchService extends ExtendAllowListSearchService {
  readonly allowList = allowListUnderEdit();
  /** Texts: network-allow-list.add-clients.* */
  protected readonly baseStringKey = 'network-allow-list.add-clients.';
  private readonly wirelessNetworkService = inject(WirelessNetworkService);

  /**
   * Reads the SSID at each call, so the name follows the network that is in the editor at that
   * moment.
   */
  getEntityName(): string {
    return this.wirelessNetworkService.network.ssid;
  }
}

/** Finds new clients of a wireless network. Meanwhile, everybody can join the network. */
@Component({
  selector: 'app-network-extend-search-allow-list',
  imports: [ExtendAllowListSearchComponent, SharedModule],
  providers: [{ provide: ExtendAllowListSearchService, useClass: NetworkExtendAllowListSearchService }],
  template: `
    <ion-header id="network-extend-search-allow-list-page-header">
      <app-toolbar text="network-allow-list.add-clients.title" [back]="allowListPath" />
    </ion-header>
    <ion-content id="network-extend-search-allow-list-page-content">
      <app-extend-allow-list-search />
    </ion-content>
  `,
})
export class NetworkExtendSearchAllowListPage {
  protected readonly allowListPath = allowListPathOf(inject(WirelessNetworkService));
}
