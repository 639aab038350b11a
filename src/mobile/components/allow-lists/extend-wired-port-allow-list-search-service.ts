/*
 * Adapts the general client search to wired ports: `virtualPort` supplies both the name in the
 * texts and the parameters of the calls, which go to a data source of their own. Concrete
 * subclasses still have to provide the port and the signal for the list.
 */
import { inject, Injectable } from '@angular/core';
import { ExtendWiredPortAllowListDataSource } from '@common/networks/extend-wired-port-allow-list-data-source';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { type TrunkPort } from '@common/ports/trunk-port';
import { ExtendAllowListSearchService } from './extend-allow-list-search-service';

/** The search for clients of a switch port or a link aggregation. */
@Injectable()
export abstract class ExtendWiredPortAllowListSearchService extends ExtendAllowListSearchService {
  protected abstract readonly virtualPort: EthernetPort | TrunkPort;

  protected readonly baseStringKey = 'wired-port-allow-list.add-clients.';
  protected override readonly allowListDataSource = inject(ExtendWiredPortAllowListDataSource);

  getEntityName(): string {
    return this.virtualPort.getDisplayName();
  }

  /**
   * Evaluated anew for each call, so `virtualPort` must be set before `init` starts the polling.
   */
  protected override getParams(): Record<string, number> {
    return ExtendWiredPortAllowListDataSource.getParams(this.virtualPort);
  }
}
