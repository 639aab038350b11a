/*
 * Checks, with faked timers and a simulated cloud, which time the page shows after a zone is
 * picked and whether leaving the page sends the choice again. Each test fills the cloud's records,
 * opens the page, picks a zone and lets time pass so that the page reads the cloud anew.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { TimeZonePage } from './time-zone-page';

/**
 * Inherits the logic with an empty template, so the tests read the signals directly.
 */
@Component({ selector: 'app-zone', template: '', host: { class: 'ion-page' } })
class Page extends TimeZonePage {}

async function openPage() {
  const fixture = TestBed.createComponent(Page);
  document.body.append(fixture.nativeElement);
  // No Ionic outlet runs here to announce that the page is entered, so the event is sent by hand.
  fixture.nativeElement.dispatchEvent(new CustomEvent('ionViewWillEnter'));
  await vi.advanceTimersByTimeAsync(100);
  return fixture;
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('shows the time in the new zone while the cloud still answers with that of the old one, also when opened again', async () => {
  vi.setSystemTime(new Date('2026-05-04T02:30:00Z'));
  const cloud = openSiteWithServicesForTests();
  const before = { timezoneIana: 'Asia/Kolkata', currentTimeStr: '2026-05-04T08:00:00' };
  cloud.records['sites/s/timezone'] = before;
  const fixture = await openPage();
  expect(fixture.componentInstance['siteDateTime']()).toContain('8:00');
  fixture.componentInstance['timezoneChange']('Asia/Tokyo');
  // 02:30 UTC is 8:00 in Kolkata (+5:30) and 11:30 in Tokyo (+9).
  expect(fixture.componentInstance['siteDateTime']()).toContain('11:30');
  await vi.advanceTimersByTimeAsync(5000);
  expect(fixture.componentInstance['siteDateTime']()).toContain('11:30');
  fixture.destroy();
  const page = (await openPage()).componentInstance;
  expect(page['siteDateTime']()).toContain('11:30');
  // The phone's clock still says 11:30, so 11:31 can only come from the cloud.
  cloud.records['sites/s/timezone'] = { timezoneIana: 'Asia/Tokyo', currentTimeStr: '2026-05-04T11:31:00' };
  await vi.advanceTimersByTimeAsync(20_000);
  expect(page['siteDateTime']()).toContain('11:31');
});

it.each<[string, object | number, string[]]>([
  ['a choice that got through stays as somebody else changes it later', { timezoneIana: 'Asia/Tokyo' }, []],
  ['a refused choice is sent once more on leaving', 400, ['PUT sites/s/timezone']],
])('%s', async (_, answer, sentOnLeaving) => {
  const cloud = openSiteWithServicesForTests();
  cloud.records['sites/s/timezone'] = { timezoneIana: 'Asia/Kolkata' };
  const fixture = await openPage();

  cloud.records['sites/s/timezone'] = answer;
  fixture.componentInstance['timezoneChange']('Asia/Tokyo');
  await vi.advanceTimersByTimeAsync(10);
  cloud.records['sites/s/timezone'] = { timezoneIana: 'Asia/Dubai' };
  await vi.advanceTimersByTimeAsync(10_100);
  // Drops the calls made so far, so that only those sent on leaving are compared.
  cloud.takeCalls();
  fixture.destroy();
  await vi.advanceTimersByTimeAsync(10);
  expect(cloud.takeCalls().filter((call) => call.startsWith('PUT'))).toEqual(sentOnLeaving);
});
