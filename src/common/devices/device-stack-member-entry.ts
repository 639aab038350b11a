import { type DeviceStackRole } from './device-stack-role';
import { type MacAddressType } from '@common/vocabulary/mac-address-type';

/** One switch in a request that creates a stack or adds members to one. */
export class DeviceStackMemberEntry {
  constructor(
    readonly macAddress?: MacAddressType,
    readonly deviceStackRole?: DeviceStackRole,
  ) {}

  prepareData(): object {
    return {
      macAddress: this.macAddress?.getValue() ?? null,
      deviceStackRole: this.deviceStackRole?.getApiId() ?? null,
    };
  }
}
