/*
 * Plays through what happens to the clients of the office site, using only requests such as the
 * app sends. All tests share one cloud, but each signs in under an address of its own. They find
 * clients by name in the summary, change something, move the time on with `forward` where an
 * effect needs time, and read again. The expected names, ports and networks are those of the
 * office, so a change to that site can break them.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { type Answer, type SignedIn, TestCloud } from '../test-client.ts';

type Row = Answer['body'];

const cloud = new TestCloud();
const office = 'sites/office';

/**
 * Gives undefined for a client that is neither online nor watched. The tests use this to show that
 * somebody has gone.
 */
async function named(who: SignedIn, name: string): Promise<Row> {
  const { elements } = await who.get(`${office}/clientSummary`);
  return elements.find((each: Row) => each.name === name);
}

test('a blocked client goes offline after a while, and comes back when it is unblocked', async () => {
  const owner = await cloud.signIn('owner+block@example.com');
  const { id, macAddress } = await named(owner, 'Plotter');
  await owner.send('POST', `${office}/clientBlacklist`, { macAddress });
  const blocked = (await owner.get(`${office}/clientBlacklist`)).elements;
  assert.ok(blocked.some((each: Row) => each.id === id && each.name === 'Plotter'));
  // The block shows at once, although the client stays connected until the wait is over.
  assert.equal((await named(owner, 'Plotter')).isBlacklisted, true);

  // 20 seconds are more than the 15 after which a blocked client is cut off. Since nobody watches
  // the plotter, it then disappears from the summary and its details can't be found.
  await owner.forward(20);
  assert.equal(await named(owner, 'Plotter'), undefined);
  assert.equal((await owner.send('GET', `${office}/clientDetails/${id}`)).status, 404);

  // This works although the details answer 404, because the route searches all blocked clients and
  // not only those shown.
  await owner.send('DELETE', `${office}/clientBlacklist/${id}`);
  // Also proves that the plotter is back: if it were still missing, reading the member would
  // throw.
  assert.equal((await named(owner, 'Plotter')).isBlacklisted, false);
});

test('an offline watched client raises an alert, but not while its access point restarts', async () => {
  const owner = await cloud.signIn('owner+watch@example.com');
  const { id, deviceId } = await named(owner, 'Lobby speaker');
  const { watchedClientsInProblemCount: before } = await owner.get(`${office}/systemHealth`);
  // Counts only what has been added since the start, as other watched clients may have problems
  // already.
  const problems = async () => (await owner.get(`${office}/systemHealth`)).watchedClientsInProblemCount - before;
  const { body } = await owner.send('POST', `${office}/clientDetails/${id}?action=addToWatchlist`, { id });
  assert.deepEqual([body.id, body.isWatchlisted], [id, true]);

  await owner.send('POST', `${office}/inventory/${deviceId}?action=reboot`, { id: deviceId });
  // The speaker is still in the summary only because it is watched. Otherwise `named` would give
  // undefined here.
  assert.equal((await named(owner, 'Lobby speaker')).health, 'offline');
  // Long enough for the access point to come back, and the speaker with it.
  await owner.forward(30);
  assert.notEqual((await named(owner, 'Lobby speaker')).health, 'offline');

  const { elements } = await owner.get(`${office}/networksSummary`);
  const network = elements.find((each: Row) => each.id === 'things-wifi');
  // Now the speaker loses its network while its access point keeps running, which is the case that
  // must raise an alert.
  await owner.send('PUT', `${office}/networksSummary/things-wifi`, { ...network, isEnabled: false });
  // An alert needs time: there is none right after the change, but there must be one 70 seconds
  // later.
  assert.equal(await problems(), 0);
  await owner.forward(70);
  assert.ok((await problems()) > 0);
  const [alert] = (await named(owner, 'Lobby speaker')).activeAlerts;
  assert.equal(alert.type, 'watchlistEntityDown');

  await owner.send('PUT', `${office}/networksSummary/things-wifi`, { ...network, isEnabled: true });
  // No time passes before this, so the return of the network must end the problem at once.
  assert.equal(await problems(), 0);
});

test('all records show the new name of a client', async () => {
  const owner = await cloud.signIn('owner+rename@example.com');
  const { id } = await named(owner, 'File server');
  await owner.send('PUT', `${office}/clientDetails/${id}`, { kind: 'clientDetails', name: 'Ark' });
  assert.equal((await owner.get(`${office}/clientDetails/${id}`)).name, 'Ark');
  // Each pair has a list and the member that holds the client's name there. The path is also the
  // message, so that a failure tells which list kept the old name.
  for (const [resource, member] of [
    ['clientSummary', 'name'],
    ['dhcpLeases/staff', 'clientName'],
    ['stats/allNetworks/client/usage?appCategory=wired', 'clientName'],
  ]) {
    const { elements } = await owner.get(`${office}/${resource}`);
    assert.ok(
      elements.some((each: Row) => each[member] === 'Ark'),
      resource,
    );
  }
});

