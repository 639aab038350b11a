/*
 * Runs `InventoryService` against a fake cloud and a fake clock. A test puts records into
 * `cloud.records`, lets time pass so that polling reads them, and then compares what the service
 * shows or what requests the cloud received. Nothing arrives until the clock is advanced, so an
 * expectation placed before that step checks what the service shows without waiting for an answer.
 * `cloud.takeCalls()` also empties the list of requests, so it is called once just before the
 * period under test.
 */
import { TestBed } from '@angular/core/testing';
import { type CloudForTests } from '@common/session/cloud-for-tests';
import { type Device } from '@common/devices/device';
import { DeviceStackContainer } from '@common/devices/device-stack-container';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { Site } from '@common/sites/site';
import { ListFilter } from '@common/vocabulary/list-filter';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { InventoryService } from './inventory-service';
import { openSiteWithServicesForTests } from './open-site-for-tests';

/**
 * A device without a status counts as offline here, so `device('a')` passes this filter while one
 * with status `up` doesn't.
 */
const offline = new ListFilter((device: Device) => !device.isUp(), 'Offline');

describe('InventoryService', () => {
  let cloud: CloudForTests;
  let service: InventoryService;

  const device = (id: string, data: object = {}) => ({ id, name: id, ...data });
  const stackMember = device('member', { deviceStackId: 'stack', status: 'up', capabilities: { switching: true } });
  // Replaces the whole device list in the cloud and waits for the next poll: 10,000 ms for the
  // interval and 10 more for the answer to arrive. Polling must be running, otherwise the service
  // keeps its old list.
  const answer = async (...elements: object[]) => {
    cloud.records['sites/s/inventory'] = { elements };
    await vi.advanceTimersByTimeAsync(10_010);
  };
  const namesOf = (entities: { name: string }[]) => entities.map(({ name }) => name);

  beforeEach(() => {
    // Must come before the service is made and polls, so that its timers run on the fake clock.
    vi.useFakeTimers();
    cloud = openSiteWithServicesForTests();
    // The stack record carries its own copy of the member, apart from the one in the device list.
    // A change of the device therefore has to reach two objects.
    const member = { deviceId: 'member', deviceStackRole: 'conductor', device: device('member') };
    cloud.records['sites/s/deviceStacks'] = {
      elements: [{ id: 'stack', name: 'stack', deviceStackMembers: [member] }],
    };
    cloud.records['sites/s/graphTopology'] = { nodes: [{ id: 'i' }] };
    service = TestBed.inject(InventoryService);
  });

  afterEach(() => {
    // Ends polling while the fake clock that holds its timers is still installed.
    service.stopPolling();
    vi.useRealTimers();
  });

  it('updates the selected device even if the filter hides it', async () => {
    service.startPolling();
    await answer(device('a'), device('b', { status: 'up' }), stackMember);
    service.setFiltering(offline);
    expect(namesOf(service.deviceList)).toEqual(['a']);
    expect(namesOf(service.deviceEntityList)).toEqual(['a', 'stack']);
    service.selectDeviceById('a');
    const selected = service.getCurrentDevice();

    await answer(device('a', { status: 'up', name: 'back' }));
    // The device is up now, so the filter hides it. The selection is still renewed because it is
    // looked up among all devices, not among the filtered ones.
    expect(service.getCurrentDevice()?.name).toBe('back');
    // A read replaces the selected object and leaves the old one as it was, so a page that holds
    // on to it sees no change.
    expect(selected?.name).toBe('a');
    expect([service.deviceList, namesOf(service.deviceEntityList)]).toEqual([[], ['stack']]);
    // The topology is withheld while the filtered list is empty, but it is kept, so it is back
    // once the filter is removed.
    expect(service.siteGraphTopology).toBeUndefined();

    service.resetFiltering();
    expect(service.siteGraphTopology?.nodes).toHaveLength(1);
  });

  it('selects a device with its stack, or a stack alone', async () => {
    service.startPolling();
    // In a new stack, the records of the members don't name it yet.
    await answer(device('a'), device('member'));
    const stacks = vi.fn();
    service.getSelectedDeviceStack().subscribe(stacks);

    service.selectDeviceById('member');
    // The stack wins over the device if both are selected.
    expect(service.getCurrentDeviceEntitySummary()?.id).toBe('stack');
    service.selectDeviceById('a');
    expect(service.getCurrentDeviceEntitySummary()?.id).toBe('a');
    // An unknown id leaves the selection alone instead of clearing it.
    service.selectDeviceById('gone');
    expect(service.getCurrentDevice()?.id).toBe('a');
    service.selectDeviceByStackId('stack');
    expect([service.getCurrentDevice(), service.getCurrentDeviceStack()?.id]).toEqual([undefined, 'stack']);
    // The stack subject goes from undefined to the stack, to undefined for `a`, and back to the
    // same stack object. Undefined is dropped before repeats are compared, so the second stack
    // counts as a repeat and one call remains.
    expect(stacks).toHaveBeenCalledOnce();
  });

  it('waits for data, and polls only if nobody else does', async () => {
    const ready = vi.fn();
    service.initialize().subscribe(ready);
    await vi.advanceTimersByTimeAsync(10);
    expect(ready).toHaveBeenCalledOnce();
    cloud.takeCalls();
    await vi.advanceTimersByTimeAsync(20_000);
    // `initialize` started the polling itself, so it also ended it after the first data.
    expect(cloud.takeCalls()).toEqual([]);

    service.forceRefresh();
    service.initialize().subscribe(ready);
    // Replaces the polling that `initialize` has just begun. When `initialize` finishes, it ends
    // its own old subscription, and this one must go on, as the request after another 10 seconds
    // shows.
    service.startPolling();
    expect(ready).toHaveBeenCalledOnce();
    await vi.advanceTimersByTimeAsync(10);
    expect(ready).toHaveBeenCalledTimes(2);
    cloud.takeCalls();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(cloud.takeCalls()).toContain('GET sites/s/inventory');
  });

  it('pauses polling during an edit, and continues only if it was polling before', async () => {
    service.startPolling();
    await answer(device('a'));
    service.pausePolling();
    // The second pause finds polling already ended. It must not forget that polling was running
    // before the first one.
    service.pausePolling();
    cloud.takeCalls();
    await answer(device('a', { name: 'Lobby' }));
    expect([cloud.takeCalls(), service.deviceList[0].name]).toEqual([[], 'a']);
    service.resumePolling();
    await vi.advanceTimersByTimeAsync(10);
    expect(service.deviceList[0].name).toBe('Lobby');

    service.pausePolling();
    // Leaving the page cancels the pause, so the late `resumePolling` must not start reading
    // again.
    service.stopPolling();
    service.resumePolling();
    cloud.takeCalls();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(cloud.takeCalls()).toEqual([]);
  });

  it('merges a change of a device into the current record of the cloud', async () => {
    service.startPolling();
    await answer(device('a', { ledMode: 'led_on' }));
    service.selectDeviceById('a');
    // Someone else changes `ledMode` after the service has read it. The clone below still has
    // `led_on`, yet the request must carry `led_quiet`, since the user changed just the name.
    cloud.records['sites/s/inventory'] = { elements: [device('a', { ledMode: 'led_quiet' })] };
    cloud.records['sites/s/inventory/a'] = device('a', { name: 'Lobby' });
    const changed = Object.assign(service.getCurrentDevice()!.clone(), { name: 'Lobby' });
    const rename = () => service.updateDevice(changed).subscribe();
    rename();
    await vi.advanceTimersByTimeAsync(20);
    expect(cloud.lastBody).toMatchObject({ name: 'Lobby', ledMode: 'led_quiet' });
    expect(service.getCurrentDevice()?.name).toBe('Lobby');
    // Keeps polling requests out of the exact list of calls expected below.
    service.stopPolling();

    // Another site has been opened. The change must still go to the site of the page.
    TestBed.inject(SelectedSiteService).setSelected(
      new Site({ id: 'other', name: 'other', timezoneIana: 'Asia/Tokyo' }),
    );
    cloud.takeCalls();
    rename();
    await vi.advanceTimersByTimeAsync(20);
    expect(cloud.takeCalls()).toEqual(['GET sites/s/inventory', 'PUT sites/s/inventory/a']);
  });

  it('shows a new router before the devices are read again', async () => {
    service.startPolling();
    await answer(device('a'));
    service.selectDeviceById('a');
    cloud.records['sites/s/inventory/a?action=setAsRouter'] = device('a', { routerDeviceId: 'a' });
    const shown: (boolean | undefined)[] = [];
    service.getSelectedDevice().subscribe((selected) => shown.push(selected?.isRouter));
    service.inventoryDataSource.setAsRouter({ id: 'a' }).subscribe();
    await vi.advanceTimersByTimeAsync(7);
    // The current selection is skipped on subscribing, so `shown` holds later ones. The set proves
    // that there was at least one and that none showed the old state.
    expect(new Set(shown)).toEqual(new Set([true]));
    // The stacks have been read, but not the devices.
    const stacks = new DeviceStackContainer({ elements: [] });
    // New stacks make the service update again with the last known devices. The router must
    // already be in those, or the selection would fall back to the old record.
    TestBed.inject(DeviceStackDataSource).setLastKnownDataSubject({}, stacks);
    expect(service.getCurrentDevice()?.isRouter).toBe(true);
  });

  it('shows a new name of a stack member also in the stack, while the cloud still has the old one in both', async () => {
    service.startPolling();
    await answer(stackMember);
    cloud.records['sites/s/inventory/member'] = device('member', { name: 'Rack' });
    service.updateDevice(Object.assign(service.findDeviceById('member')!.clone(), { name: 'Rack' })).subscribe();
    const names = () =>
      [service.deviceList, [service.getDeviceStackContainer().deviceStackList[0].activeConductor]].map(namesOf);
    // No time has passed since the update, so the name shows before the cloud has answered.
    expect(names()).toEqual([['Rack'], ['Rack']]);
    await vi.advanceTimersByTimeAsync(5000);
    expect(names()).toEqual([['Rack'], ['Rack']]);
  });
  it('writes the last choice when a stack becomes the router and is switched back at once', async () => {
    service.startPolling();
    await answer(stackMember);
    service.selectDeviceByStackId('stack');
    const choose = (isRouter: boolean) =>
      service.updateDeviceStack(Object.assign(service.getCurrentDeviceStack()!.clone(), { isRouter })).subscribe();
    choose(true);
    expect(service.getCurrentDeviceStack()?.isRouter).toBe(true);
    const { elements } = cloud.records['sites/s/deviceStacks'] as { elements: object[] };
    const router = { ...elements[0], routerDeviceId: 'stack' };
    // From here the cloud reports the first choice as stored, both for the single stack and in the
    // list. The second choice must win over these records, on screen and in the last request.
    cloud.records['sites/s/deviceStacks/stack'] = router;
    cloud.records['sites/s/deviceStacks'] = { elements: [router] };
    choose(false);
    expect(service.getCurrentDeviceStack()?.isRouter).toBe(false);
    await vi.advanceTimersByTimeAsync(100);
    expect(cloud.lastBody).toMatchObject({ isRouter: false });
  });
});
