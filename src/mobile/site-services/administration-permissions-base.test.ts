import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { Administration, type SiteAccountData } from '@common/sites/administration';
import { Site, type SiteData } from '@common/sites/site';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { AdministrationPermissionsBase } from './administration-permissions-base';

@Injectable({ providedIn: 'root' })
class Permissions extends AdministrationPermissionsBase {}

const account = (data: Partial<SiteAccountData>): SiteAccountData => ({
  userId: 'a',
  email: 'a@x.test',
  isActivated: true,
  isCurrentUser: false,
  isPrimaryAccount: false,
  isLocked: false,
  isMfaEnabled: false,
  roleOnSite: 'administrator',
  ...data,
});
const me = account({ isCurrentUser: true });
const owner = account({ isCurrentUser: true, isPrimaryAccount: true });
const invited = account({ isActivated: false });
const operator = account({ roleOnSite: 'operator' });
const locked = account({ isLocked: true });

/**
 * The letters stand for the permitted actions on the last account: revoke, transfer, cancel, lock, delete the site and
 * grant access to another.
 */
it.each<[string, SiteAccountData[], Partial<SiteData>, string]>([
  ['the only administrator', [owner], {}, 'transfer lock delete grant'],
  ['the only administrator beside an invitation', [invited, me], {}, 'transfer delete grant'],
  ['one of two administrators', [owner, account({})], {}, 'revoke transfer lock delete grant'],
  ['an operator', [owner, operator], {}, 'revoke transfer lock delete grant'],
  ['an invitation', [owner, invited], {}, 'cancel lock delete grant'],
  ['an operator, the third account', [owner, invited, operator], {}, 'revoke transfer lock delete'],
  ['a locked account, for a second administrator', [me, locked], {}, 'delete grant'],
  ['a locked account, for the first one', [owner, locked], {}, 'revoke transfer lock delete grant'],
  ['an administrator, for an operator', [account({}), account({})], { userRoleOnSite: 'operator' }, ''],
  [
    'an operator leaving',
    [account({}), { ...operator, isCurrentUser: true }],
    { userRoleOnSite: 'operator' },
    'revoke',
  ],
  ['any account while a provider manages the site', [owner, account({})], { mspId: 'p' }, ''],
])('%s', (_, accounts, site, expected) => {
  TestBed.inject(SelectedSiteService).setSelected(
    new Site({ id: 'a', name: 'Home', timezoneIana: 'Europe/Paris', ...site }),
  );
  const permissions = TestBed.inject(Permissions);
  permissions.administration.set(new Administration({ siteName: 'Home', accounts }));
  const last = permissions.administration()!.accounts.at(-1)!;
  const permitted = {
    revoke: permissions.revokePermitted(last),
    transfer: permissions.transferPermitted(last),
    cancel: permissions.cancelActivationPermitted(last),
    lock: permissions.lockUnlockPermitted(),
    delete: permissions.deleteSitePermitted(),
    grant: permissions.grantPermitted(),
  };
  expect(
    Object.entries(permitted)
      .filter(([, isPermitted]) => isPermitted)
      .map(([name]) => name)
      .join(' '),
  ).toBe(expected);
});
