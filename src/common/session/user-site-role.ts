import { type ApiUserSiteRole } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** The role of a user on a site, which defines what they can do there. */
export class UserSiteRole extends BaseEnum<MemberItem<ApiUserSiteRole>> {
  static readonly members: UserSiteRole[] = [];
  static readonly ADMINISTRATOR = this.addMember({
    apiId: 'administrator',
    str: 'user-site-role-enum.ADMINISTRATOR.str',
    description: 'user-site-role-enum.ADMINISTRATOR.description',
  });
  static readonly OPERATOR = this.addMember({
    apiId: 'operator',
    str: 'user-site-role-enum.OPERATOR.str',
    description: 'user-site-role-enum.OPERATOR.description',
  });
}
