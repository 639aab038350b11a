import { Injectable } from '@angular/core';
import { EthernetPort } from '@common/ports/ethernet-port';
import { type PortAccessControlSettings } from '@common/ports/port-access-control-settings';
import { TrunkPort } from '@common/ports/trunk-port';

/**
 * The port or link aggregation that the user is editing (a clone), and the RADIUS servers for the ports of the site.
 */
@Injectable()
export class PortManagementService {
  /** The port page that was open last. The pages below it change the values that it will save. */
  openPage?: object;
  private port?: EthernetPort | TrunkPort;
  private portAccessControlSettings?: PortAccessControlSettings;

  getPort(): EthernetPort | TrunkPort | undefined {
    return this.port;
  }

  setPort(port: EthernetPort | TrunkPort): void {
    this.port = port;
  }

  getEthernetPort(): EthernetPort | undefined {
    return this.port instanceof EthernetPort ? this.port : undefined;
  }

  getTrunkPort(): TrunkPort | undefined {
    return this.port instanceof TrunkPort ? this.port : undefined;
  }

  getPortAccessControlSettings(): PortAccessControlSettings | undefined {
    return this.portAccessControlSettings;
  }

  setPortAccessControlSettings(settings: PortAccessControlSettings | undefined): void {
    this.portAccessControlSettings = settings;
  }

  clearPort(): void {
    this.port = undefined;
  }

  clear(): void {
    this.clearPort();
    this.portAccessControlSettings = undefined;
  }
}
