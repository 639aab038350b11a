/*
 * Tests the simulated devices from outside, with the requests that an app would send: sign in,
 * read the inventory, write or command, then compare the answer or a second reading. They rely on
 * the start data of two sites, where devices are known by name and certain ports have certain
 * troubles. Time stands under the control of the tests, which move it forward where a restart has
 * to end. A device once read is a snapshot and must be read again to show a change.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { type Answer, type SignedIn, TestCloud } from '../test-client.ts';

/**
 * Shared by all tests, each of which signs in under a name that no other test uses.
 */
const cloud = new TestCloud();
const office = 'sites/office';

type Loose = Record<string, Answer['body']>;

/**
 * Keyed by name, so a renamed device has to be looked up under its new name.
 */
async function devicesOf(user: SignedIn): Promise<Loose> {
  const { elements } = await user.get(`${office}/inventory`);
  return Object.fromEntries(elements.map((device: Loose) => [device.name, device]));
}

/**
 * Searches by port number, since the position in the list starts at 0 and the numbers do not.
 */
const portOf = (device: Loose, number: number): Loose =>
  device.ethernetPorts.find(({ portNumber }: Loose) => portNumber === number);

test('writing a device changes only that device', async () => {
  const owner = await cloud.signIn('owner+write@example.com');
  const { Reception: before } = await devicesOf(owner);
  const path = `${office}/inventory/${before.id}`;
  // Sends only some members of the record; the checks below show what becomes of the rest.
  const written = await owner.send('PUT', path, {
    kind: 'deviceSummary',
    name: 'Front desk',
    radioManagementBands: {
      '5ghz': {
        useDeviceRadioManagementConfig: true,
        radioManagementBand: { configuration: { channelWidth: '40mhz', channels: [36, 44], maxTxPower: '18dbm' } },
      },
    },
    managementIpAddress: { isStaticIpAddress: true, staticIpAddress: '192.168.1.9', staticIpAddressPrefixLength: 22 },
    wirelessNetworks: [{ networkId: 'guest-wifi', isBoundToAP: false }],
  });
  const after = (await devicesOf(owner))['Front desk'];
  // The uptime is taken from the later reading, as the clock may move on between the two requests.
  // All else must match exactly.
  assert.deepEqual({ ...written.body, uptimeInSeconds: after.uptimeInSeconds }, after);
  assert.deepEqual([after.ipAddress, after.ipAssignmentScheme], ['192.168.1.9', 'static']);
  assert.equal(after.operationalState, 'rebooting', 'for its new address');
  const { configuration } = after.radioManagementBands['5ghz'].radioManagementBand;
  // The channels are the ones sent. The minimum power was not sent and must still be there.
  assert.deepEqual([configuration.channels, configuration.minTxPower], [[36, 44], '15dbm']);
  assert.deepEqual(after.radioManagementBands['2.4ghz'], before.radioManagementBands['2.4ghz']);
  // The binding was written at the device but has to show at the network as well, under the new
  // name of the device.
  const networks = (await owner.get(`${office}/networksSummary`)).elements;
  const place = networks
    .find(({ id }: Loose) => id === 'guest-wifi')
    .accessPoints.find(({ deviceId }: Loose) => deviceId === before.id);
  assert.deepEqual([place.deviceName, place.isBoundToNetwork], ['Front desk', false]);

  // A restart takes 25 seconds, so this reaches just its end.
  await owner.forward(25);
  const restarted = (await devicesOf(owner))['Front desk'];
  assert.deepEqual([restarted.operationalState, restarted.radios[1].txPowerEirpInDbm], ['active', 18]);
  // The uptime counts from the restart and not from the first start of the device.
  assert.ok(restarted.uptimeInSeconds < 60);
});

