/*
 * Explains the search for new clients and starts it when the user presses the button. The page
 * changes no port settings itself and only navigates. The explanation is a translation with
 * several paragraphs, which the template loops over.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { SharedModule } from '@mobile/components/shared-module';
import { pathAbove } from './path-above';

/** Explains what happens to the port during the search for new clients and devices. */
@Component({
  selector: 'app-port-extend-allow-list-setup',
  imports: [SharedModule],
  template: `
    <ion-header id="port-extend-allow-list-setup-page-header">
      <app-toolbar
        text="wired-port-allow-list.add-clients.title"
        shortText="wired-port-allow-list.add-clients.title-short"
        [back]="pathAbove"
      />
    </ion-header>
    <ion-content id="port-extend-allow-list-setup-page-content">
      <app-page-header iconClass="kob-client" title="wired-port-allow-list.add-clients.header-add" />
      @for (paragraph of $any('wired-port-allow-list.add-clients.text' | translate); track $index) {
        <p>{{ paragraph }}</p>
      }
    </ion-content>
    <ion-footer>
      <app-button-square
        id="port-extend-allow-list-setup-search-button"
        type="primary"
        title="wired-port-allow-list.add-clients.button-search"
        (buttonClick)="search()"
      />
    </ion-footer>
  `,
})
export class PortExtendAllowListSetupPage {
  private readonly navController = inject(NavController);
  private readonly route = inject(ActivatedRoute);
  /**
   * Computed once during construction, since the function needs inject.
   */
  protected readonly pathAbove = pathAbove();

  protected search(): void {
    // The first segment leaves the path of this page, so the search opens beside it and not below
    // it: from port-extend-allow-list-setup to port-extend-allow-list-search under the same
    // parent. The back path of the search page therefore skips this explanation.
    void this.navController.navigateForward(['..', 'port-extend-allow-list-search'], { relativeTo: this.route });
  }
}
