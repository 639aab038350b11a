import { Injectable } from '@angular/core';
import { type Device } from '@common/devices/device';

/** The switches that have been chosen to join a stack. */
@Injectable()
export class AddStackDeviceService {
  devices: Device[] = [];
}
