import { Injectable } from '@angular/core';
import { catchError, defaultIfEmpty, map, type Observable, of } from 'rxjs';
import { ClientDetails, type ClientDetailsData } from './client-details';
import { answeredAs, RestDataSource } from '@common/session/rest-data-source';
import { ApiWatchlistAction } from '@common/vocabulary/api-enums';

/** One client at a time; `update` writes its name. */
@Injectable({ providedIn: 'root' })
export class ClientDetailsDataSource extends RestDataSource<ClientDetails> {
  protected readonly resourcePath = 'clientDetails';
  protected readonly objectType = ClientDetails;

  getClientDetails(clientId: string): Observable<ClientDetails> {
    return this.getOnceWithSubPath(encodeURIComponent(clientId));
  }

  /** Answers none when the client is gone or can't be read. */
  getClientDetailsWithNull(clientId: string): Observable<ClientDetails | undefined> {
    return this.getOnce({ subPath: encodeURIComponent(clientId), ignoreNotFoundError: true }).pipe(
      catchError(() => of(undefined)),
      defaultIfEmpty(undefined),
    );
  }

  /** Answers none only when the client is gone. */
  getFirstDetails(clientId: string): Observable<ClientDetails | undefined> {
    return this.getFirstAnswer({ subPath: encodeURIComponent(clientId), ignoreNotFoundError: true }).pipe(
      catchError(() => of(undefined)),
    );
  }

  addClientToWatchlist(clientId: string): Observable<ClientDetails> {
    return this.executeAction({ id: clientId }, { action: ApiWatchlistAction.AddToWatchlist }).pipe(
      answeredAs(ClientDetails),
    );
  }

  /** Answers none for a client that is not online: it is gone now. */
  removeClientFromWatchlist(clientId: string): Observable<ClientDetails | undefined> {
    return this.executeAction({ id: clientId }, { action: ApiWatchlistAction.RemoveFromWatchlist }).pipe(
      map((reply) => (isClient(reply) ? new ClientDetails(reply) : undefined)),
    );
  }
}

const isClient = (reply: unknown): reply is ClientDetailsData =>
  typeof reply === 'object' && reply !== null && 'id' in reply;
