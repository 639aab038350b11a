import { Client } from './client';
import { ClientListItem, type ClientListItemData } from './client-list-item';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';

/** The clients of a site that are online, and those on the watchlist that are offline. */
export class ClientContainer {
  private readonly clients: ClientListItem[];

  constructor(reply: ListReply<ClientListItemData>) {
    this.clients = modelsOf(reply, (client) => new ClientListItem(client));
  }

  getEntity(id: string): ClientListItem | undefined {
    return this.clients.find((client) => client.id === id);
  }

  /** Without the clients that are offline. */
  getSortedClientList(): ClientListItem[] {
    return this.clients.filter(({ isOnline }) => isOnline).sort(Client.compareByName);
  }

  getSortedClientsWatchlisted(): ClientListItem[] {
    return this.clients.filter(({ isWatchlisted }) => isWatchlisted).sort(Client.compareByName);
  }

  canAddWatchlistClient(limit: number): boolean {
    return this.clients.filter(({ isWatchlisted }) => isWatchlisted).length < limit;
  }
}