test('a port shows the connected client, and its power can be cycled', async () => {
  const owner = await cloud.signIn('owner+ports@example.com');
  const before = await devicesOf(owner);
  const ground = before['Ground floor'];
  // Reads from `ground`, which was fetched before any command, so it shows the start data even if
  // called later.
  const marks = (number: number, ...members: string[]) => members.map((member) => portOf(ground, number)[member]);
  assert.deepEqual(marks(1, 'directlyConnectedDeviceName', 'isProvidingPower', 'isUplink'), ['Reception', true, false]);
  assert.deepEqual(marks(14, 'isLinkFlappingDetected'), [true]);
  assert.deepEqual(marks(15, 'scheduleDeactivated', 'isLinkUp'), [true, false]);
  assert.deepEqual(marks(16, 'poePseStatus', 'isProvidingPower'), ['fault', false]);
  assert.deepEqual(marks(17, 'userDeactivated', 'isLinkUp'), [true, false]);
  assert.deepEqual(marks(18, 'isDestinationMirroringPort'), [true]);
  assert.deepEqual([...marks(19, 'isLoopDetected'), ...marks(20, 'isLoopDetected')], [true, true]);
  // Ports 23 and 24 together form aggregation 1: the first leads to the stack `server-room`, the
  // second to a member with the role of backup.
  assert.deepEqual(marks(23, 'isUplink', 'trunkNumber', 'directlyConnectedStackId'), [true, 1, 'server-room']);
  assert.deepEqual(marks(24, 'isUplink', 'trunkNumber', 'directlyConnectedStackMemberRole'), [true, 1, 'backup']);

  // Works on the ground floor switch unless another device is passed.
  const cycle = (portNumber: number, { id } = ground) =>
    owner.send('POST', `${office}/inventory/${id}?action=powerCyclePort`, { portNumber });
  assert.equal((await cycle(27)).status, 400, 'a port without power');
  // Cycling the power clears a fault, and the port looks for a consumer again.
  assert.equal(portOf((await cycle(16)).body, 16).poePseStatus, 'searching', 'the fault is over');
  // Reads the inventory anew on each call, because alerts come and go with the commands.
  const faultyDevices = async () =>
    Object.values(await devicesOf(owner))
      .filter(({ activeAlerts }) => activeAlerts.some(({ type }: Loose) => type === 'poePseFault'))
      .map(({ name }) => name);
  // The ground floor switch is gone from the list after its port 16 was cycled; the remaining
  // fault is on port 3 of this one.
  assert.deepEqual(await faultyDevices(), ['Workshop store'], 'it powers nobody');
  await cycle(3, before['Workshop store']);
  assert.deepEqual(await faultyDevices(), []);
  const { body } = await cycle(1);
  assert.deepEqual([portOf(body, 1).isPowerCycling, portOf(body, 1).isProvidingPower], [true, false]);
  // Port 1 powers this access point, so taking the power off restarts it too.
  assert.equal((await devicesOf(owner)).Reception.operationalState, 'rebooting');
  // Longer than the 25 seconds of a restart, so both the access point and the port are done.
  await owner.forward(30);
  const after = await devicesOf(owner);
  assert.deepEqual(
    [after.Reception.operationalState, portOf(after['Ground floor'], 1).isPowerCycling],
    ['active', false],
  );
});

test('a link aggregation is made, named and dissolved; the networks follow the ports', async () => {
  const owner = await cloud.signIn('owner+trunk@example.com');
  const { Archive: archive } = await devicesOf(owner);
  const path = `${office}/inventory/${archive.id}`;
  const trunk = { trunkNumber: 3, name: 'To the scanner', customMappingUntaggedWiredNetworkId: 'media' };
  const members = [5, 6].map((portNumber) => ({ portNumber, trunkNumber: 3 }));
  // The aggregation and its two ports are sent together, in one request.
  const { body: joined } = await owner.send('PUT', path, { trunkPorts: [trunk], ethernetPorts: members });
  // The network was set on the aggregation alone, and the port has to show it. Port 7 was not
  // named and stays outside.
  assert.equal(portOf(joined, 5).customMappingUntaggedWiredNetworkId, 'media');
  assert.equal(portOf(joined, 7).trunkNumber, undefined);
  // Five ports are more than one aggregation may have.
  const tooMany = [5, 6, 7, 8, 9].map((portNumber) => ({ portNumber, trunkNumber: 3 }));
  assert.equal((await owner.send('PUT', path, { ethernetPorts: tooMany })).status, 400);

  const { body: reset } = await owner.send('POST', `${path}?action=resetTrunkPort`, { trunkNumber: 3 });
  assert.equal(portOf(reset, 5).trunkNumber, undefined);
  // Name and network of the aggregation are back to what they were before the test, not just its
  // ports.
  assert.deepEqual(reset.trunkPorts, archive.trunkPorts);
});

test('an allow list blocks all other clients', async () => {
  const owner = await cloud.signIn('owner+allow@example.com');
  const { 'First floor': device } = await devicesOf(owner);
  const path = `${office}/deviceDetails/${device.id}`;
  const before = await owner.get(path);
  // Port 48 leads to another switch, so its entries include what is connected further down.
  const learned = before.portForwardingTableEntries.filter(({ portNumber }: Loose) => portNumber === 48);
  assert.ok(
    learned.some(({ name }: Loose) => name === 'Boardroom'),
    'what hangs on the next switch too',
  );
  assert.equal(before.allowListByPortNumber[48], undefined, 'no list for what leads to other devices');

  // Keeps the list as it was read and only switches it on. As it is empty, nobody is allowed at
  // first.
  const list = { ...before.allowListByPortNumber[30], isAllowListEnabled: true };
  const { body } = await owner.send('PUT', path, { id: device.id, allowListByPortNumber: { 30: list } });
  assert.deepEqual(body.allowedWiredClientsDevicesByPortNumber, { 30: [] });
  const listPath = `${office}/extendWiredPortAllowList/${list.id}?`;
  // The address is sent in lower case and must come back in the spelling of the device, together
  // with its name.
  const added = await owner.send('POST', `${listPath}action=addToAllowList&portNumber=30`, {
    macAddresses: [device.macAddress.toLowerCase()],
  });
  assert.equal(added.status, 200);
  assert.deepEqual((await owner.get(path)).allowedWiredClientsDevicesByPortNumber, {
    30: [{ macAddress: device.macAddress, name: 'First floor' }],
  });
});

