import type { Site } from '../../sites/site.ts';
import { type Device, isBridge } from '../state/device.ts';

/** The difference between two consecutive priorities. */
export const priorityStep = 4096;
export const highestPriority = 61440;

/** Assigns new priorities to the switches. Those closer to the Internet get lower ones. */
export function assignPriorities(site: Site, devices = site.devices.all): void {
  const { basePriority } = site.devices.spanningTree;
  const wiring = site.traceCables();
  const distance = (device: Device): number => {
    const upper = wiring.upperOf(device);
    return upper ? distance(upper) + (isBridge(upper) ? 1 : 0) : 0;
  };
  for (const device of devices) {
    device.stpBridgePriority = Math.min(highestPriority, basePriority + priorityStep * distance(device));
  }
}
