/*
 * Reads client traffic usage from the `stats` resource at intervals and hands it on as models. The
 * container turns the list reply into `ClientTrafficUsage` objects in its constructor, so callers
 * don't see the raw records.
 */
import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { ClientTrafficUsage, type ClientTrafficUsageData } from '@common/models/client-traffic-usage';
import { type ListReply, modelsOf } from '@common/models/list-reply';
import { RestDataSource } from '@common/session/rest-data-source';
import { type ApplicationCategory } from '@common/vocabulary/application-category';

export class StatsContainer {
  private readonly clientTrafficUsage: ClientTrafficUsage[];

  constructor(reply: ListReply<ClientTrafficUsageData>) {
    this.clientTrafficUsage = modelsOf(reply, (client) => new ClientTrafficUsage(client));
  }

  getAsClientTrafficUsage(): ClientTrafficUsage[] {
    return this.clientTrafficUsage;
  }
}

@Injectable({ providedIn: 'root' })
export class StatsDataSource extends RestDataSource<StatsContainer> {
  protected readonly resourcePath = 'stats';
  protected readonly objectType = StatsContainer;

  /** What clients have moved of one category; `network` is an SSID or "allNetworks". */
  getClientTrafficUsagePeriodically(network: string, category: ApplicationCategory): Observable<StatsContainer> {
    // The network is encoded because an SSID may contain a slash or a space: "Shop/1" gives
    // `Shop%2F1/client/usage`. A category without an ID is passed on as an empty `appCategory`.
    return this.getPeriodicallyNonNull({
      subPath: `${encodeURIComponent(network)}/client/usage`,
      params: { appCategory: category.getId() ?? '' },
    });
  }
}
