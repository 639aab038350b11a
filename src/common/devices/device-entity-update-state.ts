/*
 * Defines the software states that `DeviceEntity.updateStateEnum` chooses from. A device that
 * isn't up to date counts as offline only if its operational state is down, and as online in any
 * other state.
 */
import { BaseEnum } from '@common/vocabulary/base-enum';

/** Summary of a device's software state. */
export class DeviceEntityUpdateState extends BaseEnum {
  static readonly members: DeviceEntityUpdateState[] = [];
  static readonly UP_TO_DATE = this.addMember({
    id: 'upToDate',
    label: 'device-entity-update-state-enum.UP_TO_DATE.label',
  });
  static readonly NOT_UP_TO_DATE_ONLINE = this.addMember({
    id: 'notUpToDateOnline',
    label: 'device-entity-update-state-enum.NOT_UP_TO_DATE_ONLINE.label',
  });
  static readonly NOT_UP_TO_DATE_OFFLINE = this.addMember({
    id: 'notUpToDateOffline',
    label: 'device-entity-update-state-enum.NOT_UP_TO_DATE_OFFLINE.label',
  });
}
