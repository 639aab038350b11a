import type { ApiEthernetSpeed, ApiPoeClass } from '../../../src/common/vocabulary/api-enums.ts';
import type { Clients, WiredClient } from '../../clients/state/clients.ts';
import { type Amount, shareOf, sumOf } from '../../clients/state/traffic.ts';
import type { Port } from '../../ports/state/ports.ts';
import { type Device, isInSameStack, isRunning } from './device.ts';
import type { Devices } from './devices.ts';
import { factsOf, type PortFacts } from './models.ts';

/** The connection of a device towards the Internet. */
export interface Uplink {
  /** The next device. Undefined if the device itself is connected to the modem. */
  upper?: Device;
  portNumbers: number[];
}

const secondsOfPowerCycle = 15;
const speeds: ApiEthernetSpeed[] = ['mbps10', 'mbps100', 'mbps1000', 'mbps2500', 'mbps5000', 'gbps10'];

export function leadsToModem({ deviceRole }: Device, portNumber: number): boolean {
  return deviceRole === 'gateway' && portNumber === 0;
}

function portFacts({ model }: Device, portNumber: number): PortFacts {
  const facts = factsOf(model).ports.find((port) => port.portNumber === portNumber);
  if (!facts) throw new Error(`${model} has no port ${portNumber}`);
  return facts;
}

/** The power that an access point uses, in milliwatts. */
function powerOf({ model }: Device): number {
  const { bands, isOutdoor, ports } = factsOf(model);
  return 5200 + 3100 * bands.length + (isOutdoor ? 4000 : 0) + 600 * ports.length;
}

/** The connections between the devices and clients of a site at one moment. */
export class Wiring {
  private readonly devices: Devices;
  private readonly clients: Clients;
  private readonly now: number;
  private readonly uplinks = new Map<Device, Uplink>();
  private readonly clientsByPort = new Map<string, WiredClient[]>();
  private readonly traffic = new Map<Device, Amount>();
  private readonly isScheduleOff: boolean;

  constructor(devices: Devices, clients: Clients, now: number, isPoeScheduleOn: boolean) {
    this.devices = devices;
    this.clients = clients;
    this.now = now;
    this.isScheduleOff = !isPoeScheduleOn;
    const { all, cables, gateway } = devices;
    const leadingOut = all.filter((device) => cables.of(device.id).some(({ far }) => !far));
    for (const start of [...(gateway ? [gateway] : []), ...leadingOut, ...all]) this.follow(start);

    for (const client of clients.online) {
      if (client.clientType !== 'wired') continue;
      for (const portNumber of client.portNumbers) {
        const key = `${client.deviceId} ${portNumber}`;
        this.clientsByPort.set(key, [...(this.clientsByPort.get(key) ?? []), client]);
      }
    }
  }

  uplinkOf(device: Device): Uplink {
    return this.uplinks.get(device) ?? { portNumbers: [] };
  }

  /** The next device towards the Internet that isn't in the same stack. */
  upperOf(device: Device): Device | undefined {
    const { upper } = this.uplinkOf(device);
    return upper && isInSameStack(device, upper) ? this.upperOf(upper) : upper;
  }

  /** The devices whose connection to the Internet leads directly through this one. */
  lowerOf(device: Device): Device[] {
    return this.devices.all.filter((each) => this.uplinkOf(each).upper === device);
  }

  isUplink(device: Device, portNumber: number): boolean {
    const { upper, portNumbers } = this.uplinkOf(device);
    return portNumbers.includes(portNumber) && !isInSameStack(device, upper);
  }

  clientsAt({ id }: Device, portNumber: number): WiredClient[] {
    return this.clientsByPort.get(`${id} ${portNumber}`) ?? [];
  }

  /** The device at the other end of the cable. */
  neighbourAt({ id }: Device, portNumber: number): Device | undefined {
    const far = this.devices.cables.at({ deviceId: id, portNumber })?.far;
    return far && far.deviceId !== id ? this.devices.find(far.deviceId) : undefined;
  }

  /**
   * Whether the cable at the port makes a loop: no device needs it to reach the Internet. Cables inside a stack don't
   * count.
   */
  isLooped(device: Device, portNumber: number): boolean {
    const far = this.devices.cables.at({ deviceId: device.id, portNumber })?.far;
    const neighbour = far && this.devices.find(far.deviceId);
    if (!neighbour || isInSameStack(device, neighbour)) return false;
    return !this.isUplink(device, portNumber) && !this.isUplink(neighbour, far.portNumber);
  }

  /**
   * Whether the port is configured automatically. This is so for ports to other devices of the site and to the modem.
   */
  isAutomatic(device: Device, portNumber: number): boolean {
    return leadsToModem(device, portNumber) || this.neighbourAt(device, portNumber) !== undefined;
  }

  isOutsideHours(device: Device, port: Port): boolean {
    return port.usePoeSchedule === true && this.isScheduleOff && this.canFollowSchedule(device, port);
  }

  hasVoiceClient(device: Device, portNumber: number): boolean {
    return this.clientsAt(device, portNumber).some((client) => client.isVoiceDevice);
  }

  isMirroringDestination({ portMirroring }: Device, portNumber: number): boolean {
    return portMirroring.isEnabled && portMirroring.destinationPortNumber === portNumber;
  }

  canFollowSchedule(device: Device, port: Port): boolean {
    const { portNumber, trunkNumber } = port;
    return (
      portFacts(device, portNumber).isPoe &&
      !trunkNumber &&
      !this.isAutomatic(device, portNumber) &&
      !this.isUplink(device, portNumber) &&
      !this.isMirroringDestination(device, portNumber)
    );
  }

