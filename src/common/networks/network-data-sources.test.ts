/*
 * Runs the data sources of networks, ports and the guest portal against a simulated HTTP backend.
 * The simple cases check the path, the body and the model made from the answer. The others check
 * what happens when several phones change one record: an update first reads the latest record,
 * merges the user's own changes into it and then writes the result. For wireless networks that
 * read returns wired networks, because the wireless ones are nested in them.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';
import { AllowList } from './allow-list';
import { GuestPortalSettings } from '@common/guest-portal/guest-portal-settings';
import { SharedServiceGroup } from './shared-service-group';
import { TrunkPort } from '@common/ports/trunk-port';
import { AllowListDataSource } from './allow-list-data-source';
import { DefaultWirelessNetworkDataSource } from './default-wireless-network-data-source';
import { DhcpLeasesDataSource } from './dhcp-leases-data-source';
import { exchange, openSiteForTests } from '@common/session/exchange-for-tests';
import { ExtendWiredPortAllowListDataSource } from './extend-wired-port-allow-list-data-source';
import { GuestPortalDataSource } from '@common/guest-portal/guest-portal-data-source';
import { NetworkDataSource } from './network-data-source';
import { WiredNetwork } from './wired-network';
import { WiredNetworkDataSource } from './wired-network-data-source';
import { WirelessNetwork } from './wireless-network';
import { PortAccessControlSettings } from '@common/ports/port-access-control-settings';
import { PortAccessControlSettingsDataSource } from '@common/ports/port-access-control-settings-data-source';
import { PoeSchedule } from '@common/ports/poe-schedule';
import { PoeScheduleDataSource } from '@common/ports/poe-schedule-data-source';
import { type RecordClass } from '@common/session/resource-reader';
import { type RestDataSource } from '@common/session/rest-data-source';
import { cloneOf } from '@common/vocabulary/clone-of';

/**
 * One row of the conflict table. `before` is the record as the user read it, `byOther` the fields
 * that another phone has changed since, `own` the fields that the user changes, and `written` the
 * part of the PUT body that matters. The middle three hold top-level fields only, so a nested
 * object such as `schedule` has to be given whole.
 */
type Conflict = [
  name: string,
  record: [source: Type<Pick<RestDataSource<unknown>, 'update'>>, model: RecordClass<object>],
  before: object,
  byOther: object,
  own: object,
  written: object,
];

const reserve = (last: number) => ({ macAddress: `02:00:00:00:00:${last}`, ipAddress: `10.0.0.${last}` });

