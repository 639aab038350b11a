/*
 * Exercises the simulated cloud from outside: each test signs in under an address of its own and
 * then reads and changes the networks of a site through requests. Most tests write one resource
 * and read the effect in another, so they check the links between records and not just an echo of
 * what was sent. One cloud object serves them all. They rely on the names and ids of the sites'
 * starting data, such as 'Lobby' or 'staff-wifi', and break when those are renamed.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { type Answer, type SignedIn, TestCloud } from '../test-client.ts';

type Row = Answer['body'];

const cloud = new TestCloud();
const office = 'sites/office';

/** The element with that name. The member for the name depends on the resource. */
async function named(who: SignedIn, resource: string, name: string) {
  // The list is read afresh on each call, so a record that was fetched earlier stays a snapshot
  // from before a write.
  const { elements } = await who.get(`${office}/${resource}`);
  // A member that the resource lacks is undefined here and can't equal the name. Without a match
  // the result is undefined, which tests use to show that a client is gone.
  return elements.find((each: Row) => [each.name, each.networkName, each.wiredNetworkName].includes(name));
}

test('a wireless network belongs to a wired network, and still exists after that was deleted', async () => {
  const owner = await cloud.signIn('owner+wireless@example.com');
  const template = await owner.get(`${office}/defaultNetworkSummary`);
  // The template must come without an id, since it is spread into the body of a new network below.
  assert.equal(template.id, undefined);
  const body = { ...template, networkName: 'Rooftop', preSharedKey: 'twelve monkeys', wiredNetworkId: 'media' };
  assert.equal((await owner.send('POST', `${office}/networksSummary`, body)).status, 200);

  const created = await named(owner, 'networksSummary', 'Rooftop');
  const carrier = await named(owner, 'wiredNetworks', 'Printers and screens');
  // New wireless networks are appended, so this one is the last that its wired network carries.
  assert.deepEqual(carrier.wirelessNetworks.at(-1), created);
  const carried = (await named(owner, 'inventory', 'Lobby')).wirelessNetworks.at(-1);
  // No access point is silent for a new network, so the device in the lobby broadcasts it from the
  // start.
  assert.deepEqual([carried.networkId, carried.isBoundToAP], [created.id, true]);

  const write = (record: { id: string }) => owner.send('PUT', `${office}/wiredNetworks/${record.id}`, record);
  // Switching a wired network off switches off the wireless networks that it carries.
  await write({ ...carrier, isEnabled: false });
  assert.equal((await named(owner, 'networksSummary', 'Rooftop')).isEnabled, false);
  // In the other direction, enabling the wireless network has to switch its disabled carrier on
  // again.
  await owner.send('PUT', `${office}/networksSummary/${created.id}`, { ...created, isEnabled: true });
  assert.equal((await named(owner, 'wiredNetworks', 'Printers and screens')).isEnabled, true);

  // Leaving the member out is not the same as leaving it unchanged: the change resets it first,
  // and the network falls back to the management network.
  const { wiredNetworkId: _, ...withoutCarrier } = created;
  const { body: unbound } = await owner.send('PUT', `${office}/networksSummary/${created.id}`, withoutCarrier);
  assert.equal(unbound.wiredNetworkId, 'management');
  // Back into 'media', or the deletion below would have no wireless network to move.
  await owner.send('PUT', `${office}/networksSummary/${created.id}`, created);

  const printers = async () => (await named(owner, 'clientSummary', 'Plotter')) !== undefined;
  assert.equal(await printers(), true);
  await owner.send('DELETE', `${office}/wiredNetworks/media`);
  assert.equal(await printers(), false);
  // The move must change the carrier only, so the password is compared as well.
  const moved = await named(owner, 'networksSummary', 'Rooftop');
  assert.deepEqual([moved.wiredNetworkId, moved.preSharedKey], ['management', 'twelve monkeys']);
});

