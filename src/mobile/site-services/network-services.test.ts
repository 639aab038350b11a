import { type DestroyRef, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type CloudForTests } from '@common/session/cloud-for-tests';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { NavController } from '@ionic/angular/nav-controller';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { NetworkService } from './network-service';
import { openSiteWithServicesForTests } from './open-site-for-tests';
import { PowerScheduleService } from './power-schedule-service';
import { WiredNetworkService } from './wired-network-service';
import { WirelessNetworkService } from './wireless-network-service';

describe('services that edit a site', () => {
  let cloud: CloudForTests;
  const get = <Service>(service: Type<Service>) => TestBed.inject(service);
  const settle = () => vi.advanceTimersByTimeAsync(20);

  const wireless = (id: string, data: object = {}) => ({ id, networkName: id, wiredNetworkId: 'main', ...data });
  const pollNetworks = async (...elements: object[]) => {
    cloud.records['sites/s/wiredNetworks'] = { elements };
    get(NetworkService).startPolling();
    await settle();
  };

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'debug').mockReturnValue();
    cloud = openSiteWithServicesForTests();
  });

  afterEach(() => {
    get(NetworkService).stopPolling();
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it.each([
    ['none', 0, 0, {}, false, false],
    ['all wired ones', 22, 0, {}, true, false],
    ['8 wireless ones', 1, 8, {}, false, true],
    ['7 that are broadcast twice', 1, 7, { authentication: 'none', security: 'owe' }, false, true],
  ])('tell when no network more fits: %s', async (_case, wired, perWired, data, noWired, noWireless) => {
    const wirelessNetworks = Array.from({ length: perWired }, (_, n) => wireless(`w${n}`, data));
    await pollNetworks(...Array.from({ length: wired }, (_, n) => ({ id: `n${n}`, wirelessNetworks })));
    const { maxNumberOfWiredNetworksReached, maxNumberOfWirelessNetworksReached } = get(NetworkService);
    expect([maxNumberOfWiredNetworksReached, maxNumberOfWirelessNetworksReached]).toEqual([noWired, noWireless]);
  });

  it('keep the changes of a network while its first page is on the stack', async () => {
    await pollNetworks({ id: 'main', wirelessNetworks: [wireless('guests')] });
    const service = get(WirelessNetworkService);
    const isOpened = vi.fn();
    service.initNetwork('gone').subscribe(isOpened);
    expect(isOpened).not.toHaveBeenCalled();

    const page = { destroyed: false };
    service.initNetwork('guests').subscribe(isOpened);
    service.keepNetworkFor(page as DestroyRef);
    expect(service.hasChanges()).toBe(false);
    service.network.ssid = 'Visitors';
    service.initNetwork('guests').subscribe(isOpened);
    expect([service.network.ssid, service.hasChanges()]).toEqual(['Visitors', true]);
    expect(get(NetworkService).getWirelessNetworkList()[0].ssid).toBe('guests');

    page.destroyed = true;
    service.initNetwork('guests').subscribe(isOpened);
    expect(service.network.ssid).toBe('guests');
  });

  it('start a new wired network from the template', async () => {
    cloud.records['sites/s/defaultWiredNetwork'] = { wiredNetworkName: 'New', isEnabled: false };
    get(WiredNetworkService).initNetwork().subscribe();
    await settle();
    const { network, isMoreActions } = get(WiredNetworkService);
    expect([network.active, network.isInternetAllowed, network.useDhcpScope]).toEqual([true, true, undefined]);
    expect([get(WiredNetworkService).hasChanges(), isMoreActions]).toEqual([false, false]);
  });

  it('take the services shared with a network into both copies of it', async () => {
    const service = (macAddress: string, isShared: boolean) => ({ macAddress, name: 'Printer', isShared });
    const printers = [service('06:5E:C1:00:00:01', false), service('06:5E:C1:00:00:02', true)];
    await pollNetworks({ id: 'main', wirelessNetworks: [wireless('guests', { sharedSoravelServices: printers })] });
    const editor = get(WirelessNetworkService);
    editor.initNetwork('guests').subscribe();
    const groups = editor.originalNetwork.otherNetworkSharedServices.map((group) => group.clone());
    editor.updateSharedServices(groups);
    groups[0].isShared = true;
    expect(cloud.takeCalls()).not.toContain('POST sites/s/wiredNetworks/main?action=updateSharedService');

    editor.updateSharedServices(groups);
    await settle();
    expect(cloud.takeCalls()).toContain('POST sites/s/wiredNetworks/main?action=updateSharedService');
    expect([editor.hasSharedServicesChanged(groups), editor.hasChanges()]).toEqual([false, false]);
  });

  it.each([
    ['done', {}, true],
    ['failed', 404, true],
    ['refused, which opens the list of sites', 403, false],
  ])('leave the page of a network after its deletion: %s', async (_case, reply, isLeft) => {
    const pop = vi.spyOn(get(NavController), 'pop').mockResolvedValue(true);
    const spinner = get(LoadingSpinnerService);
    vi.spyOn(spinner, 'present').mockResolvedValue({} as HTMLIonLoadingElement);
    const dismiss = vi.spyOn(spinner, 'dismiss').mockResolvedValue(true);
    await pollNetworks({ id: 'main' });
    get(WiredNetworkService).initNetwork('main').subscribe();
    cloud.records['sites/s/wiredNetworks/main'] = reply;
    void get(WiredNetworkService).deleteNetwork();
    await settle();
    expect([dismiss.mock.calls.length, pop.mock.calls.length]).toEqual([1, isLeft ? 1 : 0]);
  });

  it('send a schedule again that was refused', async () => {
    cloud.records['sites/s/poeSchedule'] = { weekSchedule: { enabled: false } };
    const service = get(PowerScheduleService);
    service.readPoeSchedule().subscribe();
    await settle();
    service.savePoeSchedule();
    expect(cloud.takeCalls()).toEqual(['GET sites/s/poeSchedule']);

    service.readPoeSchedule().subscribe((held) => (held.schedule.weekSchedule.enabled = true));
    for (const reply of [404, {}, {}]) {
      cloud.records['sites/s/poeSchedule'] = reply;
      service.savePoeSchedule();
      await settle();
    }
    expect(cloud.calls).toEqual(['PUT sites/s/poeSchedule', 'PUT sites/s/poeSchedule']);
  });
});
