import type {
  ApiDeviceModel,
  ApiDeviceOperationalState,
  ApiDeviceRole,
  ApiDeviceStackRole,
  ApiDeviceType,
} from '../../src/common/vocabulary/api-enums.ts';
import type { Site } from '../site/site.ts';

/** A device as the cloud keeps it. What records say of it beyond this is computed when they are read. */
export interface Device {
  id: string;
  name: string;
  serialNumber: string;
  macAddress: string;
  bleMacAddress: string;
  model: ApiDeviceModel;
  deviceType: ApiDeviceType;
  /** "gateway" for the device that connects the site to the Internet. */
  deviceRole: ApiDeviceRole;
  operationalState: ApiDeviceOperationalState;
  /** When it last started, or when it was last heard of while it is down. */
  startedAt: number;
  isUpToDate: boolean;
  stackId?: string;
  stackRole?: ApiDeviceStackRole;
}

export interface Stack {
  id: string;
  name: string | null;
}

const secondsToJoin = 20;

/** The devices of a site. */
export class Devices {
  all: Device[] = [];
  stacks: Stack[] = [];
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }

  find(id: string): Device | undefined {
    return this.all.find((device) => device.id === id);
  }

  /** The devices with radios. */
  get accessPoints(): Device[] {
    return this.all.filter(({ deviceType }) => deviceType === 'accessPoint');
  }

  /** A new device of the site: it takes over the configuration, then it works. */
  join(device: Device): void {
    device.operationalState = 'synchronizing';
    device.startedAt = this.site.now;
    this.site.world.freeDevices = this.site.world.freeDevices.filter((each) => each !== device);
    this.all.push(device);
    const { stackId } = device;
    if (stackId && !this.stacks.some(({ id }) => id === stackId)) this.stacks.push({ id: stackId, name: null });
    this.site.after(secondsToJoin, () => (device.operationalState = 'active'));
  }

  /** Takes a device from the site. It can be added anew, here or elsewhere. */
  release(device: Device): void {
    this.all = this.all.filter((each) => each !== device);
    this.stacks = this.stacks.filter(({ id }) => this.all.some((each) => each.stackId === id));
    this.site.alerts.forget(device.id);
    device.deviceRole = 'accessPoint';
    device.name = device.serialNumber;
    device.stackId = undefined;
    device.stackRole = undefined;
    this.site.world.freeDevices.push(device);
  }
}
