/*
 * Reads the `clientSummary` resource as a ClientContainer, and can register a client's expected
 * values for as long as a command runs.
 */
import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { ClientContainer } from './client-container';
import { type ClientListItemData } from './client-list-item';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class ClientSummaryDataSource extends RestDataSource<ClientContainer> {
  protected readonly resourcePath = 'clientSummary';
  protected readonly objectType = ClientContainer;

  /** Lets the lists of clients show the effect of a command at once. */
  showSetting<Answer>(
    id: string,
    after: Pick<ClientListItemData, 'connectedToPorts' | 'isBlacklisted' | 'isWatchlisted'>,
    command: Observable<Answer>,
  ): Observable<Answer> {
    // The spread copies only the top level, so a `connectedToPorts` array is still the caller's
    // own.
    return this.openChanges.showDuring({ siteId: this.selectedSiteId, id, after: { ...after } }, command);
  }
}
