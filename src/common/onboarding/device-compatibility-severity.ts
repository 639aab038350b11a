import { type ApiCompatibilitySeverity } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** How well a device fits the place of another one, or how well the devices of a site fit each other. */
export class DeviceCompatibilitySeverity extends BaseEnum<MemberItem<ApiCompatibilitySeverity>> {
  static readonly members: DeviceCompatibilitySeverity[] = [];
  static readonly COMPATIBLE = this.addMember({ apiId: 'Compatible' });
  static readonly PARTIALLY_COMPATIBLE = this.addMember({ apiId: 'PartiallyCompatible' });
  static readonly INCOMPATIBLE = this.addMember({ apiId: 'Incompatible' });
}
