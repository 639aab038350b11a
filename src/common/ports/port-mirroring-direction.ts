/*
 * Defines the three choices of direction for port mirroring, each with its API id and the
 * translation key of its text. `PortMirroringConfig` falls back to `BOTH` when its data names no
 * direction.
 */
import { type ApiPortMirroringDirection } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Which traffic port mirroring copies. */
export class PortMirroringDirection extends BaseEnum<MemberItem<ApiPortMirroringDirection>> {
  static readonly members: PortMirroringDirection[] = [];
  static readonly BOTH = this.addMember({ apiId: 'both', str: 'port-mirroring-direction-type-enum.BOTH.str' });
  static readonly TX = this.addMember({ apiId: 'tx', str: 'port-mirroring-direction-type-enum.TX.str' });
  static readonly RX = this.addMember({ apiId: 'rx', str: 'port-mirroring-direction-type-enum.RX.str' });
}
