/*
 * Reads the `clientSummary` resource of the REST API and wraps each reply in the ClientContainer
 * from the shared models.
 */
import { Injectable } from '@angular/core';
import { ClientContainer } from '@common/models/client-container';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class ClientSummaryDatasource extends RestDataSource<ClientContainer> {
  protected readonly resourcePath = 'clientSummary';
  protected readonly objectType = ClientContainer;
}
