/*
 * Defines the two kinds of mirroring source. The choice decides whether `PortMirroringConfig`
 * checks the network id or the list of port numbers.
 */
import { type ApiPortMirroringSource } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Where port mirroring takes its traffic from. */
export class PortMirroringSource extends BaseEnum<MemberItem<ApiPortMirroringSource>> {
  static readonly members: PortMirroringSource[] = [];
  static readonly NETWORK = this.addMember({ apiId: 'network', str: 'port-mirroring-source-type-enum.NETWORK.str' });
  static readonly PORTS = this.addMember({ apiId: 'ports', str: 'port-mirroring-source-type-enum.PORTS.str' });
}
