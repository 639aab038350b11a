import type { Site } from '../../sites/site.ts';
import type { PortRef } from '../state/cables.ts';
import type { Device } from '../state/device.ts';

const secondsToReturn = 12;

/** Whether a device itself is down. Then all devices connected through it are out of reach. */
export function hasFailed({ operationalState, isOutOfReach }: Device): boolean {
  return operationalState === 'down' && !isOutOfReach;
}

/** The devices that can reach the Internet through other devices. `letsThrough` tells which devices pass traffic on. */
function connected({ devices }: Site, letsThrough: (device: Device) => boolean | undefined): Set<Device> {
  const { all, cables } = devices;
  const isOpen = ({ deviceId, portNumber }: PortRef) => {
    const device = devices.find(deviceId);
    const port = device?.ports.find((each) => each.portNumber === portNumber);
    const trunk = device && devices.trunksOf(device).find(({ trunkNumber }) => trunkNumber === port?.trunkNumber);
    return !(trunk ?? port)?.userDeactivated;
  };
  const links = cables.all.filter(({ near, far }) => isOpen(near) && (!far || isOpen(far)));
  const leadsOut = ({ id }: Device) => links.some(({ near, far }) => near.deviceId === id && !far);
  const found = new Set(all.filter(leadsOut));
  for (const upper of found) {
    if (!letsThrough(upper)) continue;
    const ends = links.flatMap(({ near, far }) => {
      if (near.deviceId === upper.id) return far?.deviceId ?? [];
      return far?.deviceId === upper.id ? near.deviceId : [];
    });
    for (const device of all) if (ends.includes(device.id) || device.mesh?.parentId === upper.id) found.add(device);
  }
  return found;
}

/** Marks the devices without a working connection to the Internet as down, and those with one as up again. */
export function updateReach(site: Site, lastContact = site.now): void {
  const { devices, now } = site;
  const inReach = connected(site, (device) => !hasFailed(device));
  const canReturn = connected(
    site,
    ({ operationalState, isOutOfReach }) => isOutOfReach || operationalState === 'active',
  );
  for (const device of devices.all) {
    if (!inReach.has(device) && device.operationalState !== 'down') {
      device.isOutOfReach = true;
      device.operationalState = 'down';
      device.startedAt = lastContact;
    } else if (canReturn.has(device) && device.isOutOfReach) {
      device.isOutOfReach = undefined;
      device.operationalState = 'active';
      device.startedAt = now;
      devices.pass(device, 'synchronizing', secondsToReturn);
    }
  }
}
