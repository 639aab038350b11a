/*
 * Works out which ports of a site's devices are unused and connects a new device there. plugIn has
 * three cases: a gateway takes over cables without a far end, a device with a signal quality goes
 * to connectOverTheAir, and others get a cable to a free port.
 */
import { type Device, isRunning } from '../../devices/state/device.ts';
import { factsOf } from '../../devices/state/models.ts';
import type { Port } from '../../ports/state/ports.ts';
import type { Site } from '../../sites/site.ts';
import type { FreeDevice } from '../state/stock.ts';

/** The unused copper ports of a device. */
export function freePorts({ clients, devices }: Site, device: Device): Port[] {
  const taken = clients.all
    .filter((client) => client.clientType === 'wired')
    .flatMap(({ deviceId, portNumbers }) => (deviceId === device.id ? portNumbers : []));
  // The model facts and device.ports are matched by index, so both need the same order.
  const { ports } = factsOf(device.model);
  return device.ports.filter(({ portNumber, trunkNumber }, index) => {
    const isUplinkOnly = portNumber === 0;
    const hasCable = devices.cables.at({ deviceId: device.id, portNumber }) !== undefined;
    return !isUplinkOnly && !ports[index].isSfp && !trunkNumber && !hasCable && !taken.includes(portNumber);
  });
}

/** Connects a new device to a switch, if possible to a port that provides power. */
export function plugIn(site: Site, device: FreeDevice): void {
  const { all, accessPoints, cables, gateway } = site.devices;
  const own = { deviceId: device.id, portNumber: device.ports[0].portNumber };
  if (device === gateway) {
    // Listed before the gateway's own cable is plugged, so that cable isn't paired with one of its
    // ports. With two loose cables and three free ports, the third port stays empty.
    const leadingOut = cables.all.filter(({ far }) => !far);
    cables.plug(own);
    freePorts(site, device).forEach(({ portNumber }, index) => {
      if (leadingOut[index]) cables.plug(leadingOut[index].near, { deviceId: device.id, portNumber });
    });
    return;
  }
  const isAccessPoint = accessPoints.includes(device);
  const places = all
    .filter((each) => each !== device && isRunning(each))
    .flatMap((host) => freePorts(site, host).map((port) => ({ host, port })));
  const hasPower = ({ host, port }: (typeof places)[number]) =>
    factsOf(host.model).ports[host.ports.indexOf(port)].isPoe;
  // An access point prefers a port with power, other devices one without. If none fits, the first
  // free port is taken, and if there is none, the cable gets no far end.
  const place = places.find((each) => hasPower(each) === isAccessPoint) ?? places.at(0);
  if (device.snrInDb) connectOverTheAir(site, device, device.snrInDb);
  else cables.plug(own, place && { deviceId: place.host.id, portNumber: place.port.portNumber });
}

/** Connects an access point wirelessly to the first running one that has a cable. */
export function connectOverTheAir({ devices }: Site, device: Device, snrInDb: number): void {
  const parent = devices.accessPoints.find((each) => each !== device && !each.mesh && isRunning(each));
  device.mesh = parent && { parentId: parent.id, snrInDb };
}
