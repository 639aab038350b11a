/*
 * Connects the list of clients with the filter kept in ClientListService, and drops that filter
 * when the page is destroyed.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { sitePath } from '@common/session/site-path';
import { SharedModule } from '@mobile/components/shared-module';
import { ClientListService, ClientListTab } from '@mobile/site-services/client-list-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { ClientRowsComponent } from '../client-rows/client-rows-component';

/** The clients in the networks of the site. Other pages can open the list with a filter. */
@Component({
  selector: 'app-client-list',
  imports: [ClientRowsComponent, SharedModule],
  templateUrl: './client-list-page.html',
})
export class ClientListPage {
  protected readonly clientListService = inject(ClientListService);
  protected readonly homePath = `${sitePath(inject(SITE_ID))}/home`;
  protected readonly selectedTabId = `${ClientListTab.CONNECTED}`;

  constructor() {
    // Ionic keeps a page alive while another one is opened on top of it, so the filter survives a
    // look at a client and ends with the list itself.
    inject(DestroyRef).onDestroy(() => this.clientListService.resetFiltering());
  }
}
