/*
 * Ties the `dnsServer` resource to its settings model.
 */
import { Injectable } from '@angular/core';
import { DnsServerSettings } from './dns-server-settings';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class DnsServerDataSource extends RestDataSource<DnsServerSettings> {
  protected readonly resourcePath = 'dnsServer';
  protected readonly objectType = DnsServerSettings;
  /**
   * Merged as one value, so that one user's mode is not combined with another user's addresses.
   */
  protected override readonly together = [['dnsServerAssignationMode', 'customDnsServers']];
}
