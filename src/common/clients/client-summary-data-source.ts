import { Injectable } from '@angular/core';
import { ClientContainer } from './client-container';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class ClientSummaryDataSource extends RestDataSource<ClientContainer> {
  protected readonly resourcePath = 'clientSummary';
  protected readonly objectType = ClientContainer;
}
