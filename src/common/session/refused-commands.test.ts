/*
 * Checks how commands end when their POST fails although the cloud may have the requested result.
 * `endOf` runs a command against the mocked HTTP backend, lets the POST fail, answers the reads
 * that follow with a prepared record, and returns the outcome. The table runs each command twice:
 * with a record that only resembles the request, and with one that matches it. The last test
 * compares a refusal with a gateway timeout. Fake timers must be on first, since `endOf` moves the
 * clock.
 */
import { type Type } from '@angular/core';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { type Observable } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MspTakeoverDataSource } from '@common/account/msp-takeover-data-source';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { DeviceStackMemberEntry } from '@common/devices/device-stack-member-entry';
import { ReplaceDeviceDataSource } from '@common/onboarding/replace-device-data-source';
import { AdministrationDataSource } from '@common/sites/administration-data-source';
import { MaintenanceDataSource } from '@common/sites/maintenance-data-source';
import { MacAddressType } from '@common/vocabulary/mac-address-type';
import { moment } from '@common/vocabulary/time';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { openSiteForTests } from './exchange-for-tests';
import { UserSiteRole } from './user-site-role';

const get = <Source>(source: Type<Source>) => TestBed.inject(source);
const device = (id: string) => ({ id, macAddress: `02:00:00:00:00:0${id}` });
/**
 * The first id is also the conductor, so the order of the ids matters.
 */
const stackOf = (...ids: string[]) => ({
  id: 'stack',
  activeConductorId: ids[0],
  deviceStackMembers: ids.map((id) => ({ deviceId: id, device: device(id) })),
});
const account = (email: string, roleOnSite = 'administrator') => ({ email, roleOnSite });

/**
 * Returns how a command ends if it fails with this status, and the cloud has this record afterwards. After a refusal, no
 * time passes, since the user must be told at once.
 */
function endOf(command: Observable<unknown>, status: number, record: object | null): string {
  // Stays 'waiting' if the command neither emits nor fails by the last look, which matches no
  // expected result.
  let end = 'waiting';
  command.subscribe({ next: () => (end = 'done'), error: () => (end = 'failed') });
  const http = TestBed.inject(HttpTestingController);
  // Throws unless exactly one POST is pending, so a command must send it as soon as it is
  // subscribed to.
  http.expectOne({ method: 'POST' }).flush(null, { status, statusText: 'no' });
  const missing = { status: 404, statusText: 'no' };
  // A 400 or 404 gets one look with the clock standing still. A 504 gets three, at 0, 2 and 4
  // seconds.
  for (let look = 0; look < (status < 500 ? 1 : 3); look++) {
    vi.advanceTimersByTime(look && 2000);
    // `match` also accepts that no read is pending, and hands out a request only once, so later
    // looks answer just the new reads. Without a record, they get a 404.
    http.match({ method: 'GET' }).forEach((read) => read.flush(record, record ? undefined : missing));
  }
  return end;
}

afterEach(() => vi.useRealTimers());
beforeEach(() => {
  vi.useFakeTimers();
  translateForTests();
  openSiteForTests();
});

it.each<[string, () => Observable<unknown>, object, object]>([
  [
    'a stack, of which one switch is in another stack',
    () => {
      const members = ['1', '2'].map((id) => new DeviceStackMemberEntry(new MacAddressType(device(id).macAddress)));
      return get(DeviceStackDataSource).createStack(members);
    },
    { elements: [stackOf('1', '3')] },
    { elements: [stackOf('1', '2')] },
  ],
  [
    'a successor that was on the site before, and the old device still is',
    () => get(ReplaceDeviceDataSource).replaceDevice('1', device('2').macAddress),
    { elements: [device('1'), device('2')] },
    { elements: [device('2')] },
  ],
  [
    'an account that has another role',
    () => get(AdministrationDataSource).addAccount('new@example.com', UserSiteRole.ADMINISTRATOR),
    { accounts: [account('new@example.com', 'operator')] },
    { accounts: [account('new@example.com')] },
  ],
  [
    'the place of an account that was revoked',
    () => get(AdministrationDataSource).transferAccount('old@example.com', 'new@example.com'),
    { accounts: [account('me@example.com')] },
    { accounts: [account('me@example.com'), account('new@example.com')] },
  ],
  [
    'an update at another time',
    () => get(MaintenanceDataSource).scheduleSoftwareUpdate(moment('2026-03-09T08:00:00Z')),
    { updateScheduleDateTime: '2026-03-10T08:00:00Z' },
    { updateScheduleDateTime: '2026-03-09T08:00:00Z' },
  ],
  ['an update that has not begun', () => get(MaintenanceDataSource).updateSoftwareNow(), {}, { state: 'rebooting' }],
])('a refusal is shown unless the cloud has exactly the requested result: %s', (_case, command, similar, exact) => {
  // In the first row, switches 1 and 2 are requested: a stack of 1 and 3 leaves the refusal
  // standing, while one of 1 and 2 turns it into success.
  expect([endOf(command(), 400, similar), endOf(command(), 400, exact)]).toEqual(['failed', 'done']);
});

it('if a takeover request no longer exists, the answer to it counts as sent, unless the cloud has refused it', () => {
  const accept = () => get(MspTakeoverDataSource).acceptMspTakeoverRequest(['s']);
  // The reads find nothing in both runs, so only the status of the POST makes the difference.
  expect([endOf(accept(), 404, null), endOf(accept(), 504, null)]).toEqual(['failed', 'done']);
});
