/*
 * Finds the free copper ports of a device and uses them to cable a newly added one. A gateway, or
 * the first running device, gets a cable out of the site, and a gateway also takes over cables
 * that led out before. Other devices look for a free port at a running host, and an access point
 * without one may join over the air.
 */
import type { Site } from '../site/site.ts';
import type { Device } from './devices.ts';
import { factsOf } from './models.ts';
import type { Port } from './ports.ts';
import { isRunning } from './wiring.ts';

/** The copper ports of a device with nothing in them. */
export function freePorts({ clients, devices }: Site, device: Device): Port[] {
  const taken = clients.all
    .filter((client) => client.clientType === 'wired')
    .flatMap(({ deviceId, portNumbers }) => (deviceId === device.id ? portNumbers : []));
  const { ports } = factsOf(device.model);
  // The index links a port to the facts of its model, so both lists must have the same order.
  return device.ports.filter(({ portNumber, trunkNumber }, index) => {
    const isUplinkOnly = portNumber === 0;
    const hasCable = devices.cables.at({ deviceId: device.id, portNumber }) !== undefined;
    return !isUplinkOnly && !ports[index].isSfp && !trunkNumber && !hasCable && !taken.includes(portNumber);
  });
}

/** Plugs in a new device where its owner would: at a switch, with power if possible, else over the air. */
export function plugIn(site: Site, device: Device): void {
  const { all, cables, accessPoints } = site.devices;
  const own = { deviceId: device.id, portNumber: device.ports[0].portNumber };
  const others = all.filter((each) => each !== device && isRunning(each));
  if (device.deviceRole === 'gateway' || others.length === 0) {
    cables.plug(own);
    // Cables without a far end lead out of the site. The new device's own is left out, or it would
    // be plugged into itself.
    const leadingOut = cables.all.filter(({ near, far }) => !far && near.deviceId !== device.id);
    const free = device.deviceRole === 'gateway' ? freePorts(site, device) : [];
    // Only as many cables move as there are free ports: with three leading out and two free, the
    // third stays. For a device other than a gateway none move.
    leadingOut.slice(0, free.length).forEach(({ near }, index) => {
      cables.plug(near, { deviceId: device.id, portNumber: free[index].portNumber });
    });
    return;
  }
  const places = others.flatMap((host) =>
    freePorts(site, host).map((port) => ({
      far: { deviceId: host.id, portNumber: port.portNumber },
      isPoe: factsOf(host.model).ports[host.ports.indexOf(port)].isPoe,
    })),
  );
  const isAccessPoint = accessPoints.includes(device);
  // Access points prefer a port with power and other devices one without, which keeps powered
  // ports free. If none matches, the first free port serves.
  const place = places.find(({ isPoe }) => isPoe === isAccessPoint) ?? places[0];
  const parent = accessPoints.find((each) => others.includes(each) && !each.mesh);
  if (place || !isAccessPoint || !parent) cables.plug(own, place?.far);
  else device.mesh = { parentId: parent.id, snrInDb: 27 };
}
