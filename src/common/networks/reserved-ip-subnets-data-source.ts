/*
 * Binds the resource "reservedIpSubnets" to the model ReservedIpSubnets; all other behavior comes
 * from RestDataSource.
 */
import { Injectable } from '@angular/core';
import { ReservedIpSubnets } from './reserved-ip-subnets';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class ReservedIpSubnetsDataSource extends RestDataSource<ReservedIpSubnets> {
  protected readonly resourcePath = 'reservedIpSubnets';
  protected readonly objectType = ReservedIpSubnets;
}
