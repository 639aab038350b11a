import { Injectable } from '@angular/core';
import { BlockedClient, type BlockedClientData } from './blocked-client';
import { Client } from './client';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { RestDataSource } from '@common/session/rest-data-source';

export class ClientBlacklistContainer {
  readonly sortedBlacklistedClient: BlockedClient[];

  constructor(reply: ListReply<BlockedClientData>) {
    this.sortedBlacklistedClient = modelsOf(reply, (client) => new BlockedClient(client)).sort(Client.compareByName);
  }

  getEntity(id: string): BlockedClient | undefined {
    return this.sortedBlacklistedClient.find((client) => client.id === id);
  }
}

/** The clients that a site keeps out: `create` blocks one, `delete` lets it in again. */
@Injectable({ providedIn: 'root' })
export class ClientBlacklistDataSource extends RestDataSource<ClientBlacklistContainer> {
  protected readonly resourcePath = 'clientBlacklist';
  protected readonly objectType = ClientBlacklistContainer;
}
