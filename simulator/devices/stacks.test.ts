/*
 * Tests the life of a switch stack through the API: forming, changing, growing, shrinking and
 * dissolving it. Each test signs in with an account of its own, sends requests and reads the
 * records again to see the effects on devices, link aggregations, uplinks and alerts. Steps within
 * a test build on each other, so their order matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { type Answer, TestCloud } from '../test-client.ts';

/**
 * Shared by the tests. The last one still expects a switch that an earlier one removes, so
 * accounts must not share their site data.
 */
const cloud = new TestCloud();
const path = 'sites/office/deviceStacks';

type Loose = Record<string, Answer['body']>;

/**
 * Pairs of name and role in the order of the answer, so comparisons check the order too.
 */
const rolesOf = ({ deviceStackMembers }: Loose) =>
  deviceStackMembers.map((member: Loose) => [member.device.name, member.deviceStackRole]);

test('a stack is formed of single switches, grows, shrinks and is dissolved', async () => {
  const owner = await cloud.signIn('owner+stack@example.com');
  // Fetches the inventory anew with each call, because earlier records do not show later changes.
  const devices = async (): Promise<Loose> => {
    const { elements } = await owner.get('sites/office/inventory');
    return Object.fromEntries(elements.map((device: Loose) => [device.name, device]));
  };
  const { 'Workshop left': left, 'Workshop right': right, 'Ground floor': simple } = await devices();
  // A role of null leaves the choice to the server.
  const entry = ({ macAddress }: Loose, deviceStackRole: string | null = null) => ({ macAddress, deviceStackRole });

  // One unsuitable switch refuses the whole request. The left switch stays free, which the next
  // request needs.
  assert.equal((await owner.send('POST', path, [entry(left, 'conductor'), entry(simple)])).status, 400);
  // The left switch has no role and gets the next free one after the conductor, which is backup.
  const { body: stack } = await owner.send('POST', path, [entry(right, 'conductor'), entry(left)]);
  assert.deepEqual(rolesOf(stack), [
    ['Workshop right', 'conductor'],
    ['Workshop left', 'backup'],
  ]);
  assert.deepEqual([stack.name, stack.activeConductorId, stack.trunkPorts.length], [null, right.id, 16]);
  const members = await devices();
  assert.deepEqual(
    [members['Workshop left'].deviceStackId, members['Workshop left'].deviceStackRole],
    [stack.id, 'backup'],
  );
  // The cables between the members must not count as uplinks, so no device may name one of the two
  // as its uplink.
  const uplinks = Object.values(members).filter(({ uplinkDeviceDeviceId }) =>
    [left.id, right.id].includes(uplinkDeviceDeviceId),
  );
  assert.deepEqual(uplinks, [], 'the members hang on the same device outside');

  // Exchanges the two roles and asks for a chain. Two switches are joined by two cables, which
  // counts as a ring, so the alert about the topology is expected.
  const swapped = {
    name: 'Workshop',
    isRouter: false,
    desiredRedundancyTopology: 'chain',
    deviceStackMembers: [
      { deviceId: left.id, deviceStackRole: 'conductor' },
      { deviceId: right.id, deviceStackRole: 'backup' },
    ],
    trunkPorts: null,
  };
  const { body: changed } = await owner.send('PUT', `${path}/${stack.id}`, swapped);
  assert.deepEqual([changed.name, changed.activeConductorId], ['Workshop', left.id]);
  assert.equal(changed.activeAlerts[0].type, 'stackRedundancyTopologyMismatch');
  // Asking for a ring matches the actual wiring, and the alert goes away.
  await owner.send('PUT', `${path}/${stack.id}`, { ...swapped, desiredRedundancyTopology: 'ring' });
  // The new stack comes second, after the one that the office has from the start.
  assert.deepEqual((await owner.get(path)).elements[1].activeAlerts, []);

  assert.equal((await owner.send('DELETE', `${path}/${stack.id}/${left.id}`)).status, 400, 'two must stay');
  const restarting = (await owner.send('POST', `${path}/${stack.id}?action=rebootAll`, { id: stack.id })).body;
  assert.deepEqual([restarting.operationalState, restarting.operationalStateCount], ['rebooting', 2]);
  await owner.send('DELETE', `${path}/${stack.id}`);
  // Only the stack from the start is left.
  assert.equal((await owner.get(path)).elements.length, 1);
  const single = (await devices())['Workshop left'];
  assert.deepEqual([single.deviceStackId, single.deviceStackRole], [undefined, undefined]);
});

