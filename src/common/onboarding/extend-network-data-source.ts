import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { type DiscoveredDevice } from './discovered-device';
import { ExtendNetwork } from './extend-network';
import { PotentialSiteContainer } from './potential-site';
import { answeredAs } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { ApiExtendNetworkAction } from '@common/vocabulary/api-enums';

/** Lets the devices of a site search for new ones, and adds those to the site. */
@Injectable({ providedIn: 'root' })
export class ExtendNetworkDataSource extends RestDataSource<ExtendNetwork> {
  protected readonly resourcePath = 'extendNetwork';
  protected readonly objectType = ExtendNetwork;
  protected override readonly trustsWrites = false;

  override update(extendNetwork: ExtendNetwork, options?: WriteOptions): Observable<ExtendNetwork> {
    return super.update(extendNetwork, options).pipe(answeredAs(ExtendNetwork));
  }

  joinNetwork(
    payload: { macAddresses: string[] } | { availableDeviceStackIds: string[] },
    options?: WriteOptions,
  ): Observable<unknown> {
    return this.executeAction(payload, { ...options, action: ApiExtendNetworkAction.JoinNetwork, besideOthers: true });
  }

  /** Asks the cloud which of the devices that the phone has found can be added to this site. */
  detectPotentialDevicesForSite(devices: DiscoveredDevice[]): Observable<PotentialSiteContainer> {
    const detectedDeviceList = devices.map((device) => device.prepareData());
    const options = { action: ApiExtendNetworkAction.Map, changesNothing: true };
    return this.executeAction({ detectedDeviceList }, options).pipe(answeredAs(PotentialSiteContainer));
  }
}
