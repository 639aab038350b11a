/*
 * Checks the requests that the data sources for devices and stacks send, and what they make of the
 * answers. HttpTestingController plays the cloud and fake timers play the clock, so a test decides
 * when an answer arrives and how much time passes. The order matters: subscribing or moving the
 * clock sends a request, the test answers it, and only then can the outcome be compared.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type DeviceData } from './device';
import { Site } from '@common/sites/site';
import { RestDataSource } from '@common/session/rest-data-source';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { type DeviceStackMemberData } from './device-stack';
import { DeviceStackContainer } from './device-stack-container';
import { DeviceStackRole } from './device-stack-role';
import { type ApiDeviceStackRole } from '@common/vocabulary/api-enums';
import { DeviceStackDataSource } from './device-stack-data-source';
import { InventoryDataSource } from './inventory-data-source';

const siteUrl = 'http://localhost:8101/api/sites/home';

describe('devices and stacks of a site', () => {
  let http: HttpTestingController;
  let inventory: InventoryDataSource;

  beforeEach(() => {
    translateForTests();
    // Installed before the data source is created, so that its polling and time limits run on the
    // clock that the tests move.
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    http = TestBed.inject(HttpTestingController);
    TestBed.inject(SelectedSiteService).setSelected(
      new Site({ id: 'home', name: 'Home', timezoneIana: 'Europe/Paris' }),
    );
    inventory = TestBed.inject(InventoryDataSource);
  });

  afterEach(() => {
    // Fails a test that has caused a request without matching it, so an unexpected extra read is
    // noticed too.
    http.verify();
    vi.useRealTimers();
  });

  it('sends commands to the right device or stack', () => {
    const stacks = TestBed.inject(DeviceStackDataSource);
    const expectCommand = (method: string, path: string, body: unknown) => {
      // The URL is compared with its query, so a wrong action name fails here as well.
      const call = http.expectOne({ method, url: siteUrl + path });
      expect(call.request.body ?? null).toEqual(body);
      call.flush({});
    };
    inventory.setLocatorLED('d', false).subscribe();
    expectCommand('POST', '/inventory/d?action=deactivateLocatorLED', { id: 'd' });
    // Port 0 is falsy but has to arrive in the body all the same. The device is named in the path
    // only, unlike in the command above, which repeats the id in the body.
    inventory.powerCyclePort('d', 0).subscribe();
    expectCommand('POST', '/inventory/d?action=powerCyclePort', { portNumber: 0 });
    stacks.rebootStack('s').subscribe();
    expectCommand('POST', '/deviceStacks/s?action=rebootAll', { id: 's' });
    stacks.addMembers('s', []).subscribe();
    expectCommand('POST', '/deviceStacks/s?action=addMember', { members: [] });
    stacks.deleteMember('s', 'd').subscribe();
    expectCommand('DELETE', '/deviceStacks/s/d', null);
    stacks.switchToLocallyManaged('s').subscribe();
    expectCommand('DELETE', '/deviceStacks/s?action=switch-to-locally-managed', null);
  });

  it('writes all roles of a stack together, so that no two members get the same one', () => {
    const stackWith = (...roles: ApiDeviceStackRole[]) => {
      const deviceStackMembers = roles.map((deviceStackRole, index) => {
        const deviceId = `${index}`;
        return { deviceId, deviceStackRole, device: { id: deviceId } };
      });
      return { elements: [{ id: 's', deviceStackMembers }] };
    };
    const changed = new DeviceStackContainer(stackWith('conductor', 'backup', 'member1')).findStack('s')!.clone();
    changed.findMember('0')!.role = DeviceStackRole.BACKUP;
    changed.findMember('1')!.role = DeviceStackRole.CONDUCTOR;
    TestBed.inject(DeviceStackDataSource).update(changed).subscribe();
    // Meanwhile the cloud has made device 1 `member1` and device 2 `backup`. Writing just the two
    // changed roles, 0 as `backup` and 1 as `conductor`, would leave both 0 and 2 as `backup`.
    http.expectOne(`${siteUrl}/deviceStacks`).flush(stackWith('conductor', 'member1', 'backup'));
    const { body } = http.expectOne({ method: 'PUT', url: `${siteUrl}/deviceStacks/s` }).request;
    const roles = body.deviceStackMembers.map((member: DeviceStackMemberData) => member.deviceStackRole);
    // Sorted because only the set of roles counts here: each of the three has to occur once.
    expect(roles.sort()).toEqual(['backup', 'conductor', 'member1']);
  });

  it.each([
    ['rebooting', 'answered'],
    ['active', 'failed'],
  ])(
    'finds out by a device that is %s whether a restart without an answer has succeeded',
    (operationalState, outcome) => {
      const outcomes: string[] = [];
      inventory.reboot({ id: 'd' }).subscribe({
        next: () => outcomes.push('answered'),
        error: () => outcomes.push('failed'),
      });
      // A gateway timeout leaves open whether the command has reached the device, so the data
      // source has to read the device to find out.
      http
        .expectOne(`${siteUrl}/inventory/d?action=reboot`)
        .flush(null, { status: 504, statusText: 'Gateway Timeout' });
      for (let seconds = 0; seconds < 10; seconds++) {
        // `match` accepts any number of requests, even none, so the test doesn't depend on how
        // often the device is read.
        http.match(`${siteUrl}/inventory`).forEach((read) => read.flush({ elements: [{ id: 'd', operationalState }] }));
        vi.advanceTimersByTime(1000);
      }
      expect(outcomes).toEqual([outcome]);
    },
  );

  it('waits until all new devices have started', () => {
    const found = vi.fn();
    // Answers one read, then moves the clock by the poll period of 5 seconds, so that the next
    // read is already waiting.
    const answer = (...elements: DeviceData[]) => {
      http.expectOne(`${siteUrl}/inventory`).flush({ elements });
      vi.advanceTimersByTime(5000);
    };
    inventory.pollDevicesByMac(['AA', 'BB']).subscribe(found);
    // Even a timer of 0 ms fires only when the fake clock is moved.
    vi.advanceTimersByTime(0);
    answer({ macAddress: 'AA', operationalState: 'active' });
    answer({ macAddress: 'AA' }, { macAddress: 'BB', operationalState: 'down' });
    // Only the spelling `bb` keeps the search going here. A missing state doesn't, as `AA` shows
    // in the last answer.
    answer({ macAddress: 'AA' }, { macAddress: 'bb' });
    expect(found).not.toHaveBeenCalled();
    answer({ macAddress: 'AA' }, { macAddress: 'BB', operationalState: 'synchronizing' });
    expect(found).toHaveBeenCalledOnce();
  });

  it('fails after the given time, which starts again when the app comes back to the foreground', () => {
    const failed = vi.fn();
    inventory.pollDeviceByMac('AA', 4000).subscribe({ error: failed });
    vi.advanceTimersByTime(3000);
    RestDataSource.appIsPaused.next(true);
    // Pausing cancels the read that was under way. Matching it also takes it off the list that
    // `verify` checks.
    expect(http.expectOne(`${siteUrl}/inventory`).cancelled).toBe(true);
    vi.advanceTimersByTime(60_000);
    RestDataSource.appIsPaused.next(false);
    // With the 3 seconds before the pause this makes 6, more than the limit of 4. No failure yet
    // proves that the time began anew, and one more second completes the 4.
    vi.advanceTimersByTime(3000);
    http.expectOne(`${siteUrl}/inventory`).flush({ elements: [] });
    expect(failed).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1000);
    expect(failed).toHaveBeenCalledOnce();
  });
});
