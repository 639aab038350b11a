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
 * The links between the devices, with the device closer to the Internet first. The app shows a stack as one node or as
 * its switches, so links from and to a stack are contained for both.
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

/** The next node towards the Internet. For a switch without a connection, this is its stack. */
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

/**
 * Switches outside the site with clients of their own. Other clients aren't in the topology, since there would be too
 * many.
 */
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
