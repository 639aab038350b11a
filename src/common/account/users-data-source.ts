/*
 * Reads, changes and deletes the signed-in account, and requests codes for technical support. A
 * new code is also entered into `openChanges`, so that later reads show it even if the cloud's
 * record still lacks it.
 */
import { Injectable } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import { type TechSupportCode, UserAccount, type UserAccountChanges } from './user-account';
import { answeredAs } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { ApiTechSupportAction } from '@common/vocabulary/api-enums';

/** The account of the signed-in user. */
@Injectable({ providedIn: 'root' })
export class UsersDataSource extends RestDataSource<UserAccount> {
  protected readonly resourcePath = 'users';
  protected readonly objectType = UserAccount;
  protected override readonly siteRelated = false;

  /**
   * A partial change is answered with the whole record, which becomes a `UserAccount` here.
   */
  override update(changes: UserAccountChanges, options?: WriteOptions): Observable<UserAccount> {
    return super.update(changes, options).pipe(answeredAs(UserAccount));
  }

  /** The account has the new code at once, since there should be only one. */
  generateTechSupportId(body: { siteOwnerEmail: string }): Observable<TechSupportCode> {
    const command = this.executeAction(body, { action: ApiTechSupportAction.GenerateTechSupportCode });
    return (command as Observable<TechSupportCode>).pipe(
      tap(({ code }) => {
        // Runs only when the command succeeds. Both ids are undefined, as the account is addressed
        // without a site or an id. The one-element list replaces earlier codes instead of adding
        // to them.
        this.openChanges.showWritten({ siteId: undefined, id: undefined, after: { techSupportCodes: [{ code }] } });
      }),
    );
  }
}