test('devices behind a port go offline while the port is switched off', async () => {
  const owner = await cloud.signIn('owner+off@example.com');
  const { 'Ground floor': ground } = await devicesOf(owner);
  // Switches port 6 off or on and returns the status of the three access points that depend on it.
  const states = async (userDeactivated: boolean) => {
    await owner.send('PUT', `${office}/inventory/${ground.id}`, {
      ethernetPorts: [{ portNumber: 6, userDeactivated }],
    });
    // The other two access points are connected through this one, wirelessly.
    const { Terrace, 'Car park': carPark, 'Bicycle shed': shed } = await devicesOf(owner);
    return [Terrace, carPark, shed].map(({ status }) => status);
  };
  assert.deepEqual(await states(true), ['down', 'down', 'down']);
  // No time is moved forward: the devices count as up as soon as the port is on again.
  assert.deepEqual(await states(false), ['up', 'up', 'up']);
});

test('an access point works on the bands of its networks, and not at all without enough power', async () => {
  const owner = await cloud.signIn('owner+bands@example.com');
  const { Lobby: lobby, 'Print room': weak } = await devicesOf(owner);
  // Leaves the access point with a single network, which works on the 2.4 GHz band only.
  const wirelessNetworks = lobby.wirelessNetworks.map(({ networkId }: Loose) => {
    return { networkId, isBoundToAP: networkId === 'things-wifi' };
  });
  const { body } = await owner.send('PUT', `${office}/inventory/${lobby.id}`, { wirelessNetworks });
  const bandsOf = ({ radios }: Loose) => radios.map(({ band }: Loose) => band);
  // `lobby` was read before the change and still has both bands. The third device lacks power and
  // has no radio at work.
  assert.deepEqual([bandsOf(lobby), bandsOf(body), bandsOf(weak)], [['2.4ghz', '5ghz'], ['2.4ghz'], []]);
  assert.equal(body.radioManagementBands['5ghz'].isRadioBandInUse, false);
  const { elements } = await owner.get(`${office}/clientSummary`);
  // Without radios it cannot have clients either.
  assert.ok(!elements.some(({ deviceId }: Loose) => deviceId === weak.id));
});

test("the allow list of a stack's link aggregation contains offline clients, too", async () => {
  const user = await cloud.signIn('workshop+away@example.com');
  const [stack] = (await user.get('sites/bench/deviceStacks')).elements;
  // The details are read from the conductor, while the allowed clients come from the record of the
  // stack.
  const details = await user.get(`sites/bench/deviceDetails/${stack.activeConductorId}`);
  const learned = details.trunkForwardingTableEntries.map(({ name }: Loose) => name);
  const allowed = stack.allowedWiredClientsDevicesByTrunkNumber[1].map(({ name }: Loose) => name);
  // The two lists differ in both directions: a connected client need not be allowed, and the
  // laptop is allowed without being connected.
  assert.deepEqual(learned, ['Drawings', 'ASSEMBLY-PC', '0A:4C:19:7E:30:53']);
  assert.deepEqual(allowed, ['Drawings', 'SERVICE-LAPTOP']);
});

test('the priorities of switches are calculated from the base priority', async () => {
  const owner = await cloud.signIn('owner+bridges@example.com');
  // 5000 is no multiple of 4096, the step in which bridge priorities are given.
  assert.equal((await owner.send('PUT', `${office}/spanningTree`, { stpBaseBridgePriority: 5000 })).status, 400);
  await owner.send('PUT', `${office}/spanningTree`, { useRstp: false, stpBaseBridgePriority: 4096 });
  const tree = await owner.get(`${office}/spanningTree`);
  const devices = Object.values(await devicesOf(owner));
  const roots = devices.filter(({ isStpRootBridge }) => isStpRootBridge);
  // Exactly one switch is the root, and it has the base priority itself. The tree must name the
  // same switch.
  assert.deepEqual([roots.length, roots[0].id, roots[0].stpBridgePriority], [1, tree.rootBridgeId, 4096]);
  assert.deepEqual([tree.useRstp, tree.rootBridgePriority], [false, 4096]);
});