test('on a site without wired networks, a wireless network is in the VLAN that it was given', async () => {
  const several = await cloud.signIn('several+vlan@example.com');
  // Finds the carrier through the list of wireless networks in each wired one. It is asked again
  // after each write, because the network may have moved to another carrier.
  const carrier = async () => {
    const { elements } = await several.get('sites/cafe/wiredNetworks');
    return elements.find(({ wirelessNetworks }: Row) => wirelessNetworks.some(({ id }: Row) => id === 'staff-wifi'));
  };
  const [staff] = (await carrier()).wirelessNetworks;
  // VLAN 77 is sent in both rounds, and only the flag differs: with it the network lands in 77,
  // without it in 1. The second round starts from 77, so it also shows the way back.
  for (const [useVlan, vlanId] of [
    [true, 77],
    [false, 1],
  ]) {
    const body = { ...staff, wiredNetworkId: null, useVlan, vlanId: 77 };
    assert.equal((await several.send('PUT', 'sites/cafe/networksSummary/staff-wifi', body)).status, 200);
    assert.equal((await carrier()).vlanId, vlanId);
  }
});

test('invalid changes of wired networks are refused, and change nothing', async () => {
  const owner = await cloud.signIn('owner+rules@example.com');
  const payments = await named(owner, 'wiredNetworks', 'Payments');
  // Each request breaks one rule: the management network stays, a site has one voice network, a
  // VLAN belongs to one network (30 is taken, and the twin repeats that of its model), a VLAN is a
  // number, and port mappings are a list. The last one also carries a valid change of isEnabled,
  // which must not be applied before the mappings are refused.
  const refused: [string, string, unknown?][] = [
    ['DELETE', 'wiredNetworks/management'],
    ['PUT', 'wiredNetworks/payments', { ...payments, isVoiceNetwork: true }],
    ['PUT', 'wiredNetworks/payments', { ...payments, vlanId: 30 }],
    ['POST', 'wiredNetworks', { ...payments, wiredNetworkName: 'Twin' }],
    ['PUT', 'wiredNetworks/payments', { ...payments, vlanId: 'twenty' }],
    ['PUT', 'wiredNetworks/payments', { ...payments, isEnabled: false, devicePortMappings: 'none' }],
  ];
  for (const [method, path, body] of refused) {
    assert.equal((await owner.send(method, `${office}/${path}`, body)).status, 400, `${method} ${path}`);
  }
  // Comparing the whole record with the one read at the start reveals a change that was made
  // halfway.
  assert.deepEqual(await named(owner, 'wiredNetworks', 'Payments'), payments);
});

test('ports and networks show the same assignments', async () => {
  const owner = await cloud.signIn('owner+ports@example.com');
  const printer = await named(owner, 'clientSummary', 'Reception printer');
  const [{ portNumber }] = printer.connectedToPorts;
  const staff = await named(owner, 'wiredNetworks', 'Staff');
  // Only the Staff network is written. The network that had the port before is not mentioned in
  // the request, yet must give it up.
  const mapping = { deviceId: printer.deviceId, portMappings: [{ portNumber, mapping: 'untagged' }] };
  await owner.send('PUT', `${office}/wiredNetworks/staff`, { ...staff, devicePortMappings: [mapping] });

  const moved = await named(owner, 'clientSummary', 'Reception printer');
  const [network] = moved.connectedToPorts[0].accessedWiredNetworks;
  assert.equal(network.networkName, 'Staff');
  // The pattern accepts 192.168.20.x to 192.168.23.x, so the printer has to get a new address
  // along with its new network.
  assert.match(moved.ipAddress, /^192\.168\.2[0-3]\./);
  const former = await named(owner, 'wiredNetworks', 'Printers and screens');
  const ports = former.devicePortMappings.find((each: Row) => each.deviceId === printer.deviceId).portMappings;
  assert.equal(ports.find((each: Row) => each.portNumber === portNumber).mapping, 'absent');
});

