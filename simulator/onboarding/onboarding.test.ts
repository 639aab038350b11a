/*
 * Plays through the life of new devices against a simulated cloud: they are found by serial number
 * or Bluetooth, proposed as a site, added to an existing site, or put in the place of an old
 * device. The tests share one cloud, but each signs in with accounts of its own. Within a test the
 * steps build on each other, as devices that were added are no longer free and the clock only
 * moves when `forward` is called.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { type Answer, type SignedIn, TestCloud } from '../test-client.ts';

const cloud = new TestCloud();
const office = 'sites/office';

type Named = Record<string, Answer['body']>;
/**
 * Makes devices accessible by name. Names must be unique within a site, since a later device would
 * displace an earlier one of the same name.
 */
const byName = ({ elements }: Answer['body']): Named =>
  Object.fromEntries(elements.map((device: { name: string }) => [device.name, device]));
const serialNumbers = (devices: { serialNumber: string }[]) => devices.map(({ serialNumber }) => serialNumber);

/** Devices as the app reports them after the user has typed their serial numbers. */
const typed = (...serialNumbers: string[]) =>
  serialNumbers.map((serialNumber) => ({ serialNumber, macAddress: '', bleMacAddress: '', bleRssi: 0 }));

/**
 * Each call makes new proposals with new ids, even for the same devices.
 */
async function find(user: SignedIn, siteConnectionType: string, detectedDevices: object[]) {
  return (await user.send('POST', 'next/potentialSite?action=map', { detectedDevices, siteConnectionType })).body;
}

test('a new site gets the devices that were found, and releases them when it is deleted', async () => {
  const owner = await cloud.signIn('new+setup@example.com');
  // Each row has the connection type, the typed serial numbers and the expected error. A single
  // number is enough for `multipleGatewaysDetected`, because a device behind a modem brings along
  // the others at its place.
  const errors: [string, string[], string | undefined][] = [
    ['private', ['tvap1001', 'tvsw2001'], undefined],
    ['gateway', ['tvap1004'], undefined],
    ['private', ['tvap1004'], 'privateModeNotSupported'],
    ['gateway', ['tvap1005'], 'multipleGatewaysDetected'],
    ['gateway', ['tvap1001'], 'gatewayModeNotSupported'],
    ['private', ['tvap1201', 'tvap1202'], 'noRegulatoryDomainsAvailable'],
  ];
  for (const [type, serialNumbers, error] of errors) {
    const [site] = (await find(owner, type, typed(...serialNumbers))).potentialSites;
    assert.equal(site.potentialSiteRequestError, error, serialNumbers.join());
    // Countries are offered even when the devices have none in common. The record then asks for
    // the countries of an empty list of devices.
    assert.ok(site.supportedRegulatoryDomainCodes.length > 0);
  }
  // The second number belongs to no device and is skipped without a trace, so the first ignored
  // device is the one on another site.
  const taken = await find(owner, 'private', typed('tvap1008', 'unknown1'));
  assert.deepEqual([taken.potentialSites.length, taken.ignoredDevices[0].ignoredReason], [0, 'deviceAlreadyInASite']);
  // One typed number brings in both switches, as they share a stack id.
  const [withStack] = (await find(owner, 'private', typed('tvsw2101'))).potentialSites;
  assert.equal(withStack.deviceStacks[0].devices.length, 2, 'the other switch of the stack comes along');

  const [proposed] = (await find(owner, 'gateway', typed('tvap1004'))).potentialSites;
  // Both ids come from the proposal just made. The setup finds the devices by the first one and
  // gives the gateway role to the device with the second.
  const setup = {
    kind: 'initialSetupWizard',
    potentialSiteId: proposed.id,
    gatewayId: proposed.devices[0].id,
    siteName: 'Boathouse',
    regulatoryDomain: 'DE',
    timezoneIana: 'Europe/Berlin',
    networkTypesToShow: 'wiredAndWireless',
    mainNetwork: { networkName: 'Boathouse', preSharedKey: 'lake-side' },
  };
  const created = await owner.send('POST', 'initialSetup', setup);
  assert.equal((await owner.get('sites')).elements[0].name, 'Boathouse');
  assert.equal((await owner.get(`sites/${created.body.id}/landingPage`)).deviceCount, 1);
  assert.ok((await owner.get(`sites/${created.body.id}/capabilities`)).capabilities.includes('gateway-configuration'));
  // The proposal is still known, but its device is no longer free, so the same request fails the
  // second time.
  assert.equal((await owner.send('POST', 'initialSetup', setup)).status, 400, 'the devices are taken');
  const again = await find(owner, 'gateway', typed('tvap1004'));
  assert.equal(again.ignoredDevices[0].ignoredReason, 'deviceAlreadyInASite');

  await owner.send('DELETE', `sites/${created.body.id}`);
  assert.equal((await owner.send('GET', `sites/${created.body.id}`)).status, 404);
  // Being proposed again shows that the device went back to the free ones along with the deletion.
  assert.equal((await find(owner, 'gateway', typed('tvap1004'))).potentialSites.length, 1);
});

