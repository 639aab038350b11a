import { summaryRecord } from '../clients/client-summary.ts';
import type { WiredClient } from '../clients/clients.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { deviceRecord } from '../devices/device-records.ts';
import { stackRecord } from '../devices/device-stacks.ts';
import type { Device } from '../devices/device.ts';
import { isInSameStack, Wiring } from '../devices/wiring.ts';

const rootId = 'root';

interface Edge {
  sourceNodeId: string;
  targetNodeId: string;
  loopDetected: boolean;
}

type End = Pick<Device, 'id' | 'stackId'>;

/**
 * The lines between devices, upper end first. The app draws a stack either as one node or as its switches, so what leads
 * into or out of a stack is there twice.
 */
class Edges {
  private readonly edges = new Map<string, Edge>();

  get all(): Edge[] {
    return [...this.edges.values()];
  }

  add(upper: End, lower: End, loopDetected = false): void {
    this.connect(upper.id, lower.id, loopDetected);
    if (isInSameStack(upper, lower) || !(upper.stackId ?? lower.stackId)) return;
    this.connect(upper.stackId ?? upper.id, lower.stackId ?? lower.id, loopDetected);
  }

  private connect(sourceNodeId: string, targetNodeId: string, loopDetected: boolean): void {
    const key = [sourceNodeId, targetNodeId].sort().join(' ');
    if (!this.edges.has(key)) this.edges.set(key, { sourceNodeId, targetNodeId, loopDetected });
  }
}

function edgesOf({ devices }: Site, wiring: Wiring, clients: WiredClient[]): Edge[] {
  const edges = new Edges();
  for (const device of devices.all) edges.add(wiring.uplinkOf(device).upper ?? { id: rootId }, device);
  for (const { near, far } of devices.cables.all) {
    const [a, b] = [near, far].map((end) => end && devices.find(end.deviceId));
    if (!far || !a || !b || a === b) continue;
    // What nobody needs to get out closes a loop, except in a stack.
    if (wiring.isUplink(a, near.portNumber)) edges.add(b, a);
    else edges.add(a, b, !isInSameStack(a, b) && !wiring.isUplink(b, far.portNumber));
  }
  for (const { id, deviceId } of clients) {
    const device = devices.find(deviceId);
    if (device) edges.add(device, { id });
  }
  return edges.all;
}

function topologyRecord(site: Site) {
  const { devices, clients } = site;
  const wiring = new Wiring(site);
  const wiredClients = clients.online.filter((client) => client.clientType === 'wired');
  return {
    nodes: [
      { id: rootId, iconType: devices.gateway ? 'internet' : 'networkSegment' },
      ...devices.stacks.map((stack) => ({
        id: stack.id,
        iconType: 'deviceStack',
        deviceStack: stackRecord(site, wiring, stack),
      })),
      ...devices.all.map((device) => ({
        id: device.id,
        iconType: 'device',
        device: deviceRecord(site, wiring, device),
      })),
      ...wiredClients.map((client) => ({ id: client.id, wiredClient: summaryRecord(site, client) })),
    ],
    edges: edgesOf(site, wiring, wiredClients),
  };
}

export const graphTopology: Route<SiteCall>[] = [
  { method: 'GET', path: 'graphTopology', answer: ({ site }) => topologyRecord(site) },
];
