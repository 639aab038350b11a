import { Injectable } from '@angular/core';
import { DnsServerSettings, type DnsServerSettingsData } from './dns-server-settings';
import { RestDataSource } from '@common/session/rest-data-source';

export class DnsServerContainer {
  readonly dnsServer: DnsServerSettings;

  constructor(reply: DnsServerSettingsData) {
    this.dnsServer = new DnsServerSettings(reply);
  }
}

@Injectable({ providedIn: 'root' })
export class DnsServerDataSource extends RestDataSource<DnsServerContainer> {
  protected readonly resourcePath = 'dnsServer';
  protected readonly objectType = DnsServerContainer;
}
