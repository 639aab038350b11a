import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { type ClientData } from './client';
import { ClientContainer } from './client-container';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class ClientSummaryDataSource extends RestDataSource<ClientContainer> {
  protected readonly resourcePath = 'clientSummary';
  protected readonly objectType = ClientContainer;

  /** Lets the lists of clients show the effect of a command at once. */
  showSetting<Answer>(
    id: string,
    after: Pick<ClientData, 'isBlacklisted' | 'isWatchlisted'>,
    command: Observable<Answer>,
  ): Observable<Answer> {
    return this.openChanges.showDuring({ siteId: this.selectedSiteId, id, after: { ...after } }, command);
  }
}
