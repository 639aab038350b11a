import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { type TechSupportCode, UserAccount, type UserAccountChanges, type UserAccountData } from './user-account';
import { answeredAs, RestDataSource } from '@common/session/rest-data-source';
import { ApiTechSupportAction } from '@common/vocabulary/api-enums';

export class UserAccountContainer {
  readonly user: UserAccount;

  constructor(reply: UserAccountData) {
    this.user = new UserAccount(reply);
  }

  getEntity(id: string): UserAccount | undefined {
    return this.user.id === id ? this.user : undefined;
  }
}

/** The signed-in user's own account; `delete()` ends it. */
@Injectable({ providedIn: 'root' })
export class UsersDataSource extends RestDataSource<UserAccountContainer> {
  protected readonly resourcePath = 'users';
  protected readonly objectType = UserAccountContainer;
  protected override readonly siteRelated = false;

  override update(changes: UserAccountChanges): Observable<UserAccount> {
    return super.update(changes).pipe(answeredAs(UserAccount));
  }

  generatetechSupportId(body: { siteOwnerEmail: string }): Observable<TechSupportCode> {
    return this.executeAction(body, {
      action: ApiTechSupportAction.GenerateTechSupportCode,
    }) as Observable<TechSupportCode>;
  }
}
