/*
 * Small sites, given as lists of nodes and a string of links, go through SiteGraphTopology into
 * TopologyGraph, and the tests compare the nodes, links and clusters that come out. The order
 * counts in these checks: nodes appear as a depth-first walk from the root meets them, links as
 * they were given. Devices and clients are named after their ids.
 */
import { beforeAll, expect, it } from 'vitest';
import { type AlertData } from '@common/monitoring/alert';
import { SiteGraphTopology, type SiteGraphTopologyData } from '@common/monitoring/site-graph-topology';
import { type DeviceData } from '@common/devices/device';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { TopologyGraph } from './topology-graph';

type NodeData = NonNullable<SiteGraphTopologyData['nodes']>[number];

beforeAll(() => translateForTests());

const device = (id: string, data: DeviceData = {}): NodeData => ({
  id,
  iconType: 'device',
  device: { id, name: id, operationalState: 'active', ...data },
});
/**
 * The stack id has to match the id in stack(), since the graph finds the stack of a switch by it.
 */
const member = (id: string) => device(id, { capabilities: { switching: true }, deviceStackId: 'stack' });
const client = (id: string, data: Partial<NodeData['wiredClient']> = {}): NodeData => ({
  id,
  wiredClient: { id, name: id, macAddress: '02:00:00:00:00:01', clientType: 'wired', ...data },
});
const stack = (activeAlerts: AlertData[] = []): NodeData => ({
  id: 'stack',
  iconType: 'deviceStack',
  deviceStack: {
    id: 'stack',
    name: 'Cellar',
    activeAlerts,
    deviceStackMembers: [{ deviceId: 'top', deviceStackRole: 'conductor', device: { id: 'top' } }],
  },
});
const root: NodeData = { id: 'root', iconType: 'internet' };

/** Links are written as "upper-lower". A "!" at the end marks a link that closes a loop. */
const draw = (nodes: NodeData[], links: string, explodeStack = false) =>
  new TopologyGraph(
    new SiteGraphTopology({
      nodes,
      edges: links.split(' ').map((link) => {
        // For "a-down!" the mark is removed before the split, so the target becomes "down" and not
        // "down!". Ids used in links must contain neither a hyphen nor a space.
        const [sourceNodeId, targetNodeId] = link.replace('!', '').split('-');
        return { sourceNodeId, targetNodeId, loopDetected: link.endsWith('!') };
      }),
    }),
    { explodeStack, isGatewayConfiguration: true },
  );
const idsOf = ({ nodes }: TopologyGraph) => nodes.map(({ id }) => id).join(' ');

it('draws a stack or its switches, with what can be reached through them', () => {
  const nodes = [root, stack(), member('top'), member('low'), device('a'), device('b'), device('lost')];
  const links = 'root-stack root-top top-low low-a stack-b a-b';
  // The switches are refused here, so root-top leads nowhere and the walk goes root, stack, b, a.
  // The node "lost" hangs only on the refused switch "low" and is therefore never reached.
  const closed = draw(nodes, `${links} lost-low`);
  expect(idsOf(closed)).toBe('root stack b a');
  expect(closed.links.map(({ source, target }) => `${source}-${target}`)).toEqual(['root-stack', 'stack-b', 'a-b']);
  expect(closed.clusters).toEqual([]);

  // Now the stack is refused instead: the walk goes through top and low to a, and reaches b only
  // over a-b.
  const open = draw(nodes, links, true);
  expect(idsOf(open)).toBe('root top low a b');
  expect(open.clusters).toMatchObject([{ id: 'stack', label: 'Cellar', childNodeIds: ['top', 'low'] }]);
  // Without a node for the stack, its id serves as the label.
  expect(draw([root, member('top')], 'root-top', true).clusters).toMatchObject([{ id: 'stack', label: 'stack' }]);
});

it('begins at the first root, and draws nothing without one', () => {
  // "lan" has neither device, stack nor client, which makes it a root, and it stands before the
  // Internet node. The walk starts there, so root and b stay out.
  const nodes = [device('a'), { id: 'lan' }, root, device('b')];
  expect(idsOf(draw(nodes, 'lan-a root-b'))).toBe('lan a');
  expect(idsOf(draw([device('a'), device('b')], 'a-b'))).toBe('');
});

it('tells by its lines how and how well things are connected', () => {
  const nodes = [
    root,
    device('a'),
    device('mesh', { parentId: 'a', operationalState: 'rebooting' }),
    device('down', { operationalState: 'down' }),
    client('printer', { wiredClientStatus: 'down' }),
    client('desk'),
  ];
  const { links } = draw(nodes, 'root-a a-mesh a-down! a-printer a-desk');
  // Each line takes its state from its lower end, and the second word of the class is the state.
  // The loop mark replaces the plain wired type, and a client without a status counts as active.
  expect(links.map(({ linkTypeClass, statusClass }) => [linkTypeClass, statusClass.split(' ')[1]])).toEqual([
    ['link-wired', 'active'],
    ['link-mesh', 'rebooting'],
    ['link-wired link-loop', 'down'],
    ['link-wired', 'down'],
    ['link-wired', 'active'],
  ]);
});

it('counts clients up to 99, and not those behind clients', () => {
  const counts = [0, 99, 100].map((groupedWiredClientsCount, index) =>
    device(`d${index}`, { groupedWiredClientsCount }),
  );
  const { nodes } = draw([root, ...counts, client('c')], 'root-d0 root-d1 root-d2 root-c');
  // The root and the client are neither a device nor a stack and get no counter, while a device
  // with no clients shows "0".
  expect(nodes.map(({ clientCount }) => clientCount)).toEqual([undefined, '0', '99', '++', undefined]);
  expect(nodes.map(({ hasDetailRedirect }) => hasDetailRedirect)).toEqual([false, true, true, true, true]);
});

const alert = (type: AlertData['type'], severity: AlertData['severity']): AlertData => ({ id: type!, type, severity });
/**
 * The cast allows a port with only the fields that matter for a loop.
 */
const loop = { portNumber: 1, isLoopDetected: true } as NonNullable<NonNullable<DeviceData['ethernetPorts']>[number]>;

// The fault is sent as "info" but is raised to minor because it counts as a problem. The loop is
// read from the port, not from an alert, and outranks the minor alert beside it.
it.each<[string, DeviceData, string | undefined]>([
  ['nothing', {}, undefined],
  ['news', { activeAlerts: [alert('newSoftwareAvailable', 'info')] }, 'info-alert'],
  ['a problem told as news', { activeAlerts: [alert('poePseFault', 'info')] }, 'minor-alert'],
  [
    'a loop beside a lesser alert',
    { activeAlerts: [alert('poePseFault', 'minor')], ethernetPorts: [loop] },
    'major-alert',
  ],
])('marks a device with the worst that is to be told of it: %s', (_, data, colorClass) => {
  const [, node] = draw([root, device('a', data)], 'root-a').nodes;
  expect(node.severity?.getColorClass()).toBe(colorClass);
});
