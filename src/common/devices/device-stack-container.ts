import { DeviceStack, type DeviceStackData } from './device-stack';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';

/** The stacks of a site. */
export class DeviceStackContainer {
  readonly deviceStackList: DeviceStack[];

  /** Leaves out stacks without a known conductor. */
  constructor(reply: ListReply<DeviceStackData>) {
    this.deviceStackList = modelsOf(reply, (stack) => new DeviceStack(stack));
  }

  /** A copy in which `stack` replaces the older record with the same id. */
  withStack(stack: DeviceStack): DeviceStackContainer {
    const container = new DeviceStackContainer({ elements: [] });
    container.deviceStackList.push(...this.deviceStackList.map((each) => (each.id === stack.id ? stack : each)));
    return container;
  }

  findStack(stackId: string | null | undefined): DeviceStack | undefined {
    return this.deviceStackList.find(({ id }) => id === stackId);
  }

  findStackByDeviceId(deviceId: string | null | undefined): DeviceStack | undefined {
    return this.deviceStackList.find((stack) => stack.memberList.some((member) => member.deviceId === deviceId));
  }

  findStackByMemberMacAddress(macAddress: string): DeviceStack | undefined {
    return this.deviceStackList.find((stack) =>
      stack.memberList.some(({ device }) => device.macAddress.isEqual(macAddress)),
    );
  }

  findStackByAlertId(alertId: string): DeviceStack | undefined {
    return this.deviceStackList.find((stack) => stack.alerts.some(({ id }) => id === alertId));
  }

  getStackName(stackId: string | null | undefined): string | undefined {
    return this.findStack(stackId)?.name;
  }
}
