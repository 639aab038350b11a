import type { Site } from '../../sites/site.ts';
import { type Device, isBridge } from '../state/device.ts';

/** The priorities of switches are apart by this. */
export const priorityStep = 4096;
export const highestPriority = 61440;

/** Gives switches their priorities anew: the nearer to the Internet, the lower. */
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
