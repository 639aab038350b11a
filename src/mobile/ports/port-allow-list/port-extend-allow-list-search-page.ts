/*
 * Connects the shared search component to the open port. The component gets its data from a
 * service provided under the token ExtendAllowListSearchService, and the subclass here adds just
 * the list and the port.
 */
import { Component, inject, Injectable } from '@angular/core';
import { ExtendAllowListSearchComponent } from '@mobile/components/allow-lists/extend-allow-list-search-component';
import { ExtendAllowListSearchService } from '@mobile/components/allow-lists/extend-allow-list-search-service';
import { ExtendWiredPortAllowListSearchService } from '@mobile/components/allow-lists/extend-wired-port-allow-list-search-service';
import { SharedModule } from '@mobile/components/shared-module';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { allowListOfPort } from './allow-list-of-port';
import { pathAbove } from './path-above';

@Injectable()
export class PortExtendAllowListSearchService extends ExtendWiredPortAllowListSearchService {
  /**
   * The signal is bound to the port that is open now. If another port is opened before the search
   * ends, setting it has no effect, so the result cannot land in the wrong list.
   */
  readonly allowList = allowListOfPort();
  /**
   * Assigned after the constructor of the base class has run, so that constructor cannot use it
   * yet.
   */
  protected readonly virtualPort = inject(PortManagementService).getPort()!;
}

/** Finds new clients and devices at a port. Meanwhile, everybody can use the port. */
@Component({
  selector: 'app-port-extend-allow-list-search',
  imports: [ExtendAllowListSearchComponent, SharedModule],
  providers: [{ provide: ExtendAllowListSearchService, useClass: PortExtendAllowListSearchService }],
  template: `
    <ion-header id="port-extend-allow-list-search-page-header">
      <app-toolbar
        text="wired-port-allow-list.add-clients.title"
        shortText="wired-port-allow-list.add-clients.title-short"
        [back]="pathAbove"
      />
    </ion-header>
    <ion-content id="port-extend-allow-list-search-page-content">
      <app-extend-allow-list-search />
    </ion-content>
  `,
})
export class PortExtendAllowListSearchPage {
  protected readonly pathAbove = pathAbove();
}
