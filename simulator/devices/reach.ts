import type { Site } from '../sites/site.ts';
import type { Device } from './device.ts';

const secondsToReturn = 12;

/** Whether a device has gone down itself, so that it takes along what hangs on it. */
const hasFailed = ({ operationalState, isOutOfReach }: Device) => operationalState === 'down' && !isOutOfReach;

/** The devices from which a way leads out of the site. */
function connected({ devices }: Site): Set<Device> {
  const { all, cables } = devices;
  const found = new Set(all.filter((device) => !hasFailed(device) && cables.of(device.id).some(({ far }) => !far)));
  for (const upper of found) {
    const ends = cables.of(upper.id).map(({ far }) => far?.deviceId);
    for (const device of all) {
      const isNext = ends.includes(device.id) || device.mesh?.parentId === upper.id;
      if (isNext && !hasFailed(device)) found.add(device);
    }
  }
  return found;
}

/** The cloud loses the devices whose way out is broken, and finds them again once there is one. */
export function updateReach(site: Site): void {
  const { devices, now } = site;
  const found = connected(site);
  const failures = devices.all.filter(hasFailed).map(({ startedAt }) => startedAt);
  const lastContact = failures.length > 0 ? Math.max(...failures) : now;
  for (const device of devices.all) {
    if (found.has(device) && device.isOutOfReach) {
      Object.assign(device, { isOutOfReach: undefined, operationalState: 'active', startedAt: now });
      devices.pass(device, 'synchronizing', secondsToReturn);
    } else if (!found.has(device) && device.operationalState !== 'down') {
      Object.assign(device, { isOutOfReach: true, operationalState: 'down', startedAt: lastContact });
    }
  }
}
