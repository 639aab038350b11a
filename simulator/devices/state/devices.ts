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
  /** The PoE schedule of the site. */
  poeHours = noSchedule();
  readonly radioManagement: RadioManagement;
  readonly spanningTree = new SpanningTree();
  /** The id of the switch or stack that routes between the networks. */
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

  /** The switches of a stack, sorted by role. */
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

  /** The switch that represents a stack: the first one that is running. */
  conductorOf(stack: Stack): Device {
    const members = this.membersOf(stack);
    return members.find(isRunning) ?? members[0];
  }

  /** The running switch with the lowest priority. In a stack, only the conductor counts. */
  get rootBridge(): Device | undefined {
    const bridges = this.all.filter((device) => {
      const stack = this.findStack(device.stackId);
      return isBridge(device) && isRunning(device) && (!stack || this.conductorOf(stack) === device);
    });
    return bridges.sort(
      (a, b) => a.stpBridgePriority - b.stpBridgePriority || a.macAddress.localeCompare(b.macAddress),
    )[0];
  }

  /** The device itself, or all devices of its stack. */
  withStack(device: Device): Device[] {
    return this.all.filter((each) => each === device || isInSameStack(each, device));
  }

  /** The link aggregations that apply to a device: those of its stack, if it has one. */
  trunksOf(device: Device): Trunk[] {
    return this.findStack(device.stackId)?.trunks ?? device.trunks;
  }

  restart(device: Device): void {
    if (device.operationalState === 'down') return;
    device.startedAt = this.clock.now;
    this.pass(device, 'rebooting', secondsToRestart);
    this.spanningTree.noteChange(this.clock.now);
  }

  /** Gives a device a state that ends after some seconds. Does nothing if the device is down. */
  pass(device: Device, state: ApiDeviceOperationalState, seconds: number): void {
    if (device.operationalState === 'down') return;
    device.operationalState = state;
    const { startedAt } = device;
    this.clock.after(seconds, () => {
      if (device.operationalState === state && device.startedAt === startedAt) device.operationalState = 'active';
    });
  }

  /** Makes a switch or stack the router between the networks. Without an id, there is no router. */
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
