import { Injectable } from '@angular/core';
import { ReservedIpSubnets, type ReservedIpSubnetsData } from './reserved-ip-subnets';
import { RestDataSource } from '@common/session/rest-data-source';

export class ReservedIpSubnetsContainer {
  readonly reservedIpSubnets: ReservedIpSubnets;

  constructor(reply: ReservedIpSubnetsData) {
    this.reservedIpSubnets = new ReservedIpSubnets(reply);
  }
}

@Injectable({ providedIn: 'root' })
export class ReservedIpSubnetsDataSource extends RestDataSource<ReservedIpSubnetsContainer> {
  protected readonly resourcePath = 'reservedIpSubnets';
  protected readonly objectType = ReservedIpSubnetsContainer;
}
