import { type ApiCompatibilitySeverity } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** How far a device fits another one, or the devices of a site each other. */
export class DeviceCompatibilitySeverity extends BaseEnum<MemberItem<ApiCompatibilitySeverity>> {
  static readonly members: DeviceCompatibilitySeverity[] = [];
  static readonly COMPATIBLE = this.addMember({ apiId: 'Compatible' });
  static readonly PARTIALLY_COMPATIBLE = this.addMember({ apiId: 'PartiallyCompatible' });
  static readonly INCOMPATIBLE = this.addMember({ apiId: 'Incompatible' });
}
