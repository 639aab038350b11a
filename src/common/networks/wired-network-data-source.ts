import { Injectable } from '@angular/core';
import { defer, EMPTY, filter, ignoreElements, map, merge, type Observable } from 'rxjs';
import { RESTRICTION_MEMBERS } from './access-restriction';
import { type SharedServiceGroup } from './shared-service-group';
import { WiredNetwork } from './wired-network';
import { WiredNetworkContainer } from './wired-network-container';
import { type WirelessNetwork } from './wireless-network';
import { answeredAs, RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { ApiSharedServiceAction } from '@common/vocabulary/api-enums';
import { isTruthy } from '@common/vocabulary/is-truthy';

/** The wired networks of a site with the wireless ones that they carry. */
@Injectable({ providedIn: 'root' })
export class WiredNetworkDataSource extends RestDataSource<WiredNetworkContainer> {
  protected readonly resourcePath = 'wiredNetworks';
  protected readonly objectType = WiredNetworkContainer;
  protected override readonly together = [['isIpRoutingEnabled', 'ipRoutingConfig'], RESTRICTION_MEMBERS];

  /** The network by which the devices are managed, each time one is known; read first where none is. */
  getManagementNetwork(): Observable<WiredNetwork> {
    return defer(() => {
      const known = this.getLastKnownDataSubject();
      const read = known.value ? EMPTY : this.getOnceCached().pipe(ignoreElements());
      return merge(known, read).pipe(
        map((networks) => networks?.getManagementNetwork()),
        filter(isTruthy),
      );
    });
  }

  override update(wiredNetwork: WiredNetwork, options?: WriteOptions): Observable<WiredNetwork> {
    return super.update(wiredNetwork, options).pipe(answeredAs(WiredNetwork));
  }

  updateSharedService(wiredNetworkId: string, group: SharedServiceGroup, options?: WriteOptions): Observable<unknown> {
    return this.updateSharedServiceList(wiredNetworkId, [group], options);
  }

  protected override findRecord(
    networks: WiredNetworkContainer,
    id: string,
  ): WiredNetwork | WirelessNetwork | undefined {
    return networks.findWiredNetwork(id) ?? networks.findWirelessNetwork(id);
  }

  /** Answers the given groups once the cloud has taken them. */
  updateSharedServiceList(
    wiredNetworkId: string,
    groups: SharedServiceGroup[],
    options?: WriteOptions,
  ): Observable<SharedServiceGroup[]> {
    const updateList = groups.flatMap((group) =>
      group.sharedServiceList.map((service) => ({
        serviceType: service.serviceType?.getId(),
        macAddress: service.macAddress?.getFormattedStr(),
        isShared: group.isShared,
      })),
    );
    const subPath = encodeURIComponent(wiredNetworkId);
    const action = ApiSharedServiceAction.UpdateSharedService;
    return this.executeAction({ updateList }, { ...options, subPath, action }).pipe(map(() => groups));
  }
}
