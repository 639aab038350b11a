/*
 * Pairs the yes/no flag of the settings with two enum members, so callers can go from the flag to
 * a member and back through isStatic().
 */
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface RoutingModeItem extends MemberItem {
  readonly isStatic: boolean;
}

/** How a wired network with routing gets its address. The settings store it as a flag. */
export class RoutingMode extends BaseEnum<RoutingModeItem> {
  /**
   * Static fields are set from top to bottom, so this list must stand before the addMember calls.
   */
  static readonly members: RoutingMode[] = [];
  static readonly AUTOMATIC = this.addMember({
    id: 'automatic',
    str: 'routing-mode-enum.AUTOMATIC.str',
    description: 'routing-mode-enum.AUTOMATIC.description',
    isStatic: false,
  });
  static readonly STATIC = this.addMember({
    id: 'static',
    str: 'routing-mode-enum.STATIC.str',
    description: 'routing-mode-enum.STATIC.description',
    isStatic: true,
  });

  /**
   * A missing flag counts as automatic, just like false.
   */
  static fromIsStaticValue(isStatic: boolean | undefined): RoutingMode {
    return isStatic ? this.STATIC : this.AUTOMATIC;
  }

  static getIdFromIsStaticValue(isStatic: boolean | undefined): string | undefined {
    return this.fromIsStaticValue(isStatic).getId();
  }

  isStatic(): boolean {
    return this.memberItem.isStatic;
  }
}
