/*
 * Runs the base class in a small page that merely notes which hook was called, against a simulated
 * cloud and a simulated clock. Each test fills the cloud's records, opens the page with MAC
 * addresses of devices and stacks, and moves the clock on to see when the outcome appears. An
 * empty outcome means that the page is still waiting. The records have to be in place before
 * `open`, because the joining starts there.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { of } from 'rxjs';
import { TranslateService } from '@ngx-translate/core';
import { AvailableDeviceStack } from '@common/onboarding/available-device-stack';
import { DiscoveredDevice } from '@common/onboarding/discovered-device';
import { type CloudForTests } from '@common/session/cloud-for-tests';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { ExtendNetworkBase } from './extend-network-base';

const JOIN = 'sites/s/extendNetwork?action=joinNetwork';
const device = (macAddress: string, operationalState = 'active') => ({
  id: macAddress,
  macAddress,
  model: 'TRESSIK',
  operationalState,
});
const [one, other] = ['02:00:00:00:00:01', '02:00:00:00:00:02'];
/**
 * Its id differs from the `free` of the stack to be added, so the two can be matched by the
 * member's MAC address alone.
 */
const stackOf = (macAddress: string) => ({
  id: 'stack',
  deviceType: 'switchStacking',
  activeConductorId: macAddress,
  deviceStackMembers: [{ deviceId: macAddress, device: device(macAddress) }],
});

@Component({ selector: 'app-join', host: { class: 'ion-page' }, template: '' })
class JoinPage extends ExtendNetworkBase {
  /**
   * Empty until `open` fills them, which has to happen before the first change detection:
   * `ngOnInit` reads both.
   */
  devices: DiscoveredDevice[] = [];
  deviceStacks: AvailableDeviceStack[] = [];
  outcome = '';
  protected onSetupWirelessNetwork = () => (this.outcome = 'first network');
  protected onGoBackToInventory = () => (this.outcome = 'list');
  protected singleDeviceAdded = () => (this.outcome = 'name');
  protected onError = (hasJoined: boolean) => (this.outcome = hasJoined ? 'offline' : 'refused');
}

let cloud: CloudForTests;
let page: JoinPage;
let tell: (event: 'Enter' | 'Leave') => void;

beforeEach(() => {
  // Has to come before the page is opened, or its timers would run in real time.
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  TestBed.overrideProvider(TranslateService, { useValue: { instant: (key: string) => key, get: () => of({}) } });
  cloud = openSiteWithServicesForTests();
  // Joining succeeds and the site has a network, unless a test replaces these records.
  cloud.records[JOIN] = {};
  cloud.records['sites/s/networksSummary'] = { elements: [{ id: 'staff', networkName: 'Staff' }] };
});
afterEach(() => vi.useRealTimers());

function open(devices: string[], stacks: string[] = [], firmwareUpgradeRequired = false): void {
  const fixture = TestBed.createComponent(JoinPage);
  page = fixture.componentInstance;
  const discovered = (macAddress: string) =>
    new DiscoveredDevice({ macAddress, model: 'TRESSIK', deviceType: 'accessPoint', firmwareUpgradeRequired });
  page.devices = devices.map(discovered);
  page.deviceStacks = stacks.map(
    (macAddress) => new AvailableDeviceStack({ availableDeviceStackId: 'free', devices: [{ macAddress }] }),
  );
  document.body.append(fixture.nativeElement);
  // Imitates the events by which Ionic tells a page that it is about to be shown or hidden.
  tell = (event) => {
    fixture.nativeElement.dispatchEvent(new CustomEvent(`ionViewWill${event}`));
    TestBed.tick();
  };
  fixture.detectChanges();
  tell('Enter');
}

/**
 * Moves the clock on from where it stands, so the seconds of successive calls add up.
 */
async function outcomeAfter(seconds: number): Promise<string> {
  await vi.advanceTimersByTimeAsync(seconds * 1000);
  return page.outcome;
}

// The shortest wait is 5 seconds: nothing may happen after 4.9, and the outcome is there at 4.9 +
// 0.2 = 5.1. A stack counts as one entity, so a device and a stack lead to the list just as two
// devices do.
it.each([
  ['one device', [one], [], 'name'],
  ['two devices', [one, other], [], 'list'],
  ['one stack', [], [other], 'name'],
  ['a device and a stack', [one], [other], 'list'],
])('%s that came up: what follows, after a moment to read', async (_, devices, stacks, outcome) => {
  cloud.records['sites/s/inventory'] = { elements: [device(one), device(other)] };
  cloud.records['sites/s/deviceStacks'] = { elements: [stackOf(other)] };
  open(devices, stacks);
  expect(await outcomeAfter(4.9)).toBe('');
  expect(await outcomeAfter(0.2)).toBe(outcome);
});

// A failed reading of the networks counts as if there were some, so the 403 leads to naming the
// device and not to creating a network.
it.each([
  ['no network', { elements: [] }, 'first network'],
  ['networks that nobody can tell', 403, 'name'],
])('the first access point of a site with %s', async (_, networks, outcome) => {
  cloud.records['sites/s/inventory'] = { elements: [device(one)] };
  cloud.records['sites/s/networksSummary'] = networks;
  open([one]);
  expect(await outcomeAfter(6)).toBe(outcome);
});

// The limits are 90 seconds, or 300 with new software, so the steps 89 + 2 and 299 + 2 end just
// behind them. A refusal shows at once, without the 5 seconds that a success takes. With the 504
// the device is already in the inventory, which proves that it joined.
it.each([
  ['a device that stays down', 200, false, [89, 2], 'offline'],
  ['a device that stays down with new software', 200, true, [299, 2], 'offline'],
  ['a device that stays down, whose joining was never confirmed', 504, false, [89, 2], 'offline'],
  ['a refusal', 400, false, [0, 0.1], 'refused'],
  ['a call without an answer', 403, false, [0, 0.1], 'refused'],
])('%s ends in an error', async (_, status, isUpgrade, [wait, more], outcome) => {
  cloud.records['sites/s/inventory'] = { elements: outcome === 'offline' ? [device(one, 'down')] : [] };
  cloud.records[JOIN] = status === 200 ? {} : status;
  open([one], [], isUpgrade);
  expect(await outcomeAfter(wait)).toBe('');
  expect(await outcomeAfter(more)).toBe(outcome);
});

// The work is finished long before the 20 seconds are over, but its outcome is held back until the
// page is entered again.
it('waits until the user is back on the page', async () => {
  cloud.records['sites/s/inventory'] = { elements: [device(one)] };
  open([one]);
  tell('Leave');
  expect(await outcomeAfter(20)).toBe('');
  tell('Enter');
  expect(await outcomeAfter(0)).toBe('name');
});
