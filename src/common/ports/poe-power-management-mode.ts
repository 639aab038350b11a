/*
 * Defines the two modes, by usage and by class, as enum members that link the id used by the API
 * to the translation keys of a name and of a longer description that tells the user what the mode
 * does.
 */
import { type ApiPoePowerManagementMode } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** How a switch reserves power for its ports. */
export class PoePowerManagementMode extends BaseEnum<MemberItem<ApiPoePowerManagementMode>> {
  static readonly members: PoePowerManagementMode[] = [];
  static readonly USAGE_BASED = this.addMember({
    apiId: 'usage-based',
    str: 'poe-power-management-mode-enum.USAGE_BASED.str',
    description: 'poe-power-management-mode-enum.USAGE_BASED.description',
  });
  static readonly CLASS_BASED = this.addMember({
    apiId: 'class-based',
    str: 'poe-power-management-mode-enum.CLASS_BASED.str',
    description: 'poe-power-management-mode-enum.CLASS_BASED.description',
  });
}
