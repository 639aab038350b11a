/*
 * Stands between the allow list and the search: it shows explanatory paragraphs, and the search
 * page opens only when the user taps the button. Both ways out derive from one path: the back
 * button goes to the allow list, and the search page lies below it.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { SharedModule } from '@mobile/components/shared-module';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { allowListPathOf } from './allow-list-under-edit';

/** Explains what happens to the network during the search for new clients. */
@Component({
  selector: 'app-network-extend-allow-list',
  imports: [SharedModule],
  template: `
    <ion-header id="network-extend-allow-list-page-header">
      <app-toolbar text="network-allow-list.add-clients.title" [back]="allowListPath" />
    </ion-header>
    <ion-content id="network-extend-allow-list-page-content">
      <app-page-header iconClass="kob-client" title="network-allow-list.add-clients.header-add" />
      @for (paragraph of $any('network-allow-list.add-clients.text' | translate); track $index) {
        <p>{{ paragraph }}</p>
      }
    </ion-content>
    <ion-footer>
      <app-button-square
        id="network-extend-allow-list-search-button"
        type="primary"
        title="network-allow-list.add-clients.button-search"
        (buttonClick)="search()"
      />
    </ion-footer>
  `,
})
export class NetworkExtendAllowListPage {
  private readonly navController = inject(NavController);
  /**
   * Taken once at creation. The template binds to it and search() appends to it, so both keep the
   * same base path as long as the page lives.
   */
  protected readonly allowListPath = allowListPathOf(inject(WirelessNetworkService));

  protected search(): void {
    void this.navController.navigateForward(`${this.allowListPath}/network-extend-allow-list-search`);
  }
}
