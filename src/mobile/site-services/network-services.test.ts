/*
 * Drives the services that edit wired networks, wireless networks and the power schedule against a
 * simulated cloud and a fake clock. `cloud.records` holds the answer for a path, where a number is
 * a failing status, and `cloud.calls` and `cloud.lastBody` show what was sent. A typical case
 * polls a first state, opens a network in an editing service, changes the record to play another
 * user or a slow cloud, saves, and lets fake time pass before it checks. The order of these steps
 * decides which copy of a network is stale.
 */
import { type DestroyRef, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RadioBand } from '@common/devices/radio-band';
import { AllowList } from '@common/networks/allow-list';
import { NetworkType } from '@common/networks/network-type';
import { SecurityLevel } from '@common/networks/security-level';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { type CloudForTests } from '@common/session/cloud-for-tests';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { NetworkTopology } from '@common/sites/network-topology';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { NavController } from '@ionic/angular/nav-controller';
import { type Observable } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { NetworkService } from './network-service';
import { openSiteWithServicesForTests } from './open-site-for-tests';
import { PowerScheduleService } from './power-schedule-service';
import { WiredNetworkService } from './wired-network-service';
import { WirelessNetworkService } from './wireless-network-service';

describe('services that edit a site', () => {
  let cloud: CloudForTests;
  const get = <Service>(service: Type<Service>) => TestBed.inject(service);
  // The async variant also lets promises run between timers, so a chain of requests can finish
  // within these 20 ms of fake time.
  const settle = () => vi.advanceTimersByTimeAsync(20);

  // `data` is spread last, so a case can override the defaults, such as `wiredNetworkId` for a
  // network that belongs to `tills`.
  const wireless = (id: string, data: object = {}) => ({ id, networkName: id, wiredNetworkId: 'main', ...data });
  const printer = (macAddress: string, isShared: boolean) => ({ macAddress, name: 'Printer', isShared });
  // The record is set before polling starts, so the first read already finds it. After the wait,
  // `NetworkService` holds these networks.
  const pollNetworks = async (...elements: object[]) => {
    cloud.records['sites/s/wiredNetworks'] = { elements };
    get(NetworkService).startPolling();
    await settle();
  };

  beforeEach(() => {
    // Comes before the services are created, so that no timer of theirs runs on the real clock.
    vi.useFakeTimers();
    vi.spyOn(console, 'debug').mockReturnValue();
    cloud = openSiteWithServicesForTests();
  });

  afterEach(() => {
    // Polling ends while the fake clock is still installed, so it can't go on into the next case.
    get(NetworkService).stopPolling();
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // The numbers are wired networks and wireless networks in each of them. The last row has one
  // network fewer than the row above, but 7 networks broadcast twice make 14 broadcasts, so it
  // covers the limit on BSS.
  it.each([
    ['none', 0, 0, {}, false, false],
    ['all wired ones', 22, 0, {}, true, false],
    ['8 wireless ones', 1, 8, {}, false, true],
    ['7 that are broadcast twice', 1, 7, { authentication: 'none', security: 'owe' }, false, true],
  ])('know when no more networks can be added: %s', async (_case, wired, perWired, data, noWired, noWireless) => {
    const wirelessNetworks = Array.from({ length: perWired }, (_, n) => wireless(`w${n}`, data));
    await pollNetworks(...Array.from({ length: wired }, (_, n) => ({ id: `n${n}`, wirelessNetworks })));
    // These are getters, so destructuring reads them once, here, after the poll has arrived.
    const { maxNumberOfWiredNetworksReached, maxNumberOfWirelessNetworksReached } = get(NetworkService);
    expect([maxNumberOfWiredNetworksReached, maxNumberOfWirelessNetworksReached]).toEqual([noWired, noWireless]);
  });

  it('keep the changes of a network as long as its overview exists', async () => {
    await pollNetworks({ id: 'main', wirelessNetworks: [wireless('guests')] });
    const service = get(WirelessNetworkService);
    const isOpened = vi.fn();
    const open = async (id: string) => {
      service.initNetwork(id).subscribe(isOpened);
      await settle();
    };
    const navigateBack = vi.spyOn(get(NavController), 'navigateBack').mockResolvedValue(true);
    // An id that the cloud doesn't know must not emit, since the page would then open without a
    // network. The user is sent back to the list instead.
    await open('gone');
    expect(isOpened).not.toHaveBeenCalled();
    expect(navigateBack).toHaveBeenCalledWith('/site/s/network/network-list');

    // A plain object whose flag the test can flip, to end the life of the page without creating a
    // component.
    const page = { destroyed: false };
    await open('guests');
    service.keepNetworkFor(page as DestroyRef);
    expect(service.hasChanges()).toBe(false);
    service.network.ssid = 'Visitors';
    // The page still exists, so opening the same network again keeps `Visitors` instead of
    // starting over from `guests`.
    await open('guests');
    expect([service.network.ssid, service.hasChanges()]).toEqual(['Visitors', true]);
    // The editor works on a clone: the shared list must not show a name that hasn't been saved.
    expect(get(NetworkService).getWirelessNetworkList()[0].ssid).toBe('guests');

    // Once the page is destroyed, the unsaved name is dropped and the next opening starts from the
    // list again.
    page.destroyed = true;
    await open('guests');
    expect(service.network.ssid).toBe('guests');
  });

  it('start with the current record of the cloud, write it, and show changes by others', async () => {
    const wiredNetworks = (vlanId: number) => ({ elements: [{ id: 'main', vlanId, wiredNetworkName: 'Main' }] });
    await pollNetworks(...wiredNetworks(1).elements);
    // The polled list still says VLAN 1. Getting 20 below proves that opening a network reads the
    // cloud and doesn't rely on the list.
    cloud.records['sites/s/wiredNetworks'] = wiredNetworks(20);
    get(WiredNetworkService).initNetwork('main').subscribe();
    await settle();
    expect(get(WiredNetworkService).network.vlanId).toBe(20);

    // Empties the log of calls, so that the comparison below starts with the first request of the
    // save.
    cloud.takeCalls();
    cloud.records['sites/s/wiredNetworks'] = wiredNetworks(30);
    const isSaved = vi.fn();
    get(WiredNetworkService).saveNetwork().subscribe(isSaved);
    await settle();
    // The read must precede the write. The user hasn't touched the VLAN, so the 30 set by somebody
    // else is taken over from that read, and the list shows it afterwards instead of the 20 from
    // the opening. Only the first two calls are compared, as others may follow.
    expect(cloud.calls.slice(0, 2)).toEqual(['GET sites/s/wiredNetworks', 'PUT sites/s/wiredNetworks/main']);
    expect(isSaved).toHaveBeenCalledOnce();
    expect(get(NetworkService).getWiredNetworkList()[0].vlanId).toBe(30);
  });

  // In each row `byOther` is what the other phone writes and `own` is what this user changes. They
  // touch different fields, so neither may be lost. In the first row the body must carry
  // `copper-kettle-19`, although the opened copy still has `quiet-orchard-7` and only WPA3 was
  // switched on here.
  it.each([
    ['a password', 'psk', { preSharedKey: 'copper-kettle-19' }, { isWpa3Enabled: true }],
    ['a VLAN on a site with Wi-Fi only', 'psk', { useVlan: true, vlanId: 77 }, { ssid: 'Team' }],
    [
      'a secret for RADIUS',
      '802.1x',
      { radiusServerPrimary: { serverHost: '10.0.0.9', sharedSecret: 'silent-meadow-3' } },
      { isRadiusAccountingEnabled: true },
    ],
  ])('keep %s that another phone has set since the network was opened', async (_, authentication, byOther, own) => {
    // Applies to all rows, although only the one about the VLAN names this kind of site. It is a
    // getter, hence the third argument.
    vi.spyOn(get(CapabilitiesService), 'networkTopology', 'get').mockReturnValue(NetworkTopology.WIRELESS);
    const staff = wireless('staff', { authentication, security: 'wpa2', preSharedKey: 'quiet-orchard-7' });
    await pollNetworks({ id: 'main', wirelessNetworks: [staff] });
    const service = get(WirelessNetworkService);
    service.initNetwork('staff').subscribe();
    await settle();
    Object.assign(service.network, own);
    // Set after the opening, so the copy in the editor is stale when it is saved.
    const elements = [{ id: 'main', wirelessNetworks: [{ ...staff, ...byOther }] }];
    cloud.records['sites/s/wiredNetworks'] = { elements };
    service.saveNetwork().subscribe();
    await settle();
    expect(cloud.lastBody).toMatchObject(byOther);
  });

  it('wait for a new network until the cloud shows it', async () => {
    await pollNetworks({ id: 'main', wiredNetworkName: 'Main' });
    const service = get(WiredNetworkService);
    // Without an id, a new network is started.
    service.initNetwork().subscribe();
    await settle();
    service.network.wiredNetworkName = 'Tills';
    const isSaved = vi.fn();
    service.saveNetwork().subscribe(isSaved);
    // The write alone doesn't count as saved: as long as the polled list lacks the network, a page
    // that looked for it there would find nothing.
    await vi.advanceTimersByTimeAsync(2500);
    expect(isSaved).not.toHaveBeenCalled();
    // From now on the cloud lists the new network, and `saveNetwork` has to notice it within the
    // next second.
    cloud.records['sites/s/wiredNetworks'] = { elements: [{ id: 'main' }, service.network.prepareData()] };
    await vi.advanceTimersByTimeAsync(1000);
    expect(isSaved).toHaveBeenCalledOnce();
  });

  it('show at once that the cloud switches other networks together with one', async () => {
    await pollNetworks({ id: 'main', isEnabled: true, wirelessNetworks: [wireless('guests', { isEnabled: true })] });
    // Opens, switches and saves one network, then returns the state of the wired network and of
    // its wireless one as the shared list holds them.
    const switchTo = async (service: WiredNetworkService | WirelessNetworkService, id: string, active: boolean) => {
      // The two services return observables of different types; the cast gives them one common
      // `subscribe`.
      (service.initNetwork(id) as Observable<unknown>).subscribe();
      await settle();
      service.network.active = active;
      service.saveNetwork().subscribe();
      await settle();
      const [main] = get(NetworkService).getWiredNetworkList();
      return [main.active, main.wirelessNetworks[0].active];
    };
    // Switching the wired network off takes its wireless network along, and switching the wireless
    // one on brings the wired one back. The test doesn't touch the record in between, so the list
    // has to show this without help from a changed answer.
    expect(await switchTo(get(WiredNetworkService), 'main', false)).toEqual([false, false]);
    expect(await switchTo(get(WirelessNetworkService), 'guests', true)).toEqual([true, true]);
  });

  it('count what was written in the background as saved, but not later changes', async () => {
    await pollNetworks({ id: 'main', wiredNetworkName: 'Main' });
    const service = get(WiredNetworkService);
    service.initNetwork('main').subscribe();
    await settle();
    service.network.wiredNetworkName = 'Office';
    service.saveInBackground();
    await settle();
    expect(service.hasChanges()).toBe(false);

    service.network.wiredNetworkName = 'Offices';
    service.saveInBackground();
    // Changed while the write of `Offices` is still under way. When it ends, `Offices` becomes the
    // original, not `Bureau`, so the later change still counts as unsaved.
    service.network.wiredNetworkName = 'Bureau';
    await settle();
    expect([service.originalNetwork.wiredNetworkName, service.hasChanges()]).toEqual(['Offices', true]);
  });

  it('adjust the settings of a new wireless network that depend on each other', async () => {
    // The template for a new wireless network. No poll is started here, as nothing depends on
    // existing networks.
    cloud.records['sites/s/defaultNetworkSummary'] = { type: 'employee', authentication: 'psk', security: 'wpa3' };
    const service = get(WirelessNetworkService);
    service.initNetwork().subscribe();
    await settle();
    // A change of type pulls several settings along: a guest network is restricted, may use the
    // internet and gets an address range of its own.
    service.changeType(NetworkType.GUEST);
    expect(service.network.prepareData()).toMatchObject({
      isAccessRestricted: true,
      isInternetAllowed: true,
      isCaptivePortalEnabled: false,
      dhcpScope: { network: '172.16.0.0' },
    });
    // The site doesn't support Enhanced Open.
    service.changeSecurityLevel(SecurityLevel.OPEN);
    // Hence plain `open` instead of `owe`. The captive portal, which was off with the password, is
    // switched on together with it.
    expect(service.network.prepareData()).toMatchObject({ security: 'open', isCaptivePortalEnabled: true });
    service.changeType(NetworkType.MAIN);
    // The way back must undo what the guest type brought: an open network gets a password again,
    // and the restriction, the portal and the address range go.
    expect(service.network.prepareData()).toMatchObject({
      authentication: 'psk',
      ipAddressingMode: 'network',
      isAccessRestricted: false,
      isCaptivePortalEnabled: false,
    });
    expect(service.network.dhcpScope).toBeUndefined();
  });

  // The flags follow the order of `RadioBand.members`. With 5 GHz off, the first band is the last
  // one left and can't be switched off. In the last row 6 GHz is on, but without WPA3 it doesn't
  // count as a band in use, so the first one must stay here too.
  it.each<[string, Partial<WirelessNetwork>, boolean[]]>([
    ['of two bands each can be left', {}, [true, true, true]],
    ['the last band stays', { isAvailableOn5GHzRadioBand: false }, [false, true, true]],
    ['6 GHz needs Wi-Fi 6', { isHighEfficiency11axEnabled: false }, [true, true, false]],
    [
      '6 GHz is none without WPA3',
      { isAvailableOn5GHzRadioBand: false, isAvailableOn6GHzRadioBand: true, isWpa3Enabled: false },
      [false, true, true],
    ],
  ])('know which bands a wireless network can change: %s', async (_case, settings, expected) => {
    vi.spyOn(get(CapabilitiesService), 'isWifi6ESupported', 'get').mockReturnValue(true);
    await pollNetworks({ id: 'main', wirelessNetworks: [wireless('guests', { security: 'wpa3' })] });
    const service = get(WirelessNetworkService);
    service.initNetwork('guests').subscribe();
    await settle();
    // Set on the opened copy directly, so that combinations can be tried which the cloud's record
    // doesn't contain.
    Object.assign(service.network, settings);
    expect(RadioBand.members.map((band) => service.canChangeRadioBand(band))).toEqual(expected);
  });

  it("keep the user's choice whether an allow list is enabled when the list is read again", async () => {
    const tills = { type: 'employee', authentication: 'psk', allowList: { id: 'tills', allowListState: 'allowed' } };
    await pollNetworks({ id: 'main', wirelessNetworks: [wireless('tills', tills)] });
    const service = get(WirelessNetworkService);
    service.initNetwork('tills').subscribe();
    await settle();
    // The user's choice, not saved yet. The answers below must bring in the clients without
    // overwriting it.
    service.network.allowList!.isAllowListEnabled = true;
    const answer = { id: 'tills', allowListState: 'allowed' as const, allowedClients: [{ macAddress: 'a' }] };
    service.takeAllowList(new AllowList(answer));
    // One client has come from the answer, and the choice still counts as a change.
    expect([service.network.allowList?.allowedClients.length, service.hasChanges()]).toEqual([1, true]);
    // While the app searches for new clients, the list is enabled and open.
    service.takeAllowList(new AllowList({ ...answer, isAllowListEnabled: true, isExtendAllowListEnabled: true }));
    // An answer that says enabled must not become the saved state. If it did, the user's choice
    // would look saved here, and switching the list off below would look like a change.
    expect(service.hasChanges()).toBe(true);
    service.network.allowList!.isAllowListEnabled = false;
    expect(service.hasChanges()).toBe(false);
  });

  it('have no client on an allow list again that was just removed, although the cloud still shows it', async () => {
    const allowList = (...clients: string[]) => ({
      id: 'tills',
      allowListState: 'allowed' as const,
      allowedClients: clients.map((macAddress) => ({ macAddress })),
    });
    const tills = { type: 'employee', authentication: 'psk', allowList: allowList('a', 'b') };
    await pollNetworks({ id: 'main', wirelessNetworks: [wireless('tills', tills)] });
    const service = get(WirelessNetworkService);
    service.initNetwork('tills').subscribe();
    await settle();
    // The answer to the removal of `a`. The record of the cloud keeps both clients, so the next
    // opening reads a list that is out of date.
    service.takeAllowList(new AllowList(allowList('b')));
    service.initNetwork('tills').subscribe();
    await settle();
    // The newer answer wins over the stale read, otherwise the removed client would come back on
    // the page.
    expect(service.network.allowList?.allowedClients.map(({ macAddress }) => macAddress.getValue())).toEqual(['b']);
  });

  it('start a new wired network from the template', async () => {
    // The template is disabled, but a new network is expected to start active. Such starting
    // values aren't changes by the user, so `hasChanges` stays false and the page can be left
    // without a question about them.
    cloud.records['sites/s/defaultWiredNetwork'] = { wiredNetworkName: 'New', isEnabled: false };
    get(WiredNetworkService).initNetwork().subscribe();
    await settle();
    const { network, isMoreActions } = get(WiredNetworkService);
    expect([network.active, network.isInternetAllowed, network.useDhcpScope]).toEqual([true, true, undefined]);
    expect([get(WiredNetworkService).hasChanges(), isMoreActions]).toEqual([false, false]);
  });

  // A refusal is ambiguous: the name may be taken by somebody else, or the first of two identical
  // requests may have succeeded. The password decides. The phone sends `quiet-orchard-7`, so a
  // listed `Garden` with that password is its own.
  it.each([
    ['another password: somebody else has made it', 'copper-kettle-19', 'refused'],
    ['the same password: the phone has sent it twice', 'quiet-orchard-7', 'saved'],
  ])(
    'find out whether a refused network was created if there is one with its name and %s',
    async (_, preSharedKey, end) => {
      cloud.records['sites/s/defaultNetworkSummary'] = { type: 'employee', authentication: 'psk', security: 'wpa2' };
      await pollNetworks({ id: 'main', wirelessNetworks: [wireless('Garden', { preSharedKey })] });
      const service = get(WirelessNetworkService);
      service.initNetwork().subscribe();
      await settle();
      Object.assign(service.network, { ssid: 'Garden', preSharedKey: 'quiet-orchard-7' });
      // Creating the network is answered with a conflict, while the polled list already has one of
      // the same name.
      cloud.records['sites/s/networksSummary'] = 409;
      // Both outcomes go into one array, so the comparison also fails if a save ends twice or not
      // at all.
      const ends: string[] = [];
      service.saveNetwork().subscribe({ next: () => ends.push('saved'), error: () => ends.push('refused') });
      await vi.advanceTimersByTimeAsync(5000);
      expect(ends).toEqual([end]);
    },
  );

  it('take the services shared with a network into both copies of it', async () => {
    const printers = [printer('06:5E:C1:00:00:01', false), printer('06:5E:C1:00:00:02', true)];
    await pollNetworks({ id: 'main', wirelessNetworks: [wireless('guests', { sharedSoravelServices: printers })] });
    const editor = get(WirelessNetworkService);
    editor.initNetwork('guests').subscribe();
    await settle();
    // Clones, as a page would edit them, so that `updateSharedServices` can compare them with the
    // original.
    const groups = editor.originalNetwork.otherNetworkSharedServices.map((group) => group.clone());
    // Nothing differs yet, so no command may be sent.
    editor.updateSharedServices(groups);
    groups[0].isShared = true;
    expect(cloud.takeCalls()).not.toContain('POST sites/s/wiredNetworks/main?action=updateSharedService');

    // Meanwhile, another user has changed the other group.
    const sharedSoravelServices = printers.map((each) => ({ ...each, isShared: false }));
    cloud.records['sites/s/wiredNetworks'] = {
      elements: [{ id: 'main', wirelessNetworks: [wireless('guests', { sharedSoravelServices })] }],
    };
    // The user has changed just the first group, so the clones say true and true, while the cloud
    // now says false and false.
    editor.updateSharedServices(groups);
    // Checked before any time passes: both copies take the change at once, so the page doesn't
    // report unsaved changes while the command is on its way.
    expect([editor.hasSharedServicesChanged(groups), editor.hasChanges()]).toEqual([false, false]);
    await settle();
    expect(cloud.takeCalls()).toContain('POST sites/s/wiredNetworks/main?action=updateSharedService');
    // Merged group by group: the first is true by this user's change, the second is false because
    // the user left it alone and the cloud has a newer value.
    expect(cloud.lastBody).toMatchObject({ updateList: [{ isShared: true }, { isShared: false }] });
    // The clone that was passed in is corrected as well, so the page shows the other user's
    // change.
    expect([groups[1].isShared, editor.hasChanges()]).toEqual([false, false]);
    // The record still has the first group as not shared, yet opening the network again must show
    // the value that was sent.
    editor.initNetwork('guests').subscribe();
    await settle();
    expect(editor.originalNetwork.otherNetworkSharedServices.map(({ isShared }) => isShared)).toEqual([true, false]);
  });

  it('keep a service shared when the next one is, although the cloud still shows neither', async () => {
    const sharedSoravelServices = [printer('06:5E:C1:00:00:01', false), printer('06:5E:C1:00:00:02', false)];
    await pollNetworks({ id: 'main', wirelessNetworks: [wireless('guests', { sharedSoravelServices })] });
    // Two rounds with one printer each. The second starts from a record that doesn't show the
    // first change, so an editor that trusted it would send false for the first printer and undo
    // it.
    for (const index of [0, 1]) {
      const editor = get(WirelessNetworkService);
      editor.initNetwork('guests').subscribe();
      await settle();
      const groups = editor.originalNetwork.otherNetworkSharedServices.map((group) => group.clone());
      groups[index].isShared = true;
      // On a slow line, a poll can be answered before the command is sent.
      const isShown = vi.fn(([{ wirelessNetworks }]: WiredNetwork[]) =>
        wirelessNetworks[0].otherNetworkSharedServices.map(({ isShared }) => isShared),
      );
      // Asked for before the command but answered after it. The emitted list must already contain
      // the change, which gives true and false in the first round and true and true in the second.
      get(NetworkService).getWiredNetworkListOnce().subscribe(isShown);
      editor.updateSharedServices(groups);
      await settle();
      expect(isShown).toHaveReturnedWith([true, index === 1]);
    }
    expect(cloud.lastBody).toMatchObject({ updateList: [{ isShared: true }, { isShared: true }] });
  });

  // The spinner has to go in all cases. The page is also left after a 404, as there is nothing to
  // show any more, but not after a 403: the list of sites opens then, and another step back would
  // leave it.
  it.each([
    ['done', {}, true],
    ['failed', 404, true],
    ['refused, which opens the list of sites', 403, false],
  ])('leave the page of a network after its deletion: %s', async (_case, reply, isLeft) => {
    const pop = vi.spyOn(get(NavController), 'pop').mockResolvedValue(true);
    const dismiss = vi.fn();
    vi.spyOn(get(LoadingSpinnerService), 'present').mockResolvedValue({ dismiss } as unknown as HTMLIonLoadingElement);
    await pollNetworks({ id: 'main' });
    get(WiredNetworkService).initNetwork('main').subscribe();
    await settle();
    // Set after the opening, so that it affects the deletion and not the read before it.
    cloud.records['sites/s/wiredNetworks/main'] = reply;
    void get(WiredNetworkService).deleteNetwork();
    await settle();
    expect([dismiss.mock.calls.length, pop.mock.calls.length]).toEqual([1, isLeft ? 1 : 0]);
  });

  it('wait after a deletion until the cloud shows where the wireless networks have moved', async () => {
    const pop = vi.spyOn(get(NavController), 'pop').mockResolvedValue(true);
    const sign = { dismiss: () => {} } as unknown as HTMLIonLoadingElement;
    vi.spyOn(get(LoadingSpinnerService), 'present').mockResolvedValue(sign);
    // Belongs to the wired network that is deleted below, so it needs a new place.
    const staff = wireless('staff', { wiredNetworkId: 'tills' });
    await pollNetworks({ id: 'main' }, { id: 'tills', wirelessNetworks: [staff] });
    get(WiredNetworkService).initNetwork('tills').subscribe();
    await settle();
    cloud.records['sites/s/wiredNetworks/tills'] = {};
    // Not awaited: the deletion waits for fake time, which moves only in the next statement, so
    // `await` would never return.
    void get(WiredNetworkService).deleteNetwork();
    await vi.advanceTimersByTimeAsync(2500);
    // The deletion has succeeded, but the list still shows `staff` in `tills`. Leaving now would
    // show an outdated list.
    expect(pop).not.toHaveBeenCalled();
    // Here `staff` has the default `wiredNetworkId`, which is `main`. The next read shows the move
    // and the page can be left.
    cloud.records['sites/s/wiredNetworks'] = { elements: [{ id: 'main', wirelessNetworks: [wireless('staff')] }] };
    await vi.advanceTimersByTimeAsync(1000);
    expect(pop).toHaveBeenCalledOnce();
  });

  it('send a refused schedule again', async () => {
    cloud.records['sites/s/poeSchedule'] = { weekSchedule: { enabled: false } };
    const service = get(PowerScheduleService);
    service.readPoeSchedule().subscribe();
    await settle();
    // Nothing has changed since the read, so the log holds the `GET` and no `PUT`.
    service.savePoeSchedule();
    expect(cloud.takeCalls()).toEqual(['GET sites/s/poeSchedule']);

    // Gives the schedule that is already held, without another `GET`, so changing it here changes
    // what the next save compares and sends.
    service.readPoeSchedule().subscribe((held) => (held.schedule.weekSchedule.enabled = true));
    // Three saves with two requests: the first is refused, so the change stays unsaved and the
    // second save sends it again. The third has nothing left to send.
    for (const reply of [404, {}, {}]) {
      cloud.records['sites/s/poeSchedule'] = reply;
      service.savePoeSchedule();
      await settle();
    }
    expect(cloud.calls).toEqual(['PUT sites/s/poeSchedule', 'PUT sites/s/poeSchedule']);
  });
});