/** Devices as the app reports them after the phone has found them by Bluetooth. */
async function heardBy(email: string): Promise<object[]> {
  // The address must be encoded because a bare plus sign in a query is read as a space, which
  // would name another account.
  const { elements } = (await cloud.send('GET', `simulator/bluetooth?account=${encodeURIComponent(email)}`)).body;
  // Only the Bluetooth address is sent. A serial number or MAC address would make the cloud treat
  // the device as typed instead of heard.
  return elements.map(({ deviceId, rssi }: Named) => ({ bleMacAddress: deviceId, bleRssi: rssi }));
}

test('devices found by Bluetooth are proposed as one site for each place, suitable ones first', async () => {
  // The signals are collected once for each account, and the returned function sends the same list
  // for any connection type. Differences between its answers therefore come from the type alone.
  const searchAs = async (email: string) => {
    const user = await cloud.signIn(email);
    const detected = await heardBy(email);
    return async (type: string) => {
      const { potentialSites, ignoredDevices } = await find(user, type, detected);
      return {
        sites: potentialSites.map((site: Named) => [...serialNumbers(site.devices), site.potentialSiteRequestError]),
        reasons: ignoredDevices.map((device: Named) => device.ignoredReason),
      };
    };
  };
  const shop = await searchAs('new+heard@example.com');
  // Each row lists the serial numbers at one place and then the error. The switch sends no
  // Bluetooth signal; it comes along with the first access point at its place, which puts it ahead
  // of the second one. The place with the modem is last because it doesn't fit a private
  // connection.
  assert.deepEqual((await shop('private')).sites, [
    ['TVAP1001', 'TVSW2001', 'TVAP1002', undefined],
    ['TVAP1012', 'TVAP1013', undefined],
    ['TVAP1004', 'privateModeNotSupported'],
  ]);
  // With the other connection type, the same place has exactly one device behind the modem and
  // moves to the front.
  assert.deepEqual((await shop('gateway')).sites[0], ['TVAP1004', undefined]);

  // This account hears devices at other places, as its phone is in the workshop.
  const workshop = await (await searchAs('workshop+heard@example.com'))('private');
  assert.deepEqual(workshop.sites.at(-1), ['TVAP1201', 'TVAP1202', 'noRegulatoryDomainsAvailable']);
  // Only the presence of these reasons is checked, so further ignored devices in the workshop
  // don't disturb the test.
  for (const reason of ['SeenOnAnotherSiteNetwork', 'UnsupportedModel', 'IncompatibleProvisionedVlan']) {
    assert.ok(workshop.reasons.includes(`device${reason}`), reason);
  }
});

