import { Injectable } from '@angular/core';
import { type Device } from '@common/devices/device';

/** The switches selected to be added to a stack. */
@Injectable()
export class AddStackDeviceService {
  devices: Device[] = [];
}
