import { summaryRecord } from '../clients/client-summary.ts';
import type { WiredClient } from '../clients/state/clients.ts';
import { stackRecord } from '../devices/device-stacks.ts';
import { deviceRecord } from '../devices/rules/device-records.ts';
import { type Device, isInSameStack } from '../devices/state/device.ts';
import type { Wiring } from '../devices/state/wiring.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';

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

/** What a device hangs on. A switch that has lost its way out still hangs on its stack. */
function upperEndOf({ devices }: Site, wiring: Wiring, device: Device): End {
  const { upper, portNumbers } = wiring.uplinkOf(device);
  const stack = devices.findStack(device.stackId);
  return upper ?? (stack && portNumbers.length === 0 ? devices.conductorOf(stack) : { id: rootId });
}

function edgesOf(site: Site, wiring: Wiring, clients: WiredClient[]): Edge[] {
  const { devices } = site;
  const edges = new Edges();
  for (const device of devices.all) edges.add(upperEndOf(site, wiring, device), device);
  for (const { near, far } of devices.cables.all) {
    const [a, b] = [near, far].map((end) => end && devices.find(end.deviceId));
    if (!far || !a || !b || a === b) continue;
    if (wiring.isUplink(a, near.portNumber)) edges.add(b, a);
    else edges.add(a, b, wiring.isLooped(a, near.portNumber));
  }
  for (const { id, deviceId } of clients) {
    const device = devices.find(deviceId);
    if (device) edges.add(device, { id });
  }
  return edges.all;
}

/** Switches of somebody else, with clients behind them. A picture of all clients would hide the network. */
function carriersOf({ clients, devices }: Site, wiring: Wiring): WiredClient[] {
  return clients.online
    .filter((client) => client.clientType === 'wired')
    .filter(({ deviceId, isInfrastructure, portNumbers }) => {
      const device = devices.find(deviceId);
      return isInfrastructure && device && wiring.clientsAt(device, portNumbers[0]).length > 1;
    });
}

function topologyRecord(site: Site) {
  const { devices } = site;
  const wiring = site.traceCables();
  const wiredClients = carriersOf(site, wiring);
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
