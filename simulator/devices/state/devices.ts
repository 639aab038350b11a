import type { ApiDeviceOperationalState } from '../../../src/common/vocabulary/api-enums.ts';
import type { Clock } from '../../clock.ts';
import { ConnectivityTests } from '../../monitoring/state/connectivity-tests.ts';
import { ExtendWindow } from '../../onboarding/state/extend-window.ts';
import type { Trunk } from '../../ports/state/ports.ts';
import { noSchedule } from '../../sites/state/schedules.ts';
import { Cables } from './cables.ts';
import { type Device, isBridge, isInSameStack, isRunning } from './device.ts';
import { factsOf } from './models.ts';
import { RadioManagement } from './radio-management.ts';
import { SpanningTree } from './spanning-tree.ts';
import { type Stack, stackRoles } from './stack.ts';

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
  /** The hours in which the ports that follow them give power. */
  poeHours = noSchedule();
  readonly radioManagement: RadioManagement;
  readonly spanningTree = new SpanningTree();
  /** The switch or stack that routes between the networks. */
  routerId?: string;
  private readonly clock: Clock;

  constructor(clock: Clock, country: string) {
    this.clock = clock;
    this.connectivityTests = new ConnectivityTests(clock);
    this.extendWindow = new ExtendWindow(clock);
    this.radioManagement = new RadioManagement(country);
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

  /** The running switch with the lowest priority. Of a stack it is the conductor. */
  get rootBridge(): Device | undefined {
    const bridges = this.all.filter((device) => {
      const stack = this.findStack(device.stackId);
      return isBridge(device) && isRunning(device) && (!stack || this.conductorOf(stack) === device);
    });
    return bridges.sort(
      (a, b) => a.stpBridgePriority - b.stpBridgePriority || a.macAddress.localeCompare(b.macAddress),
    )[0];
  }

  /** A device, with all of its stack if it belongs to one. */
  withStack(device: Device): Device[] {
    return this.all.filter((each) => each === device || isInSameStack(each, device));
  }

  /** The link aggregations that are in force on a device. */
  trunksOf(device: Device): Trunk[] {
    return this.findStack(device.stackId)?.trunks ?? device.trunks;
  }

  restart(device: Device): void {
    if (device.operationalState === 'down') return;
    device.startedAt = this.clock.now;
    this.pass(device, 'rebooting', secondsToRestart);
    this.spanningTree.noteChange(this.clock.now);
  }

  /** Puts a device into a state that ends by itself. One that is down stays so. */
  pass(device: Device, state: ApiDeviceOperationalState, seconds: number): void {
    if (device.operationalState === 'down') return;
    device.operationalState = state;
    const { startedAt } = device;
    this.clock.after(seconds, () => {
      if (device.operationalState === state && device.startedAt === startedAt) device.operationalState = 'active';
    });
  }

  /** Lets a switch or stack route between the networks, or nobody. */
  setRouter(id?: string): void {
    this.routerId = id;
    for (const each of this.all) {
      if (id && (each.id === id || each.stackId === id)) this.pass(each, 'synchronizing', secondsToSynchronize);
    }
  }

  showWhere(device: Device, isOn: boolean): void {
    device.locatorLedUntil = isOn ? this.clock.now + secondsLocatorIsOn : undefined;
  }
}
