/*
 * Checks how raw client records become models: the details of one client, an item of the client
 * lists, and the container that filters and sorts those items. The tests share one minimal record
 * and spread their own members over it, so each shows just the input that matters to it. Most
 * expectations compare whole arrays, which fixes the order as well as the values.
 */
import { describe, expect, it } from 'vitest';
import { ClientContainer } from './client-container';
import { ClientDetails, type ClientDetailsData } from './client-details';
import { ClientListItem } from './client-list-item';

/**
 * The null name makes a client take its formatted MAC address as its name, unless a test gives
 * another.
 */
const record = { id: 'c', macAddress: '06:5e:c1:00:00:05', name: null } as const;

/** As the cloud describes a telephone at a port that reaches two networks. */
const telephone: ClientDetailsData = {
  ...record,
  clientType: 'wired',
  health: 'good',
  isVoiceDevice: true,
  wiredClientType: 'infrastructure',
  stateDurationInSeconds: 600,
  connectedToPorts: [
    {
      portNumber: 7,
      isPoweredByPort: true,
      portSpeed: 'mbps1000',
      duplex: 'full',
      downstreamDataTransferredInBytes: 30,
      upstreamDataTransferredInBytes: 10,
      applicationCategoryUsage: [
        { applicationCategory: 'web', downstreamDataTransferredInBytes: 10, upstreamDataTransferredInBytes: 0 },
        { applicationCategory: 'wired', downstreamDataTransferredInBytes: 20, upstreamDataTransferredInBytes: 10 },
      ],
      deviceId: 'd',
      deviceName: 'Ground floor',
      accessedWiredNetworks: [
        { networkId: 'voice', networkName: 'Telephones', ipAddress: '10.0.0.5', canReserveIpAddress: true },
        { networkId: 'office', networkName: 'Office', ipAddress: '10.1.0.5' },
      ],
    },
  ],
};

describe('ClientDetails', () => {
  // One port with two networks gives two connections. Both repeat the port number and the 600
  // seconds of the client, and a network that says nothing about reserving its address counts as
  // false.
  it('has a connection for each network of each port', () => {
    const client = new ClientDetails(telephone);
    expect(
      client.clientConnections.map((connection) => [
        connection.portNumber,
        connection.networkName,
        connection.networkIpAddress,
        connection.canReserveIpAddress,
        connection.duration?.getDurationInSecond(),
      ]),
    ).toEqual([
      [7, 'Telephones', '10.0.0.5', true, 600],
      [7, 'Office', '10.1.0.5', false, 600],
    ]);
    // The client shows a single address, that of the first network, but joins the names of both.
    expect([client.ipAddress, client.networkName]).toEqual(['10.0.0.5', 'Telephones, Office']);
    expect([client.managementIpNetworkId, client.canReserveIpAddress]).toEqual(['voice', true]);
    // The record's name is null, so the address stands in, written in capitals.
    expect(client.name).toBe('06:5E:C1:00:00:05');
    // The voice flag outweighs the wired type `infrastructure`, whose icon would be
    // `kob-device-switch`.
    expect(client.getClientTypeIcon()).toBe('kob-phone');
    // Both directions are added up: wired has 20 + 10 = 30 and web 10 + 0 = 10 of 40 bytes, hence
    // 75 and 25 percent. The larger share comes first although web is first in the record.
    expect(client.applicationUsageSortedList.map((usage) => [usage.getId(), usage.getUsagePercent()])).toEqual([
      ['wired', 75],
      ['web', 25],
    ]);
    // A port that names no networks must still give one connection, or the client would seem to be
    // connected nowhere.
    expect(new ClientDetails({ ...telephone, connectedToPorts: [{ portNumber: 1 }] }).clientConnections).toHaveLength(
      1,
    );
    // Null instead of a list of ports has to be read as no ports, without an error.
    expect(new ClientDetails({ ...telephone, connectedToPorts: null }).isPoweredByPort).toBe(false);
  });

  it.each<[ClientDetailsData['wirelessSecurity'], ClientDetailsData['authenticationType'], string | undefined]>([
    ['open', 'captive-portal', 'open'],
    ['wpa2', '802.1x', 'wpa2-8021x'],
    ['wpa3', 'psk', 'wpa3-psk'],
    ['owe', 'none', 'owe'],
    ['wpa3', undefined, undefined],
  ])('names the security of %s with %s', (wirelessSecurity, authenticationType, label) => {
    // A record without ports still has one connection, which carries the wireless security.
    const [connection] = new ClientDetails({ ...record, wirelessSecurity, authenticationType }).clientConnections;
    // For the last row `label &&` yields undefined, so the test expects no key at all rather than
    // one that ends in "undefined".
    expect(connection.wirelessSecurityLabelKey).toBe(label && `client-overview.wireless-security.${label}`);
  });

  // The two major alerts have an unheard-of type and no type, and neither may count. That leaves
  // two minor ones, where the time 100 comes before 200, and the tie makes the second answer true.
  it('puts the oldest of the most severe alerts first', () => {
    const alert = { type: 'watchlistEntityDown', severity: 'minor' } as const;
    const client = new ClientDetails({
      ...record,
      activeAlerts: [
        { ...alert, id: 'new', raisedTime: 200 },
        { ...alert, id: 'old', raisedTime: 100 },
        { ...alert, id: 'odd', type: 'unheardOf' as never, severity: 'major' },
        { ...alert, id: 'without type', type: undefined, severity: 'major' },
      ],
    });
    expect([client.getMostSevereAlert()?.id, client.hasMultipleMostSevereAlert()]).toEqual(['old', true]);
  });
});

