import { flag, number, optional, read } from '../body.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import type { Device } from './device.ts';
import { factsOf } from './models.ts';
import { isRunning, Wiring } from './wiring.ts';

const step = 4096;
const highest = 61440;

/** How the switches of a site avoid loops. */
export class SpanningTree {
  useRstp = true;
  basePriority = 32768;
  private changedAt: number | undefined;
  private changes = 0;
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }

  /** The running switch with the lowest priority. Of a stack it is the conductor. */
  get root(): Device | undefined {
    const { devices } = this.site;
    const bridges = devices.all.filter((device) => {
      const stack = devices.findStack(device.stackId);
      return isBridge(device) && isRunning(device) && (!stack || devices.conductorOf(stack) === device);
    });
    return bridges.sort(
      (a, b) => a.stpBridgePriority - b.stpBridgePriority || a.macAddress.localeCompare(b.macAddress),
    )[0];
  }

  /** Gives the switches their priorities anew: the nearer to the Internet, the lower. */
  assign(devices = this.site.devices.all): void {
    const wiring = new Wiring(this.site);
    const distance = (device: Device): number => {
      const upper = wiring.upperOf(device);
      return upper ? distance(upper) + (isBridge(upper) ? 1 : 0) : 0;
    };
    for (const device of devices) {
      device.stpBridgePriority = Math.min(highest, this.basePriority + step * distance(device));
    }
  }

  /** The switches find their tree anew when one of them comes, goes or gets another priority. */
  noteChange(): void {
    this.changes++;
    this.changedAt = this.site.now;
  }

  record() {
    const { root, changedAt, site } = this;
    return {
      useRstp: this.useRstp,
      stpBaseBridgePriority: this.basePriority,
      rootBridgeId: root?.id,
      rootBridgePriority: root?.stpBridgePriority ?? this.basePriority,
      helloMessageFrequencyInSeconds: 2,
      topologyChangesCount: this.changes,
      topologyChangesDurationInSeconds: changedAt === undefined ? undefined : site.now - changedAt,
    };
  }
}

export function isBridge({ model }: Device): boolean {
  return factsOf(model).deviceType === 'switch';
}

export const spanningTree: Route<SiteCall>[] = [
  { method: 'GET', path: 'spanningTree', answer: ({ site }) => site.devices.spanningTree.record() },
  {
    method: 'PUT',
    path: 'spanningTree',
    answer: ({ site, body }) => {
      const { spanningTree: tree } = site.devices;
      const sent = read(body, { useRstp: optional(flag), stpBaseBridgePriority: optional(number) });
      const base = sent.stpBaseBridgePriority ?? tree.basePriority;
      if (base % step !== 0 || base < 0 || base > highest) throw new Refusal(400, { error: 'no such priority' });
      tree.useRstp = sent.useRstp ?? tree.useRstp;
      if (base === tree.basePriority) return;
      tree.basePriority = base;
      tree.assign();
      tree.noteChange();
    },
  },
  {
    method: 'POST',
    path: 'spanningTree',
    action: 'computeDevicesBridgePriority',
    answer: ({ site }) => {
      site.devices.spanningTree.assign();
      site.devices.spanningTree.noteChange();
    },
  },
];
