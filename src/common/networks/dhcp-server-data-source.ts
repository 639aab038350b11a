/*
 * Ties the `dhcpServer` resource of a site to a small model that keeps the start address as plain
 * text, from the record in the constructor to the record in `prepareData`.
 */
import { Injectable } from '@angular/core';
import { RestDataSource } from '@common/session/rest-data-source';

interface DhcpServerData {
  poolBaseIpAddress?: string;
}

/** The start of the addresses that a site gives to its clients. */
export class DhcpServerSettings {
  poolBaseIpAddress?: string;

  constructor(data: DhcpServerData) {
    this.poolBaseIpAddress = data.poolBaseIpAddress;
  }

  /**
   * Without an address the field is undefined, and JSON then leaves it out.
   */
  prepareData(): object {
    return { kind: 'dhcpServer', poolBaseIpAddress: this.poolBaseIpAddress };
  }
}

@Injectable({ providedIn: 'root' })
export class DhcpServerDataSource extends RestDataSource<DhcpServerSettings> {
  protected readonly resourcePath = 'dhcpServer';
  protected readonly objectType = DhcpServerSettings;
}
