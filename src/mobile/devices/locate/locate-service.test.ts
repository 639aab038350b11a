/*
 * Runs LocateService with fake timers against a simulated cloud, and checks which commands it
 * sends and which lights it shows as on. The cloud knows one single device and one stack. A test
 * opens the page with openPage, prepares answers, switches lights, and then moves time forward to
 * read the commands.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type CloudForTests } from '@common/session/cloud-for-tests';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { LocateService } from './locate-service';

describe('LocateService', () => {
  let cloud: CloudForTests;
  let inventoryService: InventoryService;
  let page: EnvironmentInjector;

  const device = (id: string, operationalState = 'active') => ({ id, name: id, operationalState });
  // Empties the list of calls while reading it, so each use returns only the commands since the
  // previous one. Requests other than POST, such as those of polling, are dropped.
  const commandsAfter = async (milliseconds: number) => {
    await vi.advanceTimersByTimeAsync(milliseconds);
    return cloud.calls
      .splice(0)
      .filter((call) => call.startsWith('POST'))
      .map((call) => call.replace('POST sites/s/inventory/', ''));
  };
  // Prepares the reply to one command. LocateService compares the state in this reply with the
  // user's choice to decide whether the choice is confirmed.
  const answer = (id: string, isLocatorLedActive: boolean) => {
    const action = isLocatorLedActive ? 'activateLocatorLED' : 'deactivateLocatorLED';
    cloud.records[`sites/s/inventory/${id}?action=${action}`] = { ...device(id), isLocatorLedActive };
  };
  // The inventory has to be loaded before something can be selected, hence the 10 ms between
  // polling and selection.
  const openPage = async (select: () => void) => {
    inventoryService.startPolling();
    await vi.advanceTimersByTimeAsync(10);
    select();
    // An injector of its own lets a test destroy the service alone, as happens when the user
    // leaves the page.
    page = createEnvironmentInjector([LocateService], TestBed.inject(EnvironmentInjector));
    cloud.calls.length = 0;
    return page.get(LocateService);
  };

  // The fake timers come first, so that polling and throttling started later run on them.
  beforeEach(() => {
    vi.useFakeTimers();
    cloud = openSiteWithServicesForTests();
    cloud.records['sites/s/inventory'] = { elements: [device('a')] };
    // The bottom switch is down, so the service leaves it out and the tests see two lights.
    const members = [device('top'), device('middle'), device('bottom', 'down')];
    cloud.records['sites/s/deviceStacks'] = {
      elements: [
        {
          id: 'stack',
          deviceType: 'switchStacking',
          activeConductorId: 'top',
          deviceStackMembers: members.map((member) => ({ deviceId: member.id, device: member })),
        },
      ],
    };
    inventoryService = TestBed.inject(InventoryService);
  });

  afterEach(() => {
    inventoryService.stopPolling();
    vi.useRealTimers();
  });

  it('sends the first change at once, the last one of each second at its end, and waiting ones when the page is left', async () => {
    const service = await openPage(() => inventoryService.selectDeviceById('a'));
    const [a] = service.devices();
    [true, false].forEach((isOn) => answer('a', isOn));
    service.onLocateDevice(a, true);
    expect(await commandsAfter(300)).toEqual(['a?action=activateLocatorLED']);
    // These three changes fall at 300 ms, within the second that the first command started. At 900
    // ms nothing has been sent, and by 1100 ms there is one command with the last choice, off.
    [false, true, false].forEach((isOn) => service.onLocateDevice(a, isOn));
    expect(await commandsAfter(600)).toEqual([]);
    expect(await commandsAfter(200)).toEqual(['a?action=deactivateLocatorLED']);

    // The command at 1000 ms started another period, so this change would wait until 2000 ms.
    // Destroying the page sends it right away, and no second command follows.
    service.onLocateDevice(a, true);
    page.destroy();
    expect(await commandsAfter(10)).toEqual(['a?action=activateLocatorLED']);
    expect(await commandsAfter(5000)).toEqual([]);
  });

  it("keeps the user's choice while the cloud still answers with the old state", async () => {
    const service = await openPage(() => inventoryService.selectDeviceByStackId('stack'));
    const lights = () => service.devices().map((member) => service.isOn(member));
    answer('top', true);
    // The command for the middle switch fails, so its choice is never confirmed.
    cloud.records['sites/s/inventory/middle?action=activateLocatorLED'] = 500;
    service.onLocateAllDevices(true);
    // No answer has arrived yet: the switches already show the choice, while the reported state is
    // still off.
    expect([lights(), service.isLocatorLedActive()]).toEqual([[true, true], false]);
    await vi.advanceTimersByTimeAsync(5);
    expect([lights(), service.isLocatorLedActive()]).toEqual([[true, true], true]);
    expect((await commandsAfter(0)).sort()).toEqual([
      'middle?action=activateLocatorLED',
      'top?action=activateLocatorLED',
    ]);

    await vi.advanceTimersByTimeAsync(5000);
    expect([lights(), service.isLocatorLedActive()]).toEqual([[true, true], true]);

    // Half an hour later, one light has gone out by itself. The other was refused, and nobody has switched it since.
    await vi.advanceTimersByTimeAsync(20_000);
    // The top light was confirmed, so it follows the cloud again and shows off. The middle one
    // keeps its unconfirmed choice, although the cloud reports no active light.
    expect([lights(), service.isLocatorLedActive()]).toEqual([[false, true], false]);
  });
});