test('new devices are found during a search by the site, and can be added', async () => {
  const owner = await cloud.signIn('owner+extend@example.com');
  const path = `${office}/extendNetwork`;
  const open = { kind: 'extendNetwork', extendNetworkEnabled: true, isExtendNetworkOutdoorMesh: false };
  assert.equal((await owner.get(path)).extendNetworkEnabled, false);
  assert.equal((await owner.send('PUT', path, open)).body.extendNetworkEnabled, true);
  await owner.forward(9);
  // The second write comes at 9 on the clock, while the search is running. If it started the
  // search anew, only 30 would have passed at the next check instead of 39.
  await owner.send('PUT', path, open);
  assert.deepEqual((await owner.get(path)).availableDevices, []);
  await owner.forward(30);
  const { availableDevices, availableDeviceStacks, ignoredDevices } = await owner.get(path);
  assert.ok(serialNumbers(availableDevices).includes('TVAP1001'), 'repeated writes do not begin anew');
  assert.ok(!serialNumbers(availableDevices).includes('TVAP1011'), 'without a cable');
  // Pairs of serial number and reason, to look up the reason for one device.
  const reasons = ignoredDevices.map((each: Named) => [each.availableDevice.serialNumber, each.ignoredReason]);
  assert.deepEqual(Object.fromEntries(reasons).TVAP1006, 'deviceDoesNotSupportSiteRegulatoryDomain');

  const device = availableDevices[0];
  const join = (body: object) => owner.send('POST', `${path}?action=joinNetwork`, body);
  // A device that is listed as ignored is refused when it is asked for directly, since joining
  // applies the same rule as the list.
  assert.equal((await join({ macAddresses: [ignoredDevices[0].availableDevice.macAddress] })).status, 400);
  assert.equal((await join({ macAddresses: [device.macAddress] })).status, 200);
  assert.equal((await join({ macAddresses: [device.macAddress] })).status, 400, 'it is not free any more');
  // The stack was read before the first device joined. Its id alone is enough to add both members.
  const [{ availableDeviceStackId, devices }] = availableDeviceStacks;
  assert.equal((await join({ availableDeviceStackIds: [availableDeviceStackId] })).status, 200);

  // Right after joining, the device has an uplink and draws power over its cable, but it is still
  // synchronizing.
  const joined = byName(await owner.get(`${office}/inventory`))[device.serialNumber];
  assert.deepEqual([joined.macAddress, joined.operationalState], [device.macAddress, 'synchronizing']);
  assert.ok(joined.uplinkDeviceName && joined.inputPowerSource === 'poe');
  // The stack that joined last is at the end of the list.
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
  // Nobody closes the window here. It runs out by itself, and in the same time the device finishes
  // synchronizing.
  await owner.forward(300);
  assert.equal((await owner.get(path)).extendNetworkEnabled, false);
  assert.equal(byName(await owner.get(`${office}/inventory`))[device.serialNumber].operationalState, 'active');
});

test('the cloud tells whether a device found by a phone can be added to the site', async () => {
  const owner = await cloud.signIn('owner+map@example.com');
  // The three numbers cover the three outcomes: a device that fits, one that is ignored with a
  // reason, and one that matches nothing and is left out of the answer.
  const detectedDeviceList = typed('tvap1002', 'tvgw3001', 'nobody');
  const { body } = await owner.send('POST', `${office}/extendNetwork?action=map`, { detectedDeviceList });
  assert.deepEqual(body.potentialSites[0].devices[0].deviceModel, 'KESTRAV');
  assert.deepEqual(
    body.ignoredDevices.map((each: Named) => [each.deviceModel, each.ignoredReason]),
    [['HAVRETTE', 'deviceSeenOnGatewayUplink']],
  );
});

