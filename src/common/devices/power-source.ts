/*
 * Lists the sources of a device's power, each with its API id and text key.
 */
import { type ApiPowerSource } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

export class PowerSource extends BaseEnum<MemberItem<ApiPowerSource>> {
  /**
   * Static fields are set from top to bottom, so the list exists before `addMember` runs.
   */
  static readonly members: PowerSource[] = [];
  static readonly UNKNOWN = this.addMember({ apiId: 'unknown', str: 'power-source-enum.UNKNOWN.str' });
  static readonly AC_DC = this.addMember({ apiId: 'ac-dc', str: 'power-source-enum.AC_DC.str' });
  static readonly POE = this.addMember({ apiId: 'poe', str: 'power-source-enum.POE.str' });
}
