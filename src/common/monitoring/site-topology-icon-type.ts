/*
 * Ties node types of the cloud to a translation key and an icon, so that `fromApiId` can find the
 * icon for a node. The type `device` has no member here.
 */
import { type ApiTopologyNodeType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Icon of a node in the topology that is not a device. */
export class SiteTopologyIconType extends BaseEnum<MemberItem<ApiTopologyNodeType>> {
  /**
   * Stands before the members because static fields are set from top to bottom, so the list exists
   * by the time `addMember` runs.
   */
  static readonly members: SiteTopologyIconType[] = [];
  static readonly NETWORK_SEGMENT = this.addMember({
    apiId: 'networkSegment',
    str: 'site-topology-icon-type-enum.NETWORK_SEGMENT.str',
    icon: 'kob-lan',
  });
  static readonly INTERNET = this.addMember({
    apiId: 'internet',
    str: 'site-topology-icon-type-enum.INTERNET.str',
    icon: 'kob-wan',
  });
  static readonly DEVICE_STACK = this.addMember({
    apiId: 'deviceStack',
    str: 'site-topology-icon-type-enum.DEVICE_STACK.str',
    icon: 'kob-switch-stacking',
  });
}
