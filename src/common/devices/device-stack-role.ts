/*
 * Defines the four roles in a stack, as many as DeviceStack allows members. DeviceStack sorts its
 * members by role, and the role editor offers roles in the order of this list.
 */
import { type ApiDeviceStackRole } from '@common/vocabulary/api-enums';
import { BaseEnum, type RankedItem } from '@common/vocabulary/base-enum';

/** Role of a switch in its stack. */
export class DeviceStackRole extends BaseEnum<RankedItem<ApiDeviceStackRole>> {
  /**
   * Stands above the addMember calls, as static fields are initialised in written order.
   */
  static readonly members: DeviceStackRole[] = [];
  static readonly CONDUCTOR = this.addMember({
    apiId: 'conductor',
    str: 'device-stack-role-enum.CONDUCTOR.str',
    sortRank: 0,
  });
  static readonly BACKUP = this.addMember({ apiId: 'backup', str: 'device-stack-role-enum.BACKUP.str', sortRank: 1 });
  static readonly MEMBER1 = this.addMember({
    apiId: 'member1',
    str: 'device-stack-role-enum.MEMBER1.str',
    sortRank: 2,
  });
  static readonly MEMBER2 = this.addMember({
    apiId: 'member2',
    str: 'device-stack-role-enum.MEMBER2.str',
    sortRank: 3,
  });
}