test('all records show the same traffic, and a blocked category has no new traffic', async ({ mock }) => {
  // Stops the time, since there would be new traffic if a second began between two reads.
  mock.timers.enable({ apis: ['Date'], now: Date.now() });
  const owner = await cloud.signIn('owner+usage@example.com');
  const ssid = 'Riverside Guest';
  // Reads the same amount in three places: the usage by category, the summary of the network, and
  // the sum over its clients.
  const streaming = async () => {
    const { elements } = await owner.get(`${office}/applicationCategoryUsage`);
    // The same category can come up once for each network, so the name of the network must match
    // too.
    const isIt = (each: Row) => each.applicationCategory === 'streaming' && each.networkSsid === ssid;
    const usage = elements.find(isIt);
    // The name has a space, which must become `%20` in the path.
    const clients = await owner.get(`${office}/stats/${encodeURIComponent(ssid)}/client/usage?appCategory=streaming`);
    const networks = (await owner.get(`${office}/networksSummary`)).elements;
    const { applicationCategoryUsage, id } = networks.find((each: Row) => each.networkName === ssid);
    const ofNetwork = applicationCategoryUsage.find((each: Row) => each.applicationCategory === 'streaming');
    return {
      networkId: id,
      isBlocked: usage.isBlocked,
      figures: [
        usage.downstreamDataTransferredDuringLast24HoursInBytes + usage.upstreamDataTransferredDuringLast24HoursInBytes,
        ofNetwork.downstreamDataTransferredInBytes + ofNetwork.upstreamDataTransferredInBytes,
        clients.elements.reduce((sum: number, each: Row) => sum + each.dataTransferredDuringLast24HoursInBytes, 0),
      ],
    };
  };
  const before = await streaming();
  await owner.forward(60);
  const later = await streaming();
  const [bytes] = later.figures;
  // Comparing all three with the first one shows that they agree with each other.
  assert.deepEqual(later.figures, [bytes, bytes, bytes]);
  // Shows that streaming does grow within a minute. Without this, the lack of growth after the
  // block would prove nothing.
  assert.ok(bytes > before.figures[0]);

  const status = { blockedNetworkIds: [later.networkId], unblockedNetworkIds: [], applicationCategory: 'streaming' };
  const block = 'applicationCategoryUsage?action=updateNetworksApplicationBlockStatus';
  await owner.send('POST', `${office}/${block}`, { networksApplicationBlockStatus: status });
  await owner.forward(60);
  const blocked = await streaming();
  assert.equal(blocked.isBlocked, true);
  // Not necessarily equal: the figures cover the last 24 hours, so old traffic may drop out while
  // no new traffic comes in.
  assert.ok(blocked.figures[0] <= bytes);
});

test('unusual connections', async () => {
  const owner = await cloud.signIn('owner+unusual@example.com');
  const details = async (name: string) =>
    owner.get(`${office}/clientDetails/${(await named(owner, name)).id}`) as Promise<Row>;
  const conference = await named(owner, 'Video conference');
  // The client has two cables, and only port 3 gives it power.
  assert.deepEqual(
    conference.connectedToPorts.map((port: Row) => [port.portNumber, port.isPoweredByPort]),
    [
      [2, false],
      [3, true],
    ],
  );
  const { connectedToPorts } = await details('Telephone exchange');
  const addresses = connectedToPorts[0].accessedWiredNetworks.map(({ networkName, ipAddress }: Row) => {
    // The third number is enough to tell the subnets apart, and leaves open which host number the
    // client has.
    return [networkName, ipAddress.split('.')[2]];
  });
  // The order matters as well: the first network is the one that gives the client its address.
  assert.deepEqual(addresses, [
    ['Telephones', '28'],
    ['Staff', '20'],
  ]);
  assert.equal((await named(owner, 'Book reader')).ipAddress, undefined);
  // Nobody has measured this client, so health and signal must be missing and not made up from its
  // SNR.
  const { health, signalInDbm } = await details('Photo frame');
  assert.deepEqual([health, signalInDbm], [undefined, undefined]);

  assert.equal((await details('Info kiosk')).wirelessProtocol, '802.11a');
  assert.equal((await details('Stock scales')).wirelessProtocol, '802.11b');
  const { elements } = await owner.get(`${office}/networksSummary`);
  const network = elements.find((each: Row) => each.id === 'things-wifi');
  // Sends the record back with only the 802.11b rates turned off. No time passes, so the next read
  // must already show the effect.
  await owner.send('PUT', `${office}/networksSummary/things-wifi`, { ...network, isLegacy80211bRatesEnabled: false });
  assert.equal(await named(owner, 'Stock scales'), undefined, 'it speaks nothing else');
  // The counterpart: turning off the old rates must not drive away this client.
  assert.ok(await named(owner, 'Stock scanner'));
});

test('the ids of devices and networks in the records of clients exist', async () => {
  const owner = await cloud.signIn('owner+ids@example.com');
  const devices: Row[] = (await owner.get(`${office}/inventory`)).elements;
  const networks: Row[] = (await owner.get(`${office}/wiredNetworks`)).elements;
  const wireless: Row[] = networks.flatMap(({ wirelessNetworks }) => wirelessNetworks);
  for (const client of (await owner.get(`${office}/clientSummary`)).elements) {
    const device = devices.find(({ id }) => id === client.deviceId);
    assert.equal(device?.name, client.deviceName, client.id);
    // An offline client that is watched is listed too, but its network or port may be gone or
    // down. Only its device is checked.
    if (client.health === 'offline') continue;
    if (client.clientType === 'wireless') {
      assert.ok(
        device.radios.some((radio: Row) => radio.id === client.wirelessRadioId),
        client.id,
      );
      assert.ok(
        wireless.some(({ id }) => id === client.wirelessNetworkId),
        client.id,
      );
    } else {
      // Looks at the first port only. An online wired client without a port would make this line
      // throw and so fail the test.
      const [{ portNumber, accessedWiredNetworks }] = client.connectedToPorts;
      // Whoever is online by cable must have a link on that port in the inventory too.
      assert.ok(device.ethernetPorts.find((port: Row) => port.portNumber === portNumber).isLinkUp, client.id);
      assert.ok(
        networks.some(({ id }) => id === accessedWiredNetworks[0].networkId),
        client.id,
      );
    }
  }
});