test('a device is replaced', async () => {
  const owner = await cloud.signIn('owner+replace@example.com');
  const before = byName(await owner.get(`${office}/inventory`));
  const old = before['Ground floor'];
  const path = `${office}/replaceDevice`;
  const { availableDevices } = await owner.get(`${path}/${old.id}`);
  const candidates = Object.fromEntries(
    availableDevices.map((each: Named) => [each.device.serialNumber, each]),
  ) as Named;
  // One candidate for each severity. The partly compatible switch could still be chosen, whereas
  // the access point can't replace a switch at all.
  assert.deepEqual(
    [candidates.TVSW2002, candidates.TVSW2001, candidates.TVAP1001].map((each) => each.deviceCompatibilitySeverity),
    ['Compatible', 'PartiallyCompatible', 'Incompatible'],
  );
  const replace = (id: string, { macAddress }: Named) =>
    owner.send('POST', `${path}/${id}?action=replaceDevice`, [{ macAddress }]);
  // The refused attempt must leave the old device in place, or the next line would no longer find
  // it by its id.
  assert.equal((await replace(old.id, candidates.TVAP1001.device)).status, 400);
  assert.equal((await replace(old.id, candidates.TVSW2002.device)).status, 200);

  const after = byName(await owner.get(`${office}/inventory`));
  // The new device is found under the old name, which it has taken over together with the
  // settings.
  const device = after['Ground floor'];
  assert.deepEqual([device.serialNumber, device.operationalState], ['TVSW2002', 'synchronizing']);
  assert.deepEqual(device.portMirroringConfig, old.portMirroringConfig);
  // Devices that were connected through the old one must point to the id of the new one.
  assert.equal(after.Reception.uplinkDeviceDeviceId, device.id);
  // Compares only what the replacement has to preserve at each port: its name, its trunk and its
  // neighbor.
  const settings = ({ ethernetPorts }: Named) =>
    ethernetPorts.map((port: Named) => [port.name, port.trunkNumber, port.directlyConnectedDeviceName]);
  assert.deepEqual(settings(device), settings(old));
  assert.ok(!Object.values(after).some(({ id }) => id === old.id));

  // This access point is down and no search is running, so nothing is offered until devices are
  // reported by serial number.
  const down = before['Quiet room'];
  assert.deepEqual((await owner.get(`${path}/${down.id}`)).availableDevices, [], 'access points wait for the window');
  const found = ['tvap1002', 'tvap1008'].map((serialNumber) => ({ serialNumber }));
  const gathered = (await owner.send('POST', `${path}/${down.id}?action=gatherPotentialDevices`, found)).body;
  // The answer keeps the order of the report, so the second entry is the device on another site.
  // It is shown, but choosing it is refused.
  assert.equal(gathered.availableDevices[1].isOnboarded, true, 'on another site');
  assert.equal((await replace(down.id, gathered.availableDevices[1].device)).status, 400);
  await replace(down.id, gathered.availableDevices[0].device);
  const quiet = byName(await owner.get(`${office}/inventory`))['Quiet room'];
  assert.deepEqual([quiet.model, quiet.status, quiet.activeAlerts], ['KESTRAV', 'up', []]);

  // The candidates come from the search for another switch. They can be used here because the
  // replacement only needs the MAC address of a device that is still free.
  const member = before['Server room bottom'];
  await replace(member.id, candidates.TVSW2003.device);
  // A new device first has to start, so the clock moves on before its status is checked.
  await owner.forward(90);
  const { status, deviceStackId } = byName(await owner.get(`${office}/inventory`))['Server room bottom'];
  assert.deepEqual([status, deviceStackId], ['up', member.deviceStackId], 'its cables fit into other ports');

  const gateway = before['Internet gateway'];
  // For a gateway, the cloud offers at most one router by itself, the first compatible one at the
  // modem.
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
});

test('a broken device never starts after it was added; replacing the router brings the other devices back', async () => {
  const owner = await cloud.signIn('several+broken@example.com');
  const market = 'sites/market';
  const devices = async () => byName(await owner.get(`${market}/inventory`));
  const statuses = async () => Object.values(await devices()).map(({ status }) => status);
  // Everything is down at first, but the only open alerts about devices name the router. The
  // others are merely cut off behind it.
  assert.deepEqual(await statuses(), ['down', 'down', 'down']);
  const alerts = (await owner.get(`${market}/alerts`)).elements.filter((alert: Named) => !alert.clearedTime);
  const about = alerts.flatMap((alert: Named) => alert.alertTypeProperties.devices ?? []);
  assert.deepEqual(
    about.map((device: Named) => device.deviceName),
    ['Router'],
  );

  // The id of the router is read anew each time, since a replacement brings another id under the
  // same name.
  const replaceBy = async (found: object[]) => {
    const path = `${market}/replaceDevice/${(await devices()).Router.id}`;
    const { availableDevices } = (await owner.send('POST', `${path}?action=gatherPotentialDevices`, found)).body;
    // From all the devices that were heard, just the one at the modem may remain. A typed device
    // is kept wherever it is.
    assert.equal(availableDevices.length, 1);
    const [{ device }] = availableDevices;
    await owner.send('POST', `${path}?action=replaceDevice`, [{ macAddress: device.macAddress }]);
    await owner.forward(90);
  };
  await replaceBy(typed('tvap1015'));
  // The typed router is broken, so the site stays down although the replacement was accepted and
  // there was time to start.
  assert.deepEqual(await statuses(), ['down', 'down', 'down']);
  await replaceBy(await heardBy('several+broken@example.com'));
  assert.deepEqual(await statuses(), ['up', 'up', 'up']);
});