  isPowerCycling({ powerCycledAt }: Port): boolean {
    return powerCycledAt !== undefined && this.now < powerCycledAt + secondsOfPowerCycle;
  }

  /** Whether clients at this port have a connection. */
  isServing(device: Device, port: Port): boolean {
    const trunk = this.devices.trunksOf(device).find(({ trunkNumber }) => trunkNumber === port.trunkNumber);
    const isDeactivated = (trunk ?? port).userDeactivated === true;
    return isRunning(device) && !isDeactivated && !this.isOutsideHours(device, port);
  }

  isLinkUp(device: Device, port: Port): boolean {
    const { portNumber } = port;
    if (!this.isServing(device, port)) return false;
    const cable = this.devices.cables.at({ deviceId: device.id, portNumber });
    if (!cable) return this.clientsAt(device, portNumber).length > 0;
    const neighbour = this.neighbourAt(device, portNumber);
    const farPort = neighbour?.ports.find((each) => each.portNumber === cable.far?.portNumber);
    return !neighbour || !farPort || this.isServing(neighbour, farPort) || this.isPowerCycling(port);
  }

  speedAt(device: Device, portNumber: number): ApiEthernetSpeed {
    const far = this.devices.cables.at({ deviceId: device.id, portNumber })?.far;
    const neighbour = far && this.devices.find(far.deviceId);
    const ends = [
      portFacts(device, portNumber).maxSpeed,
      neighbour
        ? portFacts(neighbour, far.portNumber).maxSpeed
        : (this.clientsAt(device, portNumber).at(0)?.maxSpeed ?? 'mbps1000'),
    ];
    return speeds[Math.min(...ends.map((speed) => speeds.indexOf(speed)))];
  }

  /** Whether an access point gets its power from the port that it is plugged into. */
  isPoweredByPort(device: Device): boolean {
    const { upper, portNumbers } = this.uplinkOf(device);
    const far = this.devices.cables.at({ deviceId: device.id, portNumber: portNumbers[0] })?.far;
    const isAccessPoint = factsOf(device.model).bands.length > 0;
    return isAccessPoint && upper !== undefined && far !== undefined && portFacts(upper, far.portNumber).isPoe;
  }

  /** The power that the device or clients at a port need, in milliwatts. */
  powerRequestedAt(device: Device, portNumber: number): number {
    if (!portFacts(device, portNumber).isPoe) return 0;
    const neighbour = this.neighbourAt(device, portNumber);
    if (neighbour) {
      const isPowered = this.uplinkOf(neighbour).upper === device && this.isPoweredByPort(neighbour);
      return isPowered ? powerOf(neighbour) : 0;
    }
    return Math.max(0, ...this.clientsAt(device, portNumber).map(({ powerInMilliwatts = 0 }) => powerInMilliwatts));
  }

  /** The PoE class that a client reports, if it isn't the one for its power. */
  poeClassAt(device: Device, portNumber: number): ApiPoeClass | undefined {
    return this.clientsAt(device, portNumber).find(({ poeClass }) => poeClass)?.poeClass;
  }

  powerProvidedAt(device: Device, port: Port): number {
    const isOn = this.isServing(device, port) && !port.poeTrouble && !this.isPowerCycling(port);
    return isOn ? this.powerRequestedAt(device, port.portNumber) : 0;
  }

  /** The throughput of all clients connected through this device. */
  trafficOf(device: Device): Amount {
    const known = this.traffic.get(device);
    if (known) return known;
    const { clients } = this;
    const own = clients.online.filter(({ deviceId }) => deviceId === device.id);
    const sum = sumOf([
      ...own.map((client) => clients.throughputOf(client)),
      ...this.lowerOf(device).map((each) => this.trafficOf(each)),
    ]);
    this.traffic.set(device, sum);
    return sum;
  }

  trafficAt(device: Device, portNumber: number): Amount {
    const neighbour = this.neighbourAt(device, portNumber);
    const lower = neighbour && this.uplinkOf(neighbour).upper === device ? neighbour : undefined;
    const { portNumbers } = this.uplinkOf(lower ?? device);
    if (!lower && !portNumbers.includes(portNumber)) {
      const clients = this.clientsAt(device, portNumber);
      return sumOf(clients.map((each) => shareOf(this.clients.throughputOf(each), each.portNumbers.length)));
    }
    // A link aggregation distributes the traffic over its ports.
    return shareOf(this.trafficOf(lower ?? device), portNumbers.length);
  }

  /** Finds the uplinks of all devices connected through `start`, beginning with the closest ones. */
  private follow(start: Device): void {
    if (this.uplinks.has(start)) return;
    const { all, cables } = this.devices;
    const leadingOut = cables.of(start.id).filter(({ far }) => !far);
    this.uplinks.set(start, { portNumbers: leadingOut.map(({ near }) => near.portNumber) });
    const queue = [start];
    for (const upper of queue) {
      const ends = cables.of(upper.id).map(({ far }) => far?.deviceId);
      const wired = all.filter(({ id }) => ends.includes(id));
      const overTheAir = all.filter(({ mesh }) => mesh?.parentId === upper.id);
      for (const lower of [...wired, ...overTheAir]) {
        if (this.uplinks.has(lower)) continue;
        const way = cables.of(lower.id).filter(({ far }) => {
          // A link aggregation can be connected to several switches of a stack.
          const end = far && this.devices.find(far.deviceId);
          return end === upper || isInSameStack(upper, end);
        });
        this.uplinks.set(lower, { upper, portNumbers: way.map(({ near }) => near.portNumber) });
        queue.push(lower);
      }
    }
  }
}
