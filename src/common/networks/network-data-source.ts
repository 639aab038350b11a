import { inject, Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { type ApplicationCategory } from '@common/clients/application-category';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { DESTINATIONS_TOGETHER } from './access-restriction';
import { RADIUS_SERVER_TOGETHER } from './radius-server';
import { TIME_RANGE_TOGETHER } from './time-range';
import { WiredNetworkDataSource } from './wired-network-data-source';
import { WirelessNetwork, type WirelessNetworkData } from './wireless-network';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { type RecordBody } from '@common/vocabulary/merge-changes';
import { TranslateSingleton } from '@common/vocabulary/translate-singleton';

export class NetworksSummaryContainer {
  private readonly networkList: WirelessNetwork[];

  /** The ending of a guest network's name. */
  static get guestNetworkSuffix(): string {
    return TranslateSingleton.getInstance().translate('network-datasource.guest-network-suffix');
  }

  constructor(reply?: ListReply<WirelessNetworkData>) {
    this.networkList = modelsOf(reply, (network) => new WirelessNetwork(network));
  }

  getNetworkList(): WirelessNetwork[] {
    return this.networkList;
  }
}

/** Writes wireless networks. Most pages read them from `WiredNetworkDataSource`, as part of the wired networks. */
@Injectable({ providedIn: 'root' })
export class NetworkDataSource extends RestDataSource<NetworksSummaryContainer> {
  protected readonly resourcePath = 'networksSummary';
  protected readonly objectType = NetworksSummaryContainer;
  /** Most pages read wireless networks there, the others here. */
  protected override readonly reader = inject(WiredNetworkDataSource);
  protected override readonly otherReaders = [this];
  protected override readonly together = [
    // Whoever sets a password must not get an open network.
    ['authentication', 'preSharedKey'],
    RADIUS_SERVER_TOGETHER,
    ['radiusNasIpSettings'],
    ['isAvailableOn24GHzRadioBand', 'isAvailableOn5GHzRadioBand', 'isAvailableOn6GHzRadioBand'],
    DESTINATIONS_TOGETHER,
    // A network with addresses of its own has no VLAN.
    ['ipAddressingMode', 'dhcpScope', 'useVlan', 'vlanId'],
    TIME_RANGE_TOGETHER,
  ];

  /**
   * A wireless network that is switched on switches on the wired network that it belongs to. Pages show that at once,
   * too.
   */
  override update(network: WirelessNetwork, options?: WriteOptions): Observable<unknown> {
    const carrier = this.reader.findKnown(network.wiredNetworkId);
    const isSwitchedOn = carrier && network.active && !carrier.active;
    return this.reader.showSwitched(isSwitchedOn ? [carrier] : [], true, super.update(network, options), options);
  }

  /** One user may have set a password while another has changed Enhanced Open: then the network gets WPA3 instead. */
  protected override fit(network: RecordBody): RecordBody {
    const { security } = new WirelessNetwork(network as unknown as WirelessNetworkData).prepareData();
    return { ...network, security };
  }

  /**
   * While a command blocks or allows a category of applications on these networks, pages show them as if it had
   * succeeded.
   */
  showBlocking<Answer>(
    networks: WirelessNetwork[],
    category: ApplicationCategory,
    isBlocked: boolean,
    command: Observable<Answer>,
    { siteId = this.selectedSiteId }: WriteOptions = {},
  ): Observable<Answer> {
    return networks.reduce((shown, { id, blockedApplications = [] }) => {
      const others = blockedApplications.filter((blocked) => blocked !== category);
      const after = { blockedApplications: (isBlocked ? [...others, category] : others).map((blocked) => blocked.id) };
      return this.openChanges.showDuring({ siteId, id, after }, shown);
    }, command);
  }
}
