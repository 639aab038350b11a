import { Injectable } from '@angular/core';
import { defer, EMPTY, filter, ignoreElements, map, merge, type Observable, tap } from 'rxjs';
import { DESTINATIONS_TOGETHER } from './access-restriction';
import { DhcpScope, type DhcpScopeData } from './dhcp-scope';
import { type SharedServiceGroup } from './shared-service-group';
import { WiredNetwork } from './wired-network';
import { WiredNetworkContainer } from './wired-network-container';
import { type WirelessNetwork } from './wireless-network';
import { answeredAs } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { ApiSharedServiceAction } from '@common/vocabulary/api-enums';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { type RecordBody } from '@common/vocabulary/merge-changes';

/** The wired networks of a site. Each has its wireless networks in it. */
@Injectable({ providedIn: 'root' })
export class WiredNetworkDataSource extends RestDataSource<WiredNetworkContainer> {
  protected readonly resourcePath = 'wiredNetworks';
  protected readonly objectType = WiredNetworkContainer;
  protected override readonly together = [
    ['isIpRoutingEnabled', 'ipRoutingConfig'],
    ['network', 'netmask'],
    DESTINATIONS_TOGETHER,
  ];

  /**
   * Emits the network through which the devices are managed, and again after each later read. Reads it only if it isn't
   * known yet.
   */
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

  /** When a wired network is switched on or off, so are its wireless networks. Pages show that at once, too. */
  override update(wiredNetwork: WiredNetwork, options?: WriteOptions): Observable<WiredNetwork> {
    const { id, active, wirelessNetworks } = wiredNetwork;
    const isSwitched = this.findKnown(id)?.active === !active;
    const write = super.update(wiredNetwork, options);
    return this.showSwitched(isSwitched ? wirelessNetworks : [], active, write, options).pipe(answeredAs(WiredNetwork));
  }

  findKnown(id: string | null | undefined): WiredNetwork | undefined {
    return this.getLastKnownDataSubject().value?.findWiredNetwork(id);
  }

  /**
   * During a write, shows other networks as on or off, too, since the cloud will switch them together with the written
   * one.
   */
  showSwitched<Answer>(
    networks: { id?: string }[],
    isEnabled: boolean,
    write: Observable<Answer>,
    { siteId = this.selectedSiteId }: WriteOptions = {},
  ): Observable<Answer> {
    return networks.reduce(
      (shown, { id }) => this.openChanges.showDuring({ siteId, id, after: { isEnabled } }, shown),
      write,
    );
  }

  /**
   * While a command shares services with these networks, pages show them as if it had succeeded. Until its answer, the
   * command may change `groups`, for example to what others have chosen meanwhile.
   */
  showSharing<Answer>(
    networks: (WiredNetwork | WirelessNetwork)[],
    groups: SharedServiceGroup[],
    command: Observable<Answer>,
    { siteId = this.selectedSiteId }: WriteOptions = {},
  ): Observable<Answer> {
    const chosen = (group: SharedServiceGroup) => groups.find(({ id }) => id === group.id) ?? group;
    return networks.reduce((shown, { id, otherNetworkSharedServices }) => {
      const share = () => ({
        sharedSoravelServices: otherNetworkSharedServices.flatMap((group) =>
          Object.assign(group.clone(), { isShared: chosen(group).isShared }).prepareData(),
        ),
      });
      const change = { siteId, id, after: share() };
      return this.openChanges.showDuring(change, shown.pipe(tap(() => (change.after = share()))));
    }, command);
  }

  updateSharedService(wiredNetworkId: string, group: SharedServiceGroup, options?: WriteOptions): Observable<unknown> {
    return this.updateSharedServiceList(wiredNetworkId, [group], options);
  }

  /** Leaves out addresses that others have reserved meanwhile, if they are outside the new subnet. */
  protected override fit(network: RecordBody): RecordBody {
    const { dhcpScope } = network as { dhcpScope?: DhcpScopeData | null };
    return dhcpScope ? { ...network, dhcpScope: new DhcpScope(dhcpScope).prepareData() } : network;
  }

  protected override findRecord(
    networks: WiredNetworkContainer,
    id: string,
  ): WiredNetwork | WirelessNetwork | undefined {
    return networks.findWiredNetwork(id) ?? networks.findWirelessNetwork(id);
  }

  /** Emits the given groups when the cloud has accepted them. */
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
