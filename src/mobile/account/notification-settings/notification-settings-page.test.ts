/*
 * Checks when the notification settings page writes its switches to the cloud, and what it shows
 * while an answer is pending, after it and after a refusal. The page is built as a plain object
 * without its template, and the first read is answered before each test. A test then flips
 * switches, answers requests by hand through write, and moves a fake clock past the save period
 * and the delay after an error.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type NotificationSettingsData } from '@common/account/notification-settings';
import { NotificationSettingsPage } from './notification-settings-page';

const users = 'http://localhost:8101/api/users';
/**
 * Settings left out count as switched off, as the expected values in the tests show.
 */
const account = (notificationSettings: NotificationSettingsData) => ({ id: 'me', notificationSettings });
let http: HttpTestingController;
let page: NotificationSettingsPage;

beforeEach(() => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  http = TestBed.inject(HttpTestingController);
  page = TestBed.runInInjectionContext(() => new NotificationSettingsPage());
  http.expectOne(users).flush(account({ watchlistEmailNotificationsEnabled: true }));
});
afterEach(() => {
  // Fails the test if a request was sent that it didn't expect, which is how a surplus write is
  // noticed.
  http.verify();
  vi.useRealTimers();
});

/** The switches of the kinds of event, in the order of the page. */
const switches = () => [...page['notificationsMap']().values()].map(({ controls }) => controls.isMobileEnabled);
const flip = (index: number) => switches()[index].setValue(!switches()[index].value);
const shown = () => switches().map(({ value }) => value);

/** Answers the read that comes before each write, and returns the write. */
function write(held: NotificationSettingsData = {}) {
  http.expectOne({ method: 'GET', url: users }).flush(account(held));
  return http.expectOne({ method: 'PUT', url: users });
}

it('saves many quick changes in two writes, and keeps the latest choice on screen', () => {
  flip(0);
  // Meanwhile, another phone has switched on e-mails for these events.
  const first = write({ watchlistEmailNotificationsEnabled: true, connectionProblemEmailNotificationsEnabled: true });
  // Five kinds of event with two media each: the write carries all settings, not just the changed
  // one.
  expect(Object.keys(first.request.body.notificationSettings)).toHaveLength(10);
  expect(first.request.body.notificationSettings).toMatchObject({
    connectionProblemMobileNotificationsEnabled: true,
    connectionProblemEmailNotificationsEnabled: true,
    watchlistEmailNotificationsEnabled: true,
  });
  // The first flip was saved at once. These two fall within the same second, so they wait and
  // share the second write.
  flip(1);
  flip(2);
  const saved = first.request.body.notificationSettings;
  // This answer knows nothing of the two later flips, so the page must not put its values on the
  // switches.
  first.flush(account(saved));
  expect(shown()).toEqual([true, true, true, false, false]);
  vi.advanceTimersByTime(1_000);
  const second = write(saved);
  second.flush(account(second.request.body.notificationSettings));
  expect(shown()).toEqual([true, true, true, false, false]);
  vi.advanceTimersByTime(5_000);
});

it('saves a change that is undone before the cloud has answered', () => {
  flip(0);
  const first = write();
  flip(0);
  // The second save is compared with the write under way, where the switch is on. Compared with
  // the last answer, where it is off, the change would look like none and wouldn't be sent.
  vi.advanceTimersByTime(1_000);
  first.flush(account({ connectionProblemMobileNotificationsEnabled: true }));
  const second = write({ connectionProblemMobileNotificationsEnabled: true });
  expect(second.request.body.notificationSettings.connectionProblemMobileNotificationsEnabled).toBe(false);
  second.flush(account({}));
  expect(shown()[0]).toBe(false);
});

it('shows the saved values again if a switch that was tapped several times is refused', () => {
  flip(0);
  const refused = write();
  flip(0);
  flip(0);
  // The switch is on again, just as in the pending write, so this save sends nothing and the
  // refusal alone decides what is shown.
  vi.advanceTimersByTime(1_000);
  refused.flush(null, { status: 400, statusText: 'no' });
  vi.advanceTimersByTime(2_000);
  expect(shown()[0]).toBe(false);
});

it('sends waiting changes once when the page is left', () => {
  flip(0);
  write().flush(account({}));
  flip(1);
  // Leaving ends the waiting period early, so the write is expected without moving the clock.
  page.ionViewWillLeave();
  write().flush(account({}));
  vi.advanceTimersByTime(5_000);
});

it('shows the saved values again if the cloud refuses a change', () => {
  flip(0);
  write().flush(null, { status: 400, statusText: 'no' });
  // The refused choice stays visible for 2000 ms: at 1999 it is still on, and one millisecond
  // later it is off.
  vi.advanceTimersByTime(1_999);
  expect(shown()[0]).toBe(true);
  vi.advanceTimersByTime(1);
  expect(shown()).toEqual([false, false, false, false, false]);
});
