/*
 * Lists the ways in which a port can ask for authentication: not at all, once for the port, or for
 * the clients. The members carry translation keys, not finished texts.
 */
import { type ApiPortAuthenticationType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** 802.1X access control of a port. */
export class PortAuthenticationType extends BaseEnum<MemberItem<ApiPortAuthenticationType>> {
  /**
   * Static fields are set from top to bottom, so this array must stay above the `addMember` calls.
   */
  static readonly members: PortAuthenticationType[] = [];
  /**
   * Declared with `id` where the other two have `apiId`, so it names no API value of its own.
   */
  static readonly NO_AUTHENTICATION = this.addMember({
    id: 'noAuthentication',
    str: 'port-authentication-type-enum.NO_AUTHENTICATION.str',
    title: 'port-authentication-type-enum.NO_AUTHENTICATION.title',
    description: 'port-authentication-type-enum.NO_AUTHENTICATION.description',
  });
  static readonly PORT_BASED = this.addMember({
    apiId: 'portBased',
    str: 'port-authentication-type-enum.PORT_BASED.str',
    title: 'port-authentication-type-enum.PORT_BASED.title',
    description: 'port-authentication-type-enum.PORT_BASED.description',
  });
  static readonly CLIENT_BASED = this.addMember({
    apiId: 'clientBased',
    str: 'port-authentication-type-enum.CLIENT_BASED.str',
    title: 'port-authentication-type-enum.CLIENT_BASED.title',
    description: 'port-authentication-type-enum.CLIENT_BASED.description',
  });
}
