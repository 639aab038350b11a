import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface GuestPortalUserAccessModeItem extends MemberItem {
  readonly isAuthenticationRequired: boolean;
}

/** How an external guest portal grants access. The settings store it as a flag. */
export class GuestPortalUserAccessMode extends BaseEnum<GuestPortalUserAccessModeItem> {
  static readonly members: GuestPortalUserAccessMode[] = [];
  static readonly USER_AUTHENTICATION = this.addMember({
    id: 'user-authentication',
    str: 'guest-portal-user-access-mode-enum.USER_AUTHENTICATION.str',
    description: 'guest-portal-user-access-mode-enum.USER_AUTHENTICATION.description',
    isAuthenticationRequired: true,
  });
  static readonly GUEST_PORTAL_ACKNOWLEDGEMENT = this.addMember({
    id: 'guest-portal-acknowledgement',
    str: 'guest-portal-user-access-mode-enum.GUEST_PORTAL_ACKNOWLEDGEMENT.str',
    description: 'guest-portal-user-access-mode-enum.GUEST_PORTAL_ACKNOWLEDGEMENT.description',
    isAuthenticationRequired: false,
  });

  static fromIsAuthenticationRequiredValue(isAuthenticationRequired: boolean | undefined): GuestPortalUserAccessMode {
    return isAuthenticationRequired ? this.USER_AUTHENTICATION : this.GUEST_PORTAL_ACKNOWLEDGEMENT;
  }

  isAuthenticationRequired(): boolean {
    return this.memberItem.isAuthenticationRequired;
  }
}
