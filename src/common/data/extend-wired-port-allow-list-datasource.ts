import { Injectable } from '@angular/core';
import { type EthernetPort } from '@common/models/ethernet-port';
import { TrunkPort } from '@common/models/trunk-port';
import { AllowListDatasource } from './allow-list-datasource';

/** The allow lists of switch ports and link aggregations. Every call carries the parameters that name the port. */
@Injectable({ providedIn: 'root' })
export class ExtendWiredPortAllowListDatasource extends AllowListDatasource {
  protected override readonly resourcePath = 'extendWiredPortAllowList';

  static getParams(port: EthernetPort | TrunkPort): Record<string, number> {
    return port instanceof TrunkPort ? { trunkNumber: port.trunkNumber } : { portNumber: port.portNumber };
  }
}
