/*
 * Reads the traffic of clients from the `stats` resource, for one network or all and for one
 * application category or all. The public methods all end in one request builder, which either
 * asks once or keeps polling. The reply stays raw in its container until a caller wants models.
 */
import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { ClientTrafficUsage, type ClientTrafficUsageData } from './client-traffic-usage';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { RestDataSource } from '@common/session/rest-data-source';
import { type ApplicationCategory } from './application-category';

export class StatsContainer {
  constructor(private readonly stats: ListReply<ClientTrafficUsageData>) {}

  /** The records as the cloud sent them. */
  getStats(): ListReply<ClientTrafficUsageData> {
    return this.stats;
  }

  /**
   * Builds new models at each call, so keep the result if it is needed more than once.
   */
  getAsClientTrafficUsage(): ClientTrafficUsage[] {
    return modelsOf(this.stats, (client) => new ClientTrafficUsage(client));
  }
}

@Injectable({ providedIn: 'root' })
export class StatsDataSource extends RestDataSource<StatsContainer> {
  /**
   * Takes the place of an SSID in the path.
   */
  static readonly ALL_NETWORKS = 'allNetworks';
  static readonly ALL_APP_CATEGORIES = 'allAppCategories';

  protected readonly resourcePath = 'stats';
  protected readonly objectType = StatsContainer;

  /** The traffic of the clients on a network (by its SSID) in one category of applications, or in all. */
  getClientTrafficUsage(network: string, category?: ApplicationCategory, isPolled = false): Observable<StatsContainer> {
    // The SSID is encoded because it may hold characters that would split the path: `Guests/2`
    // becomes `Guests%2F2/client/usage`.
    const usage = {
      subPath: `${encodeURIComponent(network)}/client/usage`,
      params: { appCategory: category?.getId() ?? StatsDataSource.ALL_APP_CATEGORIES },
    };
    // The polled form passes on only replies that are not null.
    return isPolled ? this.getPeriodicallyNonNull(usage) : this.getOnce(usage);
  }

  getClientTrafficUsagePeriodically(network: string, category?: ApplicationCategory): Observable<StatsContainer> {
    return this.getClientTrafficUsage(network, category, true);
  }

  getAllClientTrafficUsage(): Observable<StatsContainer> {
    return this.getClientTrafficUsage(StatsDataSource.ALL_NETWORKS);
  }

  getAllClientTrafficUsagePeriodically(): Observable<StatsContainer> {
    return this.getClientTrafficUsagePeriodically(StatsDataSource.ALL_NETWORKS);
  }
}