test('a switch joins the stack of the server room with its link aggregations, and leaves it', async () => {
  const owner = await cloud.signIn('owner+member@example.com');
  const inventory = 'sites/office/inventory';
  const find = async (name: string) =>
    (await owner.get(inventory)).elements.find((device: Loose) => device.name === name);
  const switched = await find('Workshop left');
  // Gives the single switch an aggregation with number 1, which collides with one that the stack
  // already uses.
  await owner.send('PUT', `${inventory}/${switched.id}`, {
    trunkPorts: [{ trunkNumber: 1, name: 'Lathe' }],
    ethernetPorts: [{ portNumber: 3, trunkNumber: 1 }],
  });
  const members = [{ macAddress: switched.macAddress, deviceStackRole: null }];
  const { body: stack } = await owner.send('POST', `${path}/server-room?action=addMember`, { members });
  // Conductor, backup and member1 are taken by the three switches of the stack.
  assert.deepEqual(rolesOf(stack).at(-1), ['Workshop left', 'member2']);
  // The first aggregation of the stack still leads to the ground floor, so the one from the
  // workshop moves from number 1 to the next free one.
  const [ground, lathe] = stack.trunkPorts;
  assert.deepEqual([ground.directlyConnectedDeviceName, lathe.name], ['Ground floor', 'Lathe']);
  // Index 2 is port 3, which must follow the new number.
  assert.equal((await find('Workshop left')).ethernetPorts[2].trunkNumber, lathe.trunkNumber);
  assert.deepEqual((await find('Ground floor')).uplinkDeviceName, 'Server room top');

  const { body: router } = await owner.send('PUT', `${path}/server-room`, { name: 'Server room', isRouter: false });
  assert.equal(router.routerDeviceId, undefined);
  await owner.send('PUT', `${path}/server-room`, { name: 'Server room', isRouter: true });
  // Becoming the router restarts the synchronization of running members, while a member that is
  // down stays down.
  assert.equal((await find('Server room top')).operationalState, 'synchronizing');
  assert.equal((await find('Server room bottom')).operationalState, 'down', 'nothing wakes it up');

  const { body: smaller } = await owner.send('DELETE', `${path}/server-room/${switched.id}`);
  assert.equal(smaller.deviceStackMembers.length, 3);
  const single = await find('Workshop left');
  // The switch keeps the number it had in the stack, and the name is copied back to that entry.
  assert.deepEqual([single.deviceStackId, single.trunkPorts[lathe.trunkNumber - 1].name], [undefined, 'Lathe']);
  // Leaving does not pull the cables to the former stack.
  assert.ok(single.uplinkDeviceName.startsWith('Server room'));

  // Being down is reported with another alert type inside a stack than outside, so the alert must
  // change when the switch leaves.
  const alertTypes = async () => (await find('Server room bottom')).activeAlerts.map(({ type }: Loose) => type);
  assert.deepEqual(await alertTypes(), ['stackMemberDown']);
  await owner.send('DELETE', `${path}/server-room/${(await find('Server room bottom')).id}`);
  assert.deepEqual(await alertTypes(), ['deviceDown']);
});

test('a stack drops link aggregations above its limit', async () => {
  const owner = await cloud.signIn('workshop+lags@example.com');
  const inventory = async (): Promise<Loose[]> => (await owner.get('sites/bench/inventory')).elements;
  const cabinet = (await inventory()).find(({ name }) => name === 'Patch cabinet')!;
  const [{ id }] = (await owner.get('sites/bench/deviceStacks')).elements;
  const members = [{ macAddress: cabinet.macAddress, deviceStackRole: null }];
  await owner.send('POST', `sites/bench/deviceStacks/${id}?action=addMember`, { members });
  // Ports without an aggregation drop out here, so what remains are the ports whose aggregation
  // found a place.
  const ports = (await inventory())
    .filter(({ deviceStackId }) => deviceStackId === id)
    .flatMap(({ ethernetPorts }) => ethernetPorts.flatMap(({ trunkNumber }: Loose) => trunkNumber ?? []));
  // There are 16 different numbers on 32 ports. Further aggregations of the new member have lost
  // their ports.
  assert.deepEqual([new Set(ports).size, ports.length], [16, 32]);
});

test('the next switch of a stack takes over when its conductor leaves', async () => {
  const owner = await cloud.signIn('owner+conductor@example.com');
  const [stack] = (await owner.get(path)).elements;
  const { body } = await owner.send('DELETE', `${path}/server-room/${stack.activeConductorId}`);
  // The bottom switch keeps its role, so the role of backup stays empty after the middle one moves
  // up.
  assert.deepEqual(rolesOf(body), [
    ['Server room middle', 'conductor'],
    ['Server room bottom', 'member1'],
  ]);
});
