/*
 * Tests the shared logic of the software update pages against a simulated cloud and a simulated
 * clock. Each test puts a maintenance record into the cloud, opens a small page built on the base
 * class, and lets time pass so that the page polls. What the page would show is then read through
 * a few helper methods. The clock starts at a fixed time, since the planned range depends on it.
 */
import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { type CloudForTests } from '@common/session/cloud-for-tests';
import { type MaintenanceData } from '@common/sites/maintenance-info';
import { Weekday } from '@common/vocabulary/weekday';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { SoftwareUpdateBase } from './software-update-base';

/**
 * The base class is abstract and its members are protected, so this subclass makes them reachable
 * for the tests.
 */
@Component({ selector: 'app-update', template: '', host: { class: 'ion-page' } })
class UpdatePage extends SoftwareUpdateBase {
  tell() {
    // `devices` is false while the result is hidden, undefined while the devices are unread, and
    // `[undefined]` for the single line about all devices.
    return {
      title: this.title(),
      description: this.titleDescription(),
      progress: [this.progressBarPercentage(), this.progressBarInfo().className],
      devices: this.showDeviceResult() && this.deviceCountDefs()?.map(({ value }) => value),
    };
  }

  range() {
    return [this.updateScheduleMinDate(), this.updateScheduleMaxDate()].map((time) => time?.format('ddd HH:mm'));
  }

  get day() {
    return this.preferences()?.day;
  }

  choose(day: Weekday) {
    this.onClickDay(day);
  }
}

describe('SoftwareUpdateBase', () => {
  let cloud: CloudForTests;
  let fixture: ComponentFixture<UpdatePage>;

  const device = (id: string, data: object) => ({ id, name: id, ...data });
  // The async variant also lets promises settle between the timers, which the answers of the cloud
  // need.
  const poll = () => vi.advanceTimersByTimeAsync(10_010);
  const open = async () => {
    fixture = TestBed.createComponent(UpdatePage);
    document.body.append(fixture.nativeElement);
    fixture.nativeElement.dispatchEvent(new CustomEvent('ionViewWillEnter'));
    await poll();
    return fixture.componentInstance;
  };
  const setMaintenance = (data: MaintenanceData) => (cloud.records['sites/s/maintenance'] = data);

  beforeEach(() => {
    // In Kolkata, this is Tuesday at 16:30.
    vi.useFakeTimers({ now: Date.parse('2026-03-10T11:00:00Z') });
    cloud = openSiteWithServicesForTests();
    cloud.records['sites/s/inventory'] = { elements: [device('a', { isUpToDate: true })] };
  });

  afterEach(() => {
    // The page goes first, while the clock is still simulated, so that its timers end on the clock
    // they were started on.
    fixture.destroy();
    vi.useRealTimers();
  });

  it('shows the result of an update that ran while the page was open', async () => {
    setMaintenance({ state: 'downloading-installing', updatePercentage: 62, currentVersion: '4.2' });
    const page = await open();
    expect(page.tell()).toEqual({
      title: 'software-update.new-software-being-installed',
      description: '',
      progress: [62, ''],
      devices: false,
    });

    // Leaving maintenance after the page has seen it running is what counts as a finished update.
    setMaintenance({ state: 'not-in-maintenance', currentVersion: '4.3' });
    cloud.records['sites/s/inventory'] = {
      elements: [
        device('a', { isUpToDate: true }),
        device('b', { isUpToDate: false, operationalState: 'active' }),
        device('c', { isUpToDate: false, operationalState: 'down' }),
      ],
    };
    await poll();
    // The counts come in the order updated, not updated but online, not updated and offline. The
    // last two make the bar "fair".
    expect(page.tell()).toMatchObject({ progress: [100, 'fair'], devices: [1, 1, 1] });
  });

  it('shows no result of earlier updates', async () => {
    setMaintenance({ state: 'not-in-maintenance', currentVersion: '4.3' });
    expect((await open()).tell()).toMatchObject({ description: '', devices: [undefined] });
  });

  // In Kolkata the deadlines are 15:00 and 15:20. A second earlier it is 14:59:59 and 15:19:59, so
  // the last full hours are 14:00 and 15:00. The first hour is 17:00 in both cases, from 16:30
  // plus one hour, rounded down.
  it.each([
    ['2026-03-11T09:30:00Z', ['Tue 17:00', 'Wed 14:00']],
    ['2026-03-11T09:50:00Z', ['Tue 17:00', 'Wed 15:00']],
  ])('lets an update due at %s be planned for the full hours before', async (deadline, range) => {
    setMaintenance({ state: 'not-in-maintenance', updateDeadline: Date.parse(deadline) / 1000 });
    expect((await open()).range()).toEqual(range);
  });

  it('shows the chosen day at once, and the stored one again when the cloud refuses', async () => {
    setMaintenance({ state: 'not-in-maintenance', day: 'sunday' });
    const page = await open();
    // From here on the cloud answers with an error instead of a record, so the page keeps Sunday
    // as the last day it has read.
    setMaintenance(400 as never);
    page.choose(Weekday.FRIDAY);
    expect(page.day).toBe(Weekday.FRIDAY);
    await vi.advanceTimersByTimeAsync(1000);
    expect(page.day).toBe(Weekday.FRIDAY);
    // By now the delay after the refusal is over, so the choice is dropped and the day read from
    // the cloud shows again.
    await vi.advanceTimersByTimeAsync(1010);
    expect(page.day).toBe(Weekday.SUNDAY);
  });
});
