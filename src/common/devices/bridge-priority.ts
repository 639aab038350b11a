import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface BridgePriorityItem extends MemberItem {
  readonly value: number;
}

/** The priorities of a switch in the spanning tree. The switch with the lowest one becomes the root. */
export class BridgePriority extends BaseEnum<BridgePriorityItem> {
  static readonly members: BridgePriority[] = Array.from({ length: 16 }, (_, step) => step * 4096).map(
    (value) =>
      new BridgePriority({ id: `priority-${value}`, value, str: `bridge-priority-enum.PRIORITY_${value}.str` }),
  );
  static readonly PRIORITY_32768 = this.members[8];

  static fromValue(value: number | undefined): BridgePriority {
    return this.members.find((priority) => priority.getValue() === value) ?? this.PRIORITY_32768;
  }

  static getIdFromValue(value: number | undefined): string | undefined {
    return this.fromValue(value).getId();
  }

  getValue(): number {
    return this.memberItem.value;
  }
}
