import type { ApiClientType } from '../../src/common/vocabulary/api-enums.ts';
import type { Site } from '../site/site.ts';

export interface Client {
  id: string;
  name: string | null;
  clientType: ApiClientType;
  isOnline: boolean;
  isWatchlisted: boolean;
  throughputInBitsPerSecond: number;
}

/** The clients of a site. */
export class Clients {
  all: Client[] = [];
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }

  find(id: string): Client | undefined {
    return this.all.find((client) => client.id === id);
  }

  get online(): Client[] {
    return this.all.filter((client) => client.isOnline);
  }

  get throughputInBitsPerSecond(): number {
    return this.online.reduce((sum, client) => sum + client.throughputInBitsPerSecond, 0);
  }
}
