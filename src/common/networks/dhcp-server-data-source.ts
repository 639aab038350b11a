import { Injectable } from '@angular/core';
import { RestDataSource } from '@common/session/rest-data-source';

interface DhcpServerData {
  poolBaseIpAddress?: string;
}

/** Where the addresses begin that a site hands out. */
export class DhcpServerSettings {
  poolBaseIpAddress?: string;

  constructor(data: DhcpServerData) {
    this.poolBaseIpAddress = data.poolBaseIpAddress;
  }

  prepareData(): object {
    return { kind: 'dhcpServer', poolBaseIpAddress: this.poolBaseIpAddress };
  }
}

export class DhcpServerContainer {
  private readonly dhcpServer: DhcpServerSettings;

  constructor(reply: DhcpServerData) {
    this.dhcpServer = new DhcpServerSettings(reply);
  }

  getDhcpServer(): DhcpServerSettings {
    return this.dhcpServer;
  }
}

@Injectable({ providedIn: 'root' })
export class DhcpServerDataSource extends RestDataSource<DhcpServerContainer> {
  protected readonly resourcePath = 'dhcpServer';
  protected readonly objectType = DhcpServerContainer;
}
