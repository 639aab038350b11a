import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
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

  override update(changes: UserAccountChanges, options?: WriteOptions): Observable<UserAccount> {
    return super.update(changes, options).pipe(answeredAs(UserAccount));
  }

  generateTechSupportId(body: { siteOwnerEmail: string }): Observable<TechSupportCode> {
    return this.executeAction(body, {
      action: ApiTechSupportAction.GenerateTechSupportCode,
    }) as Observable<TechSupportCode>;
  }
}
