import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { Administration } from './administration';
import { RestDataSource } from '@common/session/rest-data-source';
import { type ApiAdministrationAction } from '@common/vocabulary/api-enums';
import { type UserSiteRole } from '@common/session/user-site-role';

/** Name and accounts of the selected site; `update({ siteName })` renames it. */
@Injectable({ providedIn: 'root' })
export class AdministrationDataSource extends RestDataSource<Administration> {
  protected readonly resourcePath = 'administration';
  protected readonly objectType = Administration;

  addAccount(email: string, role: UserSiteRole): Observable<unknown> {
    return this.executeAccountAction('addAccount', { email, roleOnSite: role.getApiId() });
  }

  /** Takes back an invitation too. */
  revokeAccount(email: string): Observable<unknown> {
    return this.executeAccountAction('removeAccount', { email });
  }

  transferAccount(currentAccountEmail: string, newAccountEmail: string): Observable<unknown> {
    return this.executeAccountAction('replaceAccount', { currentAccountEmail, newAccountEmail });
  }

  lockAccount(accountId: string): Observable<unknown> {
    return this.executeAccountAction('lockAccount', { accountId });
  }

  unlockAccount(accountId: string): Observable<unknown> {
    return this.executeAccountAction('unlockAccount', { accountId });
  }

  private executeAccountAction(action: ApiAdministrationAction, body: object): Observable<unknown> {
    return this.executeAction(body, { action });
  }
}