describe('data sources of networks', () => {
  // Opens the site `s`, which appears in the paths expected below.
  beforeEach(openSiteForTests);

  it('adds clients to the allow list of a network and takes them off that of a port', () => {
    // The slash in the id has to be escaped as %2F, or it would split the path into one more
    // segment.
    const wireless = TestBed.inject(AllowListDataSource);
    const added = exchange(wireless.addToAllowList('x/1', ['A', 'B']), { id: 'x/1' });
    expect(added.sent).toEqual([
      'POST',
      'sites/s/extendWirelessNetworkAllowList/x%2F1?action=addToAllowList',
      { macAddresses: ['A', 'B'] },
    ]);
    expect(added.answer?.id).toBe('x/1');

    const wired = TestBed.inject(ExtendWiredPortAllowListDataSource);
    // A trunk is identified by `trunkNumber`, any other port by `portNumber`. The parameter
    // follows the action in the query.
    const params = ExtendWiredPortAllowListDataSource.getParams(new TrunkPort({ trunkNumber: 2 }, 'Trunk 2'));
    expect(exchange(wired.removeFromAllowList('y', ['A'], { params }), { id: 'y' }).sent).toEqual([
      'POST',
      'sites/s/extendWiredPortAllowList/y?action=removeFromAllowList&trunkNumber=2',
      { macAddresses: ['A'] },
    ]);

    // The list is sent as enabled and answered as disabled. The caller gets the answer, not what
    // was sent.
    const list = new AllowList({ id: 'y', isAllowListEnabled: true });
    const updated = exchange(wired.update(list, { params }), { id: 'y', isAllowListEnabled: false });
    expect(updated.sent).toEqual(['PUT', 'sites/s/extendWiredPortAllowList/y?trunkNumber=2', list.prepareData()]);
    expect(updated.answer?.isAllowListEnabled).toBe(false);
  });

  // 'aa' and 'AA' are the same client, written in capitals. A service without `isShared` is sent
  // as false, so the list states a value for every service.
  it('shares every service of the clients given', () => {
    const groups = SharedServiceGroup.getGroupedSharedServiceList([
      { serviceType: 'airplay', macAddress: 'aa' },
      { serviceType: 'airprint', macAddress: 'AA' },
      { serviceType: 'sonos', macAddress: 'BB', isShared: true },
    ]);
    const call = TestBed.inject(WiredNetworkDataSource).updateSharedServiceList('w1', groups);
    const { sent, answer } = exchange(call, {});
    const updateList = [
      { serviceType: 'airplay', macAddress: 'AA', isShared: false },
      { serviceType: 'airprint', macAddress: 'AA', isShared: false },
      { serviceType: 'sonos', macAddress: 'BB', isShared: true },
    ];
    expect(sent).toEqual(['POST', 'sites/s/wiredNetworks/w1?action=updateSharedService', { updateList }]);
    // The reply has no content to build a model from, so the caller gets back the same groups that
    // it passed in.
    expect(answer).toBe(groups);
  });

  it('reads the management network only while it is unknown', () => {
    const networks = TestBed.inject(WiredNetworkDataSource);
    const elements = [
      { id: 'a', vlanId: 1, isManagement: false },
      { id: 'b', vlanId: 2, isManagement: true },
    ];
    // The first call has to read the list and picks the network marked as management, not the
    // first one.
    expect(exchange(networks.getManagementNetwork(), { elements }).answer?.id).toBe('b');
    const ids: (string | null | undefined)[] = [];
    // Emits during `subscribe`, from what is already known. `verify` would fail if a request were
    // still open.
    networks.getManagementNetwork().subscribe(({ id }) => ids.push(id));
    TestBed.inject(HttpTestingController).verify();
    expect(ids).toEqual(['b']);
  });

  it('shows a new name of a wireless network wherever networks are read, also while the cloud has the old one', () => {
    const networks = TestBed.inject(NetworkDataSource);
    const wiredNetworks = TestBed.inject(WiredNetworkDataSource);
    const http = TestBed.inject(HttpTestingController);
    const elements = [{ id: 'w', networkName: 'Old' }];
    const summary = exchange(networks.getOnce(), { elements }).answer!;
    // The edit is made on a clone, so the network that was read keeps its old name.
    const network = summary.getNetworkList()[0].clone();
    network.ssid = 'New';
    networks.update(network).subscribe();
    // The update reads the wired networks before it writes. This reply still has the old name.
    http.expectOne({ method: 'GET' }).flush({ elements: [{ id: 'wired', wirelessNetworks: elements }] });
    http.expectOne({ method: 'PUT' }).flush({ id: 'w', networkName: 'New' });
    // This answer is out of date: it says 'Old' after the write has succeeded. The new name must
    // be laid over it, here and in the wired networks below.
    const late = exchange(networks.getOnce(), { elements }).answer!;
    expect(late.getNetworkList()[0].ssid).toBe('New');
    const carriers = exchange(wiredNetworks.getOnce(), { elements: [{ id: 'wired', wirelessNetworks: elements }] });
    expect(carriers.answer?.findWirelessNetwork('w')?.ssid).toBe('New');
  });

  // Fields that only one side changed are merged one by one: with a download limit of 20 and an
  // upload limit of 5, one phone sets 10, the other 2, and both are written. Fields that belong
  // together count as one value, and the user's own change wins: a new range of addresses removes
  // VLAN 77, which the other phone had just set. Some results are then adjusted: a password from
  // one phone and Enhanced Open from the other give WPA3.
  it.each<Conflict>([
    [
      'a new secret of a RADIUS server',
      [PortAccessControlSettingsDataSource, PortAccessControlSettings],
      { radiusServerPrimary: { serverHost: '10.0.0.9', sharedSecret: 'old' }, radiusServerSecondary: null },
      { radiusServerPrimary: { serverHost: '10.0.0.9', sharedSecret: 'new' } },
      { radiusServerPrimary: { serverHost: '10.0.0.9', sharedSecret: 'old', retryCount: 5 } },
      { radiusServerPrimary: { serverHost: '10.0.0.9', sharedSecret: 'new', retryCount: 5 } },
    ],
    [
      'a new secret of the other RADIUS server',
      [NetworkDataSource, WirelessNetwork],
      { authentication: '802.1x', radiusServerSecondary: { serverHost: '10.0.0.8', sharedSecret: 'old' } },
      { radiusServerSecondary: { serverHost: '10.0.0.8', sharedSecret: 'new' } },
      { radiusServerPrimary: { serverHost: '10.0.0.7', sharedSecret: 'mine' } },
      { radiusServerPrimary: { sharedSecret: 'mine' }, radiusServerSecondary: { sharedSecret: 'new' } },
    ],
    [
      'a ban on the Internet',
      [WiredNetworkDataSource, WiredNetwork],
      { isAccessRestricted: true, isInternetAllowed: true, isIntraSubnetTrafficAllowed: true },
      { isInternetAllowed: false },
      { isSpecificDestinationsAllowed: true, allowedDestinations: ['10.0.0.7'] },
      { isInternetAllowed: false, isSpecificDestinationsAllowed: true, allowedDestinations: ['10.0.0.7'] },
    ],
    [
      'a reserved address that fits the new subnet',
      [WiredNetworkDataSource, WiredNetwork],
      { useDhcpScope: true, dhcpScope: { network: '10.0.0.0', netmask: '255.255.255.0', ipReservations: [] } },
      { dhcpScope: { network: '10.0.0.0', netmask: '255.255.255.0', ipReservations: [reserve(5), reserve(200)] } },
      { dhcpScope: { network: '10.0.0.0', netmask: '255.255.255.128', ipReservations: [] } },
      { dhcpScope: { netmask: '255.255.255.128', ipReservations: [reserve(5)] } },
    ],
    [
      'the hours of another day',
      [PoeScheduleDataSource, PoeSchedule],
      { activeSchedule: 'week', weekSchedule: { enabled: true, schedulePerWeekdayMap: {} } },
      { weekSchedule: { enabled: true, schedulePerWeekdayMap: { monday: { enabled: true } } } },
      { weekSchedule: { enabled: true, schedulePerWeekdayMap: { friday: { enabled: true } } } },
      { weekSchedule: { schedulePerWeekdayMap: { monday: { enabled: true }, friday: { enabled: true } } } },
    ],
    [
      'the first password of an open network',
      [NetworkDataSource, WirelessNetwork],
      { authentication: 'none', security: 'open' },
      { authentication: 'psk', security: 'wpa2', preSharedKey: 'quiet-orchard-7' },
      { authentication: 'none', security: 'owe' },
      { authentication: 'psk', security: 'wpa3', preSharedKey: 'quiet-orchard-7' },
    ],
    [
      'no open network beside a new password',
      [NetworkDataSource, WirelessNetwork],
      { authentication: 'psk', security: 'wpa2', preSharedKey: 'copper-kettle-19' },
      { authentication: 'none', security: 'open' },
      { preSharedKey: 'quiet-orchard-7' },
      { authentication: 'psk', security: 'wpa2', preSharedKey: 'quiet-orchard-7' },
    ],
    [
      'no VLAN beside a new range of addresses',
      [NetworkDataSource, WirelessNetwork],
      { ipAddressingMode: 'network', useVlan: false },
      { useVlan: true, vlanId: 77 },
      { ipAddressingMode: 'internal', dhcpScope: { network: '172.16.0.0', netmask: '255.255.255.0' } },
      { ipAddressingMode: 'internal', useVlan: false },
    ],
    [
      'the days of a schedule',
      [NetworkDataSource, WirelessNetwork],
      { type: 'guest', activeSchedule: 'simple', schedule: { enabled: true, activeDays: ['monday'] } },
      { schedule: { enabled: true, activeDays: ['friday'] } },
      { schedule: { enabled: true, activeDays: ['monday'], activeTimeRange: { enabled: true, startTime: '07:00' } } },
      { schedule: { enabled: true, activeDays: ['friday'], activeTimeRange: { startTime: '07:00' } } },
    ],
    [
      'a limit for downloads',
      [NetworkDataSource, WirelessNetwork],
      { isBandwidthLimitEnabled: true, perClientBandwidthLimitInMbps: 20, perClientUploadBandwidthLimitInMbps: 5 },
      { perClientBandwidthLimitInMbps: 10 },
      { perClientUploadBandwidthLimitInMbps: 2 },
      { perClientBandwidthLimitInMbps: 10, perClientUploadBandwidthLimitInMbps: 2 },
    ],
    [
      'the end of a search for clients',
      [NetworkDataSource, WirelessNetwork],
      {
        type: 'employee',
        authentication: 'psk',
        allowList: { allowListState: 'allowed', isExtendAllowListEnabled: true },
      },
      { allowList: { allowListState: 'allowed', isExtendAllowListEnabled: false } },
      { allowList: { allowListState: 'allowed', isExtendAllowListEnabled: true, isAllowListEnabled: true } },
      { allowList: { isExtendAllowListEnabled: false, isAllowListEnabled: true } },
    ],
  ])('keeps %s that another phone has set meanwhile', (_, [source, Model], before, byOther, own, written) => {
    const http = TestBed.inject(HttpTestingController);
    const record = { id: 'n', ...before };
    // Starts from the record as it was read and puts the fields of the changed version over it, as
    // a page does with a clone. The casts are needed because the rows hold records of different
    // types.
    const edited = Object.assign(cloneOf(new Model(record as never)), new Model({ ...record, ...own } as never));
    TestBed.inject(source).update(edited).subscribe();
    // The spread is shallow: a `schedule` from the other phone replaces the old one completely,
    // including its time range.
    const latest = { ...record, ...byOther };
    // A wireless network is found only inside the wired network that carries it.
    const network = Model === WirelessNetwork ? { id: 'carrier', wirelessNetworks: [latest] } : latest;
    // One reply serves both kinds of source: those that read a single record find its fields at
    // the top, those that read a list use `elements`.
    http.expectOne({ method: 'GET' }).flush({ ...latest, elements: [network] });
    // Compares only the fields named in the row; the body may hold more.
    expect(http.expectOne({ method: 'PUT' }).request.body).toMatchObject(written);
  });

  it('notices after a lost answer that a change is written, also if it was made to fit those of another phone', () => {
    const http = TestBed.inject(HttpTestingController);
    const open = { id: 'n', authentication: 'none', security: 'open' };
    const edited = cloneOf(new WirelessNetwork(open as never));
    // On an open network this flag stands for Enhanced Open.
    edited.isWpa3Enabled = true;
    let isWritten = false;
    TestBed.inject(NetworkDataSource)
      .update(edited)
      .subscribe(() => (isWritten = true));
    // `expectOne` also checks that exactly one read is waiting at that moment.
    const answerWith = (latest: object) =>
      http.expectOne({ method: 'GET' }).flush({ elements: [{ id: 'carrier', wirelessNetworks: [latest] }] });
    // Meanwhile another phone has set a password, so the write is adapted and differs from what
    // the user chose.
    answerWith({ ...open, authentication: 'psk', security: 'wpa2', preSharedKey: 'quiet-orchard-7' });
    const write = http.expectOne({ method: 'PUT' });
    // A 504 leaves open whether the cloud has stored the change, so the data source has to read
    // the record again.
    write.flush(null, { status: 504, statusText: 'no' });
    // The record now equals the adapted body. Compared with the user's original choice it would
    // look unwritten, and the update would not complete.
    answerWith({ ...open, ...write.request.body });
    expect(isWritten).toBe(true);
  });

  // There is one such record for each site, so the path has no id. The answer replaces the type
  // that was sent: 'facebook' goes out and 'external' comes back.
  it('writes the one record of the guest portal', () => {
    const settings = new GuestPortalSettings({ guestPortalType: 'facebook' });
    const { sent, answer } = exchange(TestBed.inject(GuestPortalDataSource).update(settings), {
      guestPortalType: 'external',
    });
    expect(sent).toEqual(['PUT', 'sites/s/guestPortalSettings', settings.prepareData()]);
    expect(answer?.guestPortalType?.getId()).toBe('external');
  });

  it('reads the leases of a network, and the template of a new one', () => {
    // The space in the id is escaped, and a reply without leases gives an empty list instead of
    // undefined.
    const leases = exchange(TestBed.inject(DhcpLeasesDataSource).getOnceByWiredNetworkId('w 1'), {});
    expect(leases.sent[1]).toMatch(/\/dhcpLeases\/w%201$/);
    expect(leases.answer?.dhcpLeases).toEqual([]);
    const template = exchange(TestBed.inject(DefaultWirelessNetworkDataSource).getOnce(), { networkName: '' });
    // The template itself counts as new, but its clone does not, so `isNew` does not survive
    // cloning.
    expect(template.answer?.isNew).toBe(true);
    expect(template.answer?.clone().isNew).toBe(false);
  });
});
