import type { ApiDeviceOperationalState } from '../../src/common/vocabulary/api-enums.ts';
import { addressIn } from '../networks/subnet.ts';
import { Refusal } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { Cables } from './cables.ts';
import { ConnectivityTests } from '../monitoring/connectivity-test.ts';
import { type Device, newDevice, settingsOf } from './device.ts';
import { ExtendWindow } from '../onboarding/extend-network.ts';
import { factsOf } from './models.ts';
import { connectOverTheAir, plugIn } from '../onboarding/plug-in.ts';
import { PoeSchedule } from '../ports/poe-schedule.ts';
import type { Trunk } from '../ports/ports.ts';
import { RadioManagement } from './radio-management.ts';
import { SpanningTree } from './spanning-tree.ts';
import { dissolveStack, formStack, leaveStack, type Stack, stackRoles } from './stacks.ts';
import { type FreeDevice, placesAt } from '../onboarding/stock.ts';
import { isInSameStack, isRunning, Wiring } from './wiring.ts';

const secondsToJoin = 20;
const secondsToUpgrade = 45;
const secondsToRestart = 25;
const secondsToSynchronize = 12;
const secondsLocatorIsOn = 1800;

/** The devices of a site. */
export class Devices {
  all: Device[] = [];
  stacks: Stack[] = [];
  readonly cables = new Cables();
  readonly connectivityTests: ConnectivityTests;
  readonly extendWindow: ExtendWindow;
  readonly poeSchedule: PoeSchedule;
  readonly radioManagement: RadioManagement;
  readonly spanningTree: SpanningTree;
  /** The switch or stack that routes between the networks. */
  routerId?: string;
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
    this.connectivityTests = new ConnectivityTests(site);
    this.extendWindow = new ExtendWindow(site);
    this.poeSchedule = new PoeSchedule(site);
    this.radioManagement = new RadioManagement(site);
    this.spanningTree = new SpanningTree(site);
  }

  find(id: string): Device | undefined {
    return this.all.find((device) => device.id === id);
  }

  findStack(id?: string): Stack | undefined {
    return this.stacks.find((stack) => stack.id === id);
  }

  /** The switches of a stack, in the order of their roles. */
  membersOf({ id }: Stack): Device[] {
    return stackRoles.flatMap((role) => this.all.filter((each) => each.stackId === id && each.stackRole === role));
  }

  /** The devices with radios. */
  get accessPoints(): Device[] {
    return this.all.filter(({ model }) => factsOf(model).bands.length > 0);
  }

  /** The device that connects the site to the Internet. */
  get gateway(): Device | undefined {
    return this.all.find(({ deviceRole }) => deviceRole === 'gateway');
  }

  /** The switch that speaks for a stack: the first one that works. */
  conductorOf(stack: Stack): Device {
    const members = this.membersOf(stack);
    return members.find(isRunning) ?? members[0];
  }

  /** The address of a device in the management network. */
  addressOf(device: Device): string {
    const { networks } = this.site;
    if (device === this.gateway) return addressIn(networks.subnetOf(networks.management), 1);
    return device.staticAddress?.staticIpAddress ?? networks.addressOf(device, networks.management);
  }

  /** A device, with all of its stack if it belongs to one. */
  withStack(device: Device): Device[] {
    return this.all.filter((each) => each === device || isInSameStack(each, device));
  }

  /** The link aggregations that are in force on a device. */
  trunksOf(device: Device): Trunk[] {
    return this.findStack(device.stackId)?.trunks ?? device.trunks;
  }

  /** Lets a device of a site's start data, or a new one, belong to the site. */
  add(device: Device): void {
    const { management } = this.site.networks;
    const taken = this.all.map(({ hostNumber }) => hostNumber);
    device.hostNumber = 2;
    while (taken.includes(device.hostNumber)) device.hostNumber++;
    for (const port of [...device.ports, ...device.trunks]) port.customMappingUntaggedWiredNetworkId = management.id;
    this.all.push(device);
  }

  /** New devices of the site: they take over the configuration, then they work. */
  join(devices: FreeDevice[]): void {
    const { world, now } = this.site;
    world.freeDevices = world.freeDevices.filter((each) => !devices.includes(each));
    // Switches that are cabled as a stack already.
    const stacks = Map.groupBy(devices, ({ stackId }) => stackId);
    for (const [stackId, members] of stacks) {
      const entries = members.map((device) => ({ device, role: device.stackRole }));
      for (const device of members) {
        device.stackId = undefined;
        device.startedAt = now;
        this.add(device);
        plugIn(this.site, device);
        this.begin(device);
      }
      if (stackId) formStack(this.site, entries, stackId);
    }
    this.spanningTree.assign(devices);
    this.spanningTree.noteChange();
  }

  /** Puts a new device in the place of an old one, with everything that was set on it. */
  replace(old: Device, device: FreeDevice): void {
    const { alerts, clients, networks, world } = this.site;
    world.freeDevices = world.freeDevices.filter((each) => each !== device);
    const { id, serialNumber, ports, trunks } = device;
    const name = old.name === old.serialNumber ? serialNumber : old.name;
    const keptPorts = ports.map((port) => old.ports.find(({ portNumber }) => portNumber === port.portNumber) ?? port);
    const keptTrunks = trunks.map((trunk, index) => old.trunks[index] ?? trunk);
    Object.assign(device, settingsOf(old), { name, ports: keptPorts, trunks: keptTrunks });
    this.all[this.all.indexOf(old)] = device;
    this.cables.move(
      old.id,
      id,
      keptPorts.map(({ portNumber }) => portNumber),
    );
    for (const { mesh } of this.all) if (mesh?.parentId === old.id) mesh.parentId = id;
    for (const client of clients.all) if (client.deviceId === old.id) client.deviceId = id;
    for (const network of networks.wireless) {
      if (network.silentDeviceIds.has(old.id)) networks.bind(network, id, false);
    }
    if (this.routerId === old.id) this.routerId = id;
    alerts.forget(old.id);
    this.free(old);
    this.begin(device);
    this.spanningTree.noteChange();
  }

  /** Lets a new device take over the configuration of the site, if it ever starts. */
  private begin(device: FreeDevice): void {
    device.startedAt = this.site.now;
    device.operationalState = device.isBroken ? 'down' : 'active';
    if (device.firmwareUpgradeRequired) this.pass(device, 'updating', secondsToUpgrade);
    else this.pass(device, 'synchronizing', secondsToJoin);
    device.firmwareUpgradeRequired = undefined;
  }

  /** Takes a device from the site, with what is plugged into it. It can be added anew, here or elsewhere. */
  release(device: Device): void {
    const { alerts, clients } = this.site;
    const stack = this.findStack(device.stackId);
    if (stack && this.membersOf(stack).length > 2) leaveStack(this.site, stack, device);
    else if (stack) dissolveStack(this.site, stack);
    this.all = this.all.filter((each) => each !== device);
    this.cables.leave(device.id);
    for (const each of this.all) {
      if (each.mesh?.parentId === device.id) connectOverTheAir(this.site, each, each.mesh.snrInDb);
    }
    if (this.routerId === device.id) this.routerId = undefined;
    clients.forget(clients.all.filter((each) => each.clientType === 'wired' && each.deviceId === device.id));
    alerts.forget(device.id);
    this.free(device);
  }

  restart(device: Device): void {
    if (device.operationalState === 'down') return;
    device.startedAt = this.site.now;
    this.pass(device, 'rebooting', secondsToRestart);
    this.spanningTree.noteChange();
  }

  /** Puts a device into a state that ends by itself. One that is down stays so. */
  pass(device: Device, state: ApiDeviceOperationalState, seconds: number): void {
    if (device.operationalState === 'down') return;
    device.operationalState = state;
    const { startedAt } = device;
    this.site.after(seconds, () => {
      if (device.operationalState === state && device.startedAt === startedAt) device.operationalState = 'active';
    });
  }

  /** Takes the power off a port for a moment. What is powered by it restarts, and a fault is over. */
  powerCycle(device: Device, portNumber: number): void {
    const { alerts, now } = this.site;
    const index = device.ports.findIndex((each) => each.portNumber === portNumber);
    if (!factsOf(device.model).ports[index]?.isPoe) throw new Refusal(400, { error: 'a port without power' });
    const port = device.ports[index];
    port.powerCycledAt = now;
    if (port.poeTrouble === 'fault') port.poeTrouble = undefined;
    alerts.follow();
    const wiring = new Wiring(this.site);
    const neighbour = wiring.neighbourAt(device, portNumber);
    if (neighbour && wiring.powerRequestedAt(device, portNumber) > 0) this.restart(neighbour);
  }

  /** Lets a switch or stack route between the networks, or nobody. */
  setRouter(id?: string): void {
    this.routerId = id;
    for (const each of this.all) {
      if (id && (each.id === id || each.stackId === id)) this.pass(each, 'synchronizing', secondsToSynchronize);
    }
  }

  showWhere(device: Device, isOn: boolean): void {
    device.locatorLedUntil = isOn ? this.site.now + secondsLocatorIsOn : undefined;
  }

  /** Nothing that was still to happen to the device reaches the free one. */
  private free(device: FreeDevice): void {
    const { now, world } = this.site;
    const isBehindModem = device.isBehindModem || device.deviceRole === 'gateway';
    const isLost = device.operationalState === 'down' && !device.isOutOfReach;
    world.freeDevices.push({
      ...device,
      ...newDevice({ ...device, startedAt: now }),
      isBehindModem,
      place: isBehindModem || isLost ? device.place : placesAt(this.site)[0],
      ignoredReason: isLost ? 'deviceCurrentlyUnreachable' : undefined,
    });
  }
}
