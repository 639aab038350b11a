import { Injectable } from '@angular/core';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { DeviceStackMemberEntry } from '@common/devices/device-stack-member-entry';
import { type DeviceStackRole } from '@common/devices/device-stack-role';

/** The choices for a new stack besides its first switch, and later the stack itself. */
@Injectable()
export class CreateStackService {
  /** The stack from the cloud's answer, since the inventory may not contain it yet. */
  deviceStack?: DeviceStack;
  private chosenDevices: Device[] = [];
  private deviceRoles: DeviceStackMemberEntry[] = [];

  get devices(): Device[] {
    return this.chosenDevices;
  }

  /** Removes all roles. */
  set devices(devices: Device[]) {
    this.chosenDevices = devices;
    this.deviceRoles = devices.map(({ macAddress }) => new DeviceStackMemberEntry(macAddress));
  }

  getDeviceRoles(): DeviceStackMemberEntry[] {
    return this.deviceRoles;
  }

  /** Gives a role to a switch. If another switch had it, that one has no role afterwards. */
  setDeviceRole(macAddress: string, role: DeviceStackRole): void {
    this.deviceRoles = this.deviceRoles.map((entry) => {
      if (entry.macAddress?.isEqual(macAddress)) {
        return new DeviceStackMemberEntry(entry.macAddress, role);
      }
      return entry.deviceStackRole === role ? new DeviceStackMemberEntry(entry.macAddress) : entry;
    });
  }
}