describe('ClientListItem', () => {
  it('names the port that powers the client', () => {
    const client = new ClientListItem({
      ...record,
      clientType: 'wired',
      connectedToPorts: [{ portNumber: 1 }, { portNumber: 2, isPoweredByPort: true, trunkNumber: 4 }],
    });
    // Port 1 is first in the list, but port 2 supplies the power, so its number and its trunk are
    // the ones shown.
    expect([client.isPoweredByPort, client.portNumber, client.trunkNumber]).toEqual([true, 2, 4]);
  });

  // The same client is built twice, and only the flag for the default wired network differs. With
  // false it is on `media` and shows both names; with true it shows just the wireless name.
  it('is on the wired network that carries its wireless one, unless that is the default one', () => {
    const wireless = { ...record, wirelessNetworkId: 'guests', wiredNetworkId: 'media', wiredNetworkName: 'Media' };
    const isOnMedia = ClientListItem.connectedToNetwork('media');
    const clients = [false, true].map((isDefaultWiredNetwork) => {
      return new ClientListItem({ ...wireless, wirelessNetworkName: 'Guests', isDefaultWiredNetwork });
    });
    expect(clients.map((client) => [isOnMedia(client), client.networkName])).toEqual([
      [true, 'Guests, Media'],
      [false, 'Guests'],
    ]);
  });
});

describe('ClientContainer', () => {
  // The laptop has no health and still counts as online; the sensor is offline but watched.
  it('lists the clients that are online and those that are watched', () => {
    const clients = new ClientContainer({
      elements: [
        { ...record, id: '1', name: 'Printer', health: 'good' },
        { ...record, id: '2', name: 'Sensor', health: 'offline', isWatchlisted: true },
        { ...record, id: '3', name: 'Laptop', isWatchlisted: true },
      ],
    });
    // Sorted by name, since the records have the printer before the laptop.
    expect(clients.getSortedClientList().map(({ name }) => name)).toEqual(['Laptop', 'Printer']);
    expect(clients.getSortedClientsWatchlisted().map(({ name }) => name)).toEqual(['Laptop', 'Sensor']);
    // Two clients are watched already, so a limit of 3 leaves room for one more and a limit of 2
    // is used up.
    expect([clients.canAddWatchlistClient(3), clients.canAddWatchlistClient(2)]).toEqual([true, false]);
  });

  it('can show a client without an address', () => {
    // The cast to `never` gets a record without `macAddress` past the type check.
    const [odd] = new ClientContainer({ elements: [{ id: 'odd', name: 'Odd' } as never] }).getSortedClientList();
    expect(odd.macAddress.getFormattedStr()).toBe('');
  });
});
