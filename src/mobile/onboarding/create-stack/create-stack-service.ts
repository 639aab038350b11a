import { Injectable } from '@angular/core';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { DeviceStackMemberEntry } from '@common/devices/device-stack-member-entry';
import { type DeviceStackRole } from '@common/devices/device-stack-role';

/** What has been chosen for a new stack, beside the switch that it begins with, and in the end the stack itself. */
@Injectable()
export class CreateStackService {
  /** Kept from the answer: the next poll may not know of it yet. */
  deviceStack?: DeviceStack;
  private chosenDevices: Device[] = [];
  private deviceRoles: DeviceStackMemberEntry[] = [];

  get devices(): Device[] {
    return this.chosenDevices;
  }

  /** Takes back every role. */
  set devices(devices: Device[]) {
    this.chosenDevices = devices;
    this.deviceRoles = devices.map(({ macAddress }) => new DeviceStackMemberEntry(macAddress));
  }

  getDeviceRoles(): DeviceStackMemberEntry[] {
    return this.deviceRoles;
  }

  /** Takes the role from whoever had it. */
  setDeviceRole(macAddress: string, role: DeviceStackRole): void {
    this.deviceRoles = this.deviceRoles.map((entry) => {
      if (entry.macAddress?.isEqual(macAddress)) {
        return new DeviceStackMemberEntry(entry.macAddress, role);
      }
      return entry.deviceStackRole === role ? new DeviceStackMemberEntry(entry.macAddress) : entry;
    });
  }
}
