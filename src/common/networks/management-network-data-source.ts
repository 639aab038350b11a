/*
 * Reads and writes the management network of a site: an optional scope of addresses and an
 * optional VLAN. The scope converts itself, so the reservations outside its subnet are left out
 * here too.
 */
import { Injectable } from '@angular/core';
import { DhcpScope, type DhcpScopeData } from './dhcp-scope';
import { RestDataSource } from '@common/session/rest-data-source';

interface ManagementNetworkData {
  managementSubnet?: DhcpScopeData | null;
  managementVlan?: number | null;
}

/** The network through which the cloud manages the devices of the site. */
export class ManagementNetwork {
  managementSubnet?: DhcpScope;
  vlanId?: number;

  constructor(data: ManagementNetworkData) {
    this.managementSubnet = data.managementSubnet ? new DhcpScope(data.managementSubnet) : undefined;
    // Both null and 0 mean that there is no VLAN.
    this.vlanId = data.managementVlan || undefined;
  }

  prepareData(): object {
    return {
      kind: 'managementNetwork',
      managementSubnet: this.managementSubnet?.prepareData(),
      managementVlan: this.vlanId,
    };
  }
}

@Injectable({ providedIn: 'root' })
export class ManagementNetworkDataSource extends RestDataSource<ManagementNetwork> {
  protected readonly resourcePath = 'managementNetwork';
  protected readonly objectType = ManagementNetwork;
}
