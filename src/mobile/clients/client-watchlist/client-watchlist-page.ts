/*
 * Gives the template the client list service, with the watchlist as the selected tab. The filter
 * belongs to the service and not to the page, so the page resets it when it goes.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { sitePath } from '@common/session/site-path';
import { SharedModule } from '@mobile/components/shared-module';
import { ClientListService, ClientListTab } from '@mobile/site-services/client-list-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { ClientRowsComponent } from '../client-rows/client-rows-component';

/** The watched clients of the site, online and offline. */
@Component({
  selector: 'app-client-watchlist',
  imports: [ClientRowsComponent, SharedModule],
  templateUrl: './client-watchlist-page.html',
})
export class ClientWatchlistPage {
  protected readonly clientListService = inject(ClientListService);
  protected readonly homePath = `${sitePath(inject(SITE_ID))}/home`;
  protected readonly selectedTabId = `${ClientListTab.WATCHLISTED}`;

  constructor() {
    // Ionic keeps a page alive while another one covers it, so the filter survives until this page
    // is really removed.
    inject(DestroyRef).onDestroy(() => this.clientListService.resetFiltering());
  }
}
