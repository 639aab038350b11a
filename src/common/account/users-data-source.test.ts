/*
 * Checks the requests that `UsersDataSource` sends and the models it returns, then the conversion
 * of notification flags without any request. `exchange` takes a call and a prepared reply, and
 * gives back what was sent and what the caller received.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';
import { UserAccount } from './user-account';
import { CountryCode } from '@common/vocabulary/country-code';
import { exchange, openSiteForTests } from '@common/session/exchange-for-tests';
import { UsersDataSource } from './users-data-source';

/**
 * Sparse on purpose: it has no support codes and a single flag, so the tests also cover the
 * defaults of `UserAccount`.
 */
const record = {
  id: 'u1',
  email: 'owner@example.com',
  isMfaEnabled: false,
  isMspUserAccount: false,
  promotionalOffersEmailEnabled: true,
  countryCode: 'CA',
  notificationSettings: { watchlistEmailNotificationsEnabled: true },
} as const;

describe('the account of the user', () => {
  let users: UsersDataSource;

  beforeEach(() => {
    openSiteForTests();
    users = TestBed.inject(UsersDataSource);
  });

  it('writes only the given members, and gets the whole account', () => {
    // Only the recovery address may be in the body, although the reply is the full record.
    const { sent, answer } = exchange(users.update({ recoveryEmail: 'me@example.com' }), record);
    expect(sent).toEqual(['PUT', 'users', { recoveryEmail: 'me@example.com' }]);
    expect(answer?.countryCode).toBe(CountryCode.fromId('CA'));
    expect(answer?.techSupportCodes).toEqual([]);
    // This has to come after the check for an empty list and before the read below, which expects
    // the new code to be remembered.
    expect(exchange(users.generateTechSupportId({ siteOwnerEmail: record.email }), { code: '12' })).toEqual({
      sent: ['POST', 'users?action=generateTechSupportCode', { siteOwnerEmail: record.email }],
      answer: { code: '12' },
    });
    // The cloud may still answer without the new code.
    expect(exchange(users.getOnce(), record).answer?.techSupportCodes).toEqual([{ code: '12' }]);
    // No id is in the path, and the body is null.
    expect(exchange(users.delete(), {}).sent).toEqual(['DELETE', 'users', null]);
  });

  it('writes all ten flags of the notifications', () => {
    const account = new UserAccount(record);
    const edited = account.clone();
    // Index 2 is `DEVICE_CAPACITY`, the third member of `NotificationSetting`, whose flags begin
    // with `deviceOverload`.
    edited.notificationSettingsMapping[2].isMobileEnabled = true;
    const flags = {
      connectionProblemMobileNotificationsEnabled: false,
      connectionProblemEmailNotificationsEnabled: false,
      deviceProblemMobileNotificationsEnabled: false,
      deviceProblemEmailNotificationsEnabled: false,
      deviceOverloadMobileNotificationsEnabled: false,
      deviceOverloadEmailNotificationsEnabled: false,
      watchlistMobileNotificationsEnabled: false,
      watchlistEmailNotificationsEnabled: true,
      newSoftwareMobileNotificationsEnabled: false,
      newSoftwareEmailNotificationsEnabled: false,
    };
    // The original must still have its old flags, which shows that the clone doesn't share the
    // sets of media. The edited copy differs in one flag only.
    expect(account.prepareData()).toEqual({ promotionalOffersEmailEnabled: true, notificationSettings: flags });
    expect(edited.notificationSettingsToApi()).toEqual({ ...flags, deviceOverloadMobileNotificationsEnabled: true });
  });
});
