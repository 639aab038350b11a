/*
 * Builds the stacks of a list reply once and offers lookups over the resulting list. The lookups
 * go through the list from the start and return the first match, or undefined if there is none.
 * They can find members only if these have a device record, as others are not in memberList.
 */
import { DeviceStack, type DeviceStackData } from './device-stack';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';

/** The stacks of a site. */
export class DeviceStackContainer {
  readonly deviceStackList: DeviceStack[];

  /** Leaves out stacks without a known conductor. */
  constructor(reply: ListReply<DeviceStackData>) {
    this.deviceStackList = modelsOf(reply, (stack) => new DeviceStack(stack));
  }

  findStack(stackId: string | null | undefined): DeviceStack | undefined {
    return this.deviceStackList.find(({ id }) => id === stackId);
  }

  /**
   * Matches any member, not only the conductor.
   */
  findStackByDeviceId(deviceId: string | null | undefined): DeviceStack | undefined {
    return this.deviceStackList.find((stack) => stack.memberList.some((member) => member.deviceId === deviceId));
  }

  findStackByMemberMacAddress(macAddress: string): DeviceStack | undefined {
    return this.deviceStackList.find((stack) =>
      stack.memberList.some(({ device }) => device.macAddress.isEqual(macAddress)),
    );
  }

  /**
   * Looks at the alerts of the stack itself, not at those of its members' devices.
   */
  findStackByAlertId(alertId: string): DeviceStack | undefined {
    return this.deviceStackList.find((stack) => stack.alerts.some(({ id }) => id === alertId));
  }

  getStackName(stackId: string | null | undefined): string | undefined {
    return this.findStack(stackId)?.name;
  }
}
