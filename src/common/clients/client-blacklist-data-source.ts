import { Injectable } from '@angular/core';
import { filter, type Observable } from 'rxjs';
import { BlockedClient, type BlockedClientData } from './blocked-client';
import { Client } from './client';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';

export class ClientBlacklistContainer {
  readonly sortedBlacklistedClient: BlockedClient[];

  constructor(reply: ListReply<BlockedClientData>) {
    this.sortedBlacklistedClient = modelsOf(reply, (client) => new BlockedClient(client)).sort(Client.compareByName);
  }

  has({ macAddress }: BlockedClient): boolean {
    return this.sortedBlacklistedClient.some((client) => client.macAddress.compareTo(macAddress) === 0);
  }

  getEntity(id: string): BlockedClient | undefined {
    return this.sortedBlacklistedClient.find((client) => client.id === id);
  }
}

/** The blocked clients of a site. `create` blocks a client, `delete` unblocks it. */
@Injectable({ providedIn: 'root' })
export class ClientBlacklistDataSource extends RestDataSource<ClientBlacklistContainer> {
  protected readonly resourcePath = 'clientBlacklist';
  protected readonly objectType = ClientBlacklistContainer;
  protected override readonly findRecord = (reply: ClientBlacklistContainer, id: string) => reply.getEntity(id);

  override create(client: BlockedClient, options?: WriteOptions): Observable<unknown> {
    const target = { siteId: this.selectedSiteId, ...options };
    const findOutcome = () => this.readNow(target).pipe(filter((blocked) => blocked.has(client)));
    return super.create(client, { findOutcome, ...target });
  }
}
