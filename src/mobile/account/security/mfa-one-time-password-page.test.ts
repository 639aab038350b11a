/*
 * Checks how the last enrolment step tells a wrong code from a right one whose answer was lost.
 * Each test sets the answer of `verifyMfa` and the `users` record of the cloud for tests, then
 * calls `activate()` and lets the fake clock run. The outcome shows in two places: a notification
 * stands for success, `errorMsg` for failure.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ElementRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, throwError } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { UsersDataSource } from '@common/account/users-data-source';
import { type CloudForTests } from '@common/session/cloud-for-tests';
import { SecurityService } from '@common/session/security-service';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { NotificationDisplayService } from '@mobile/shell/notification-display-service';
import { EnrolmentSteps } from './enrolment-steps';
import { MfaOneTimePasswordPage } from './mfa-one-time-password-page';

const verifyMfa = vi.fn();
const showNotification = vi.fn();
let cloud: CloudForTests;
let page: MfaOneTimePasswordPage;

beforeEach(() => {
  vi.useFakeTimers();
  showNotification.mockReset();
  TestBed.configureTestingModule({
    providers: [
      { provide: ElementRef, useValue: new ElementRef(document.body) },
      {
        provide: SecurityService,
        useValue: { getCurrentUser: () => 'me', verifyMfa, translatedSSOErrorStr: () => 'refused' },
      },
      { provide: NotificationDisplayService, useValue: { showNotification } },
      { provide: EnrolmentSteps, useValue: { received: () => ({}), end: () => {} } },
    ],
  });
  cloud = openSiteWithServicesForTests();
  // The fields of the page call `inject()`, so it must be made in an injection context. No
  // template is rendered.
  page = TestBed.runInInjectionContext(() => new MfaOneTimePasswordPage());
});
afterEach(() => vi.useRealTimers());

it.each([
  ['a refused code is wrong, although another phone has switched the second factor on', [400], 'refused'],
  ['a code that is refused after a lost answer was right the first time', [504, 400], 'enabled'],
])('%s', async (_, statuses, expected) => {
  // With [504, 400], the first round finds the account still off and keeps the error, but the page
  // remembers the lost answer. The 400 of the second round therefore leads to another look at the
  // account, which is on by then.
  for (const status of statuses) {
    verifyMfa.mockReturnValue(throwError(() => new HttpErrorResponse({ status })));
    cloud.records['users'] = { id: 'me', isMfaEnabled: status === 400 };
    page['activate']();
    await vi.advanceTimersByTimeAsync(100);
  }
  expect(showNotification.mock.calls.length ? 'enabled' : page['errorMsg']()).toBe(expected);
});

it('the second factor shows as switched on, even if the cloud still says that it is off', async () => {
  verifyMfa.mockReturnValue(of({}));
  cloud.records['users'] = { id: 'me', isMfaEnabled: false };
  page['activate']();
  // Asked for after the success, while the record still says false, so the true can come only from
  // the change that the page has announced.
  const account = firstValueFrom(TestBed.inject(UsersDataSource).getOnce());
  await vi.advanceTimersByTimeAsync(100);
  expect((await account).isMfaEnabled).toBe(true);
});