test('a network has no clients outside its schedule', async () => {
  const owner = await cloud.signIn('owner+hours@example.com');
  const { currentTimeStr } = await owner.get(`${office}/timezone`);
  // The site's time has no zone, so the added Z makes both parsing and formatting use UTC and
  // keeps the clock time as it is. At 09:10, 60 minutes give '10:10'; at 23:30 they give '00:30'.
  // The base is the time read above and doesn't move when the clock is forwarded.
  const inMinutes = (minutes: number) =>
    new Date(Date.parse(`${currentTimeStr}Z`) + minutes * 60_000).toISOString().slice(11, 16);
  const guest = await named(owner, 'networksSummary', 'Riverside Guest');
  assert.ok(guest.wirelessClientsCount > 0);

  // The range starts after it ends, so it runs through midnight. Read at 09:00, it opens at 10:00
  // and closes at 09:30, which leaves the network open now and closed for just half an hour. All
  // weekdays are active, so the day of the run doesn't matter.
  const schedule = {
    enabled: true,
    activeDays: Object.keys(guest.weekSchedule.schedulePerWeekdayMap),
    activeTimeRange: { enabled: true, startTime: inMinutes(60), endTime: inMinutes(30) },
  };
  await owner.send('PUT', `${office}/networksSummary/${guest.id}`, { ...guest, schedule, activeSchedule: 'simple' });
  assert.ok((await named(owner, 'networksSummary', 'Riverside Guest')).wirelessClientsCount > 0);

  // One minute past the end of the range, and 29 minutes before it starts again.
  await owner.forward(31 * 60);
  const closed = await named(owner, 'networksSummary', 'Riverside Guest');
  assert.equal(closed.wirelessClientsCount, 0);
  assert.equal(closed.schedule.state.active, false);
  assert.equal(closed.schedule.state.nextStateChangeTime, inMinutes(60));

  // Now 61 minutes after the start of the test, one minute into the next opening.
  await owner.forward(30 * 60);
  assert.ok((await named(owner, 'networksSummary', 'Riverside Guest')).wirelessClientsCount > 0);
});

test('a reserved address is the one that a client has', async () => {
  const owner = await cloud.signIn('owner+leases@example.com');
  const { macAddress, id } = await named(owner, 'clientSummary', 'File server');
  const staff = await named(owner, 'wiredNetworks', 'Staff');
  // Sent in lower case, while the answers below must show the address as the client's own record
  // spells it.
  const reservation = { macAddress: macAddress.toLowerCase(), ipAddress: '172.30.1.9' };
  const dhcpScope = { network: '172.30.1.0', netmask: '255.255.255.0', ipReservations: [reservation] };
  const { body } = await owner.send('PUT', `${office}/wiredNetworks/staff`, { ...staff, dhcpScope });

  // The reservation was sent with two members. The client's type, id and name are added from the
  // client with that MAC address.
  const holder = { macAddress, ipAddress: '172.30.1.9', clientType: 'wired', clientId: id, clientName: 'File server' };
  assert.deepEqual(body.dhcpScope.ipReservations, [holder]);
  const { elements } = await owner.get(`${office}/dhcpLeases/staff`);
  assert.deepEqual(
    elements.find((each: Row) => each.clientId === id),
    holder,
  );
  assert.equal((await named(owner, 'clientSummary', 'File server')).ipAddress, '172.30.1.9');
  const { configuredLocalDhcpSubnets: subnets } = await owner.get(`${office}/reservedIpSubnets`);
  // Only the subnet is listed here, without the reservations of the scope.
  assert.deepEqual(subnets[0], { network: '172.30.1.0', netmask: '255.255.255.0' });
});

