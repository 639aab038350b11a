import { type ApiGuestPortalType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** The kind of page that guests see first. */
export class GuestPortalType extends BaseEnum<MemberItem<ApiGuestPortalType>> {
  static readonly members: GuestPortalType[] = [];
  static readonly INTERNAL_ACKNOWLEDGED = this.addMember({
    apiId: 'internalAck',
    str: 'guest-portal-type-enum.INTERNAL_ACKNOWLEDGED.str',
  });
  static readonly EXTERNAL = this.addMember({ apiId: 'external', str: 'guest-portal-type-enum.EXTERNAL.str' });
  /** Can't be chosen any more, but some sites still have it. */
  static readonly FACEBOOK = this.addMember({ apiId: 'facebook', str: 'guest-portal-type-enum.FACEBOOK.str' });
}
