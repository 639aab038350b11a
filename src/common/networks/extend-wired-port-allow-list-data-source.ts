import { Injectable } from '@angular/core';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { TrunkPort } from '@common/ports/trunk-port';
import { AllowListDataSource } from './allow-list-data-source';

/** The allow lists of switch ports and link aggregations. Every call needs the parameters that identify the port. */
@Injectable({ providedIn: 'root' })
export class ExtendWiredPortAllowListDataSource extends AllowListDataSource {
  protected override readonly resourcePath = 'extendWiredPortAllowList';

  static getParams(port: EthernetPort | TrunkPort): Record<string, number> {
    return port instanceof TrunkPort ? { trunkNumber: port.trunkNumber } : { portNumber: port.portNumber };
  }
}
