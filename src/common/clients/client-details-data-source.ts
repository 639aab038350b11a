import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, filter, type Observable, of, switchMap } from 'rxjs';
import { ClientDetails } from './client-details';
import { ClientSummaryDataSource } from './client-summary-data-source';
import { answeredAs } from '@common/session/resource-reader';
import { type CommandOptions, RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { ApiWatchlistAction } from '@common/vocabulary/api-enums';

/** The details of one client, read by its id. `update` writes its name. */
@Injectable({ providedIn: 'root' })
export class ClientDetailsDataSource extends RestDataSource<ClientDetails> {
  protected readonly resourcePath = 'clientDetails';
  protected readonly objectType = ClientDetails;
  private readonly clientSummary = inject(ClientSummaryDataSource);

  /** The lists of clients show the new name at once, too. */
  override update(client: ClientDetails, options?: WriteOptions): Observable<unknown> {
    const target = { siteId: this.selectedSiteId, ...options };
    const change = { siteId: target.siteId, id: client.id, after: { name: client.name } };
    return this.clientSummary.openChanges.showDuring(change, super.update(client, target));
  }

  getClientDetails(clientId: string): Observable<ClientDetails> {
    return this.getOnceWithSubPath(encodeURIComponent(clientId));
  }

  /** Emits undefined if the client doesn't exist any more. Completes without a value if it can't be read. */
  getClientDetailsWithNull(clientId: string): Observable<ClientDetails | undefined> {
    return this.getOnce({ subPath: encodeURIComponent(clientId), ignoreNotFoundError: true }).pipe(
      catchError((error) => (this.connectivityIssueService.isNotFoundError(error) ? of(undefined) : EMPTY)),
    );
  }

  /** Emits undefined if the client doesn't exist any more. */
  getFirstDetails(clientId: string): Observable<ClientDetails | undefined> {
    return this.getFirstAnswer({ subPath: encodeURIComponent(clientId), ignoreNotFoundError: true }).pipe(
      catchError(() => of(undefined)),
    );
  }

  addClientToWatchlist(clientId: string): Observable<ClientDetails> {
    const command = this.executeAction({ id: clientId }, this.toWatch(clientId, true)).pipe(answeredAs(ClientDetails));
    return this.clientSummary.showSetting(clientId, { isWatchlisted: true }, command);
  }

  /**
   * Emits undefined if the client doesn't exist any more: an offline client exists only while it is on the watchlist.
   */
  removeClientFromWatchlist(clientId: string): Observable<ClientDetails | undefined> {
    const { connectivityIssueService: issues } = this;
    const command = this.executeAction({ id: clientId }, this.toWatch(clientId, false), (error) =>
      issues.isNotFoundError(error) ? of(undefined) : issues.handleActionError(error),
    ).pipe(switchMap((reply) => (isClient(reply) ? of(reply).pipe(answeredAs(ClientDetails)) : of(undefined))));
    return this.clientSummary.showSetting(clientId, { isWatchlisted: false }, command);
  }

  private toWatch(clientId: string, isWatchlisted: boolean): CommandOptions {
    const siteId = this.selectedSiteId;
    const isGone = (error: unknown) => !isWatchlisted && this.connectivityIssueService.isNotFoundError(error);
    return {
      siteId,
      action: isWatchlisted ? ApiWatchlistAction.AddToWatchlist : ApiWatchlistAction.RemoveFromWatchlist,
      findOutcome: () =>
        this.readNow({ siteId }, encodeURIComponent(clientId)).pipe(
          filter((client) => client.isWatchlisted === isWatchlisted),
          catchError((error) => (isGone(error) ? of(null) : EMPTY)),
        ),
    };
  }
}

const isClient = (reply: unknown): boolean => typeof reply === 'object' && reply !== null && 'id' in reply;
