import assert from 'node:assert/strict';
import { test } from 'node:test';
import { type Answer, TestCloud } from '../test-client.ts';

const cloud = new TestCloud();
const office = 'sites/office';

type Named = Record<string, Answer['body']>;
const byName = ({ elements }: Answer['body']): Named =>
  Object.fromEntries(elements.map((device: { name: string }) => [device.name, device]));
const serialNumbers = (devices: { serialNumber: string }[]) => devices.map(({ serialNumber }) => serialNumber);

test('new devices show up while the site is open for them, and join', async () => {
  const owner = await cloud.signIn('owner+extend@example.com');
  const path = `${office}/extendNetwork`;
  const open = { kind: 'extendNetwork', extendNetworkEnabled: true, isExtendNetworkOutdoorMesh: false };
  assert.equal((await owner.get(path)).extendNetworkEnabled, false);
  assert.equal((await owner.send('PUT', path, open)).body.extendNetworkEnabled, true);
  await owner.forward(9);
  await owner.send('PUT', path, open);
  assert.deepEqual((await owner.get(path)).availableDevices, []);
  await owner.forward(30);
  const { availableDevices, availableDeviceStacks, ignoredDevices } = await owner.get(path);
  assert.ok(serialNumbers(availableDevices).includes('TVAP1001'), 'repeated writes do not begin anew');
  assert.ok(!serialNumbers(availableDevices).includes('TVAP1011'), 'without a cable');
  const reasons = ignoredDevices.map((each: Named) => [each.availableDevice.serialNumber, each.ignoredReason]);
  assert.deepEqual(Object.fromEntries(reasons).TVAP1006, 'deviceDoesNotSupportSiteRegulatoryDomain');

  const device = availableDevices[0];
  const join = (body: object) => owner.send('POST', `${path}?action=joinNetwork`, body);
  assert.equal((await join({ macAddresses: [ignoredDevices[0].availableDevice.macAddress] })).status, 400);
  assert.equal((await join({ macAddresses: [device.macAddress] })).status, 200);
  assert.equal((await join({ macAddresses: [device.macAddress] })).status, 400, 'it is not free any more');
  const [{ availableDeviceStackId, devices }] = availableDeviceStacks;
  assert.equal((await join({ availableDeviceStackIds: [availableDeviceStackId] })).status, 200);

  const joined = byName(await owner.get(`${office}/inventory`))[device.serialNumber];
  assert.deepEqual([joined.macAddress, joined.operationalState], [device.macAddress, 'synchronizing']);
  assert.ok(joined.uplinkDeviceName && joined.inputPowerSource === 'poe');
  const stack = (await owner.get(`${office}/deviceStacks`)).elements.at(-1);
  assert.deepEqual(
    stack.deviceStackMembers.map((member: Named) => [member.device.serialNumber, member.deviceStackRole]),
    [
      [devices[0].serialNumber, 'conductor'],
      [devices[1].serialNumber, 'backup'],
    ],
  );
  const later = await owner.get(path);
  assert.ok(!serialNumbers(later.availableDevices).includes(device.serialNumber));
  assert.deepEqual(later.availableDeviceStacks, []);
  await owner.forward(300);
  assert.equal((await owner.get(path)).extendNetworkEnabled, false);
  assert.equal(byName(await owner.get(`${office}/inventory`))[device.serialNumber].operationalState, 'active');
});

test('a device that a phone has found is mapped onto the site', async () => {
  const owner = await cloud.signIn('owner+map@example.com');
  const found = (serialNumber: string) => ({ serialNumber, macAddress: '', bleMacAddress: '', bleRssi: 0 });
  const detectedDeviceList = ['tvap1002', 'tvgw3001', 'nobody'].map(found);
  const { body } = await owner.send('POST', `${office}/extendNetwork?action=map`, { detectedDeviceList });
  assert.deepEqual(body.potentialSites[0].devices[0].deviceModel, 'KESTRAV');
  assert.deepEqual(
    body.ignoredDevices.map((each: Named) => [each.deviceModel, each.ignoredReason]),
    [['HAVRETTE', 'deviceSeenOnGatewayUplink']],
  );
});

test('a new device takes the place of an old one', async () => {
  const owner = await cloud.signIn('owner+replace@example.com');
  const before = byName(await owner.get(`${office}/inventory`));
  const old = before['Ground floor'];
  const path = `${office}/replaceDevice`;
  const { availableDevices } = await owner.get(`${path}/${old.id}`);
  const candidates = Object.fromEntries(
    availableDevices.map((each: Named) => [each.device.serialNumber, each]),
  ) as Named;
  assert.deepEqual(
    [candidates.TVSW2002, candidates.TVSW2001, candidates.TVAP1001].map((each) => each.deviceCompatibilitySeverity),
    ['Compatible', 'PartiallyCompatible', 'Incompatible'],
  );
  const replace = (id: string, { macAddress }: Named) =>
    owner.send('POST', `${path}/${id}?action=replaceDevice`, [{ macAddress }]);
  assert.equal((await replace(old.id, candidates.TVAP1001.device)).status, 400);
  assert.equal((await replace(old.id, candidates.TVSW2002.device)).status, 200);

  const after = byName(await owner.get(`${office}/inventory`));
  const device = after['Ground floor'];
  assert.deepEqual([device.serialNumber, device.operationalState], ['TVSW2002', 'synchronizing']);
  assert.deepEqual(device.portMirroringConfig, old.portMirroringConfig);
  assert.equal(after.Reception.uplinkDeviceDeviceId, device.id);
  const settings = ({ ethernetPorts }: Named) =>
    ethernetPorts.map((port: Named) => [port.name, port.trunkNumber, port.directlyConnectedDeviceName]);
  assert.deepEqual(settings(device), settings(old));
  assert.ok(!Object.values(after).some(({ id }) => id === old.id));

  const down = before['Quiet room'];
  assert.deepEqual((await owner.get(`${path}/${down.id}`)).availableDevices, [], 'access points wait for the window');
  const found = ['tvap1002', 'tvap1008'].map((serialNumber) => ({ serialNumber }));
  const gathered = (await owner.send('POST', `${path}/${down.id}?action=gatherPotentialDevices`, found)).body;
  assert.equal(gathered.availableDevices[1].isOnboarded, true, 'on another site');
  assert.equal((await replace(down.id, gathered.availableDevices[1].device)).status, 400);
  await replace(down.id, gathered.availableDevices[0].device);
  const quiet = byName(await owner.get(`${office}/inventory`))['Quiet room'];
  assert.deepEqual([quiet.model, quiet.status, quiet.activeAlerts], ['KESTRAV', 'up', []]);

  const gateway = before['Internet gateway'];
  const routers = (await owner.get(`${path}/${gateway.id}`)).availableDevices.filter(
    (each: Named) => each.deviceCompatibilitySeverity !== 'Incompatible',
  );
  assert.deepEqual(
    routers.map((each: Named) => each.device.serialNumber),
    ['TVGW3001'],
  );
  assert.equal((await replace(gateway.id, routers[0].device)).status, 200);
  const router = byName(await owner.get(`${office}/inventory`))['Internet gateway'];
  assert.deepEqual([router.serialNumber, router.deviceRole], ['TVGW3001', 'gateway']);
  const { availableDevices: back } = await owner.get(`${path}/${router.id}`);
  assert.ok(back.some(({ device: each }: Named) => each.serialNumber === gateway.serialNumber));
});