test('unknown clients can join a network with an allow list only during a search', async () => {
  const owner = await cloud.signIn('owner+allow@example.com');
  const list = `${office}/extendWirelessNetworkAllowList/things-wifi`;
  const isOnline = async () => (await named(owner, 'clientSummary', 'Visitor counter')) !== undefined;
  const before = await owner.get(list);
  assert.deepEqual([before.isAllowListEnabled, before.allowListState, before.availableClients], [true, 'allowed', []]);
  assert.equal(await isOnline(), false);

  const open = { id: before.id, isExtendAllowListEnabled: true, isAllowListEnabled: true };
  await owner.send('PUT', list, open);
  await owner.forward(5);
  // The app repeats its request during a search, and that must not restart it. Clients are found 8
  // seconds after the opening: 5 + 5 = 10 seconds are enough, but a restart here would leave only
  // 5 and an empty list.
  await owner.send('PUT', list, open);
  await owner.forward(5);
  const { availableClients } = await owner.get(list);
  assert.equal(availableClients.length, 3);
  const stranger = availableClients.find((each: Row) => each.clientName === 'Visitor counter');

  const added = await owner.send('POST', `${list}?action=addToAllowList`, { macAddresses: [stranger.macAddress] });
  // Ten is the limit, so adding this one client fills the list.
  assert.equal(added.body.allowedClients.length, 10);
  assert.equal(added.body.allowListState, 'maxAllowedClientsReached');
  // Even if one of these two is the client just added, the other would be the eleventh.
  const more = { macAddresses: [availableClients[0].macAddress, availableClients[1].macAddress] };
  assert.equal((await owner.send('POST', `${list}?action=addToAllowList`, more)).status, 400);

  // Nobody closes the search; it has to run out by itself. Afterwards the client that was added
  // stays online, and one that wasn't is gone.
  await owner.forward(600);
  assert.equal((await owner.get(list)).isExtendAllowListEnabled, false);
  assert.equal(await isOnline(), true);
  assert.equal(await named(owner, 'clientSummary', 'Canteen assistant'), undefined);
});

test('a service is shared with other wired and wireless networks', async () => {
  const owner = await cloud.signIn('owner+services@example.com');
  const { macAddress } = await named(owner, 'clientSummary', 'Lobby screen');
  const sharedWith = async (resource: string, name: string) => {
    const { sharedSoravelServices } = await named(owner, resource, name);
    const copies = sharedSoravelServices.filter((each: Row) => each.macAddress === macAddress);
    // Services that aren't shared are listed too, with the flag off, so the flag has to be
    // filtered.
    return copies.filter((each: Row) => each.isShared).map((each: Row) => each.serviceType);
  };
  const updateList = [{ serviceType: 'googlecast', macAddress, isShared: true }];
  await owner.send('POST', `${office}/wiredNetworks/staff?action=updateSharedService`, { updateList });
  assert.deepEqual(await sharedWith('wiredNetworks', 'Staff'), ['googlecast']);
  // Nothing was sent for this wireless network. It shows what is shared with the wired network
  // that carries it.
  assert.deepEqual(await sharedWith('networksSummary', 'Riverside Staff'), ['googlecast']);
  assert.deepEqual(await sharedWith('wiredNetworks', 'Telephones'), []);
});

test('settings are read as they were written', async () => {
  const owner = await cloud.signIn('owner+settings@example.com');
  const server = { serverHost: 'radius.example', sharedSecret: 's3cret', timeout: 9, retryCount: 2, authPort: 1645 };
  const radiusServerPrimary = { ...server, accountingPort: 1646 };
  const radius = { isRadiusAccountingEnabled: true, radiusServerPrimary, radiusServerSecondary: null };
  // Read before any write, to have the other pages' settings for the comparison at the end.
  const { guestPortalType: _, ...portal } = await owner.get(`${office}/guestPortalSettings`);
  const written: [string, Record<string, unknown>][] = [
    ['dnsServer', { dnsServerAssignationMode: 'custom', customDnsServers: ['9.9.9.9'] }],
    ['portAccessControlSettings', { ...radius, isSecondaryRadiusServerEnabled: false }],
    ['sharedServicesConfiguration', { isSharedServicesEnabled: false }],
    ['applicationCategoryUsageConfiguration', { isApplicationCategorizationEnabled: false }],
    [
      'guestPortalSettings',
      {
        guestPortalType: 'external',
        externalPageSettings: {
          ...portal.externalPageSettings,
          ...radius,
          provider: 'custom',
          serverHost: 'a.example',
        },
      },
    ],
  ];
  for (const [path, body] of written) {
    assert.equal((await owner.send('PUT', `${office}/${path}`, body)).status, 200, path);
    // Answers may have more members than were written, so only the written ones are compared.
    assert.partialDeepStrictEqual(await owner.get(`${office}/${path}`), body);
  }
  const { internalAckPageSettings } = await owner.get(`${office}/guestPortalSettings`);
  // Only the external page was sent, and the settings of the internal page must survive that.
  assert.deepEqual(internalAckPageSettings, portal.internalAckPageSettings);
});
