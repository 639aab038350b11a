/*
 * Lists the reasons why found devices can't form a planned site, as enum members that carry their
 * texts. Most reasons come from the cloud and are found by their `apiId`; the others have only an
 * `id`. `PotentialSite` uses both kinds: it translates the cloud's id into a member, and picks one
 * itself for the wired connection.
 */
import { type ApiPotentialSiteRequestError } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface PotentialSiteRequestErrorItem extends MemberItem<ApiPotentialSiteRequestError> {
  /**
   * Only some members have one. Read it through `getStrShort()`, which copes with those that
   * don't.
   */
  readonly strShort?: string;
  /** Whether the help about finding devices has a section for the error, with the id of the error. */
  readonly hasHelpSection?: boolean;
}

/** The reason why the found devices can't form the planned site. */
export class PotentialSiteRequestError extends BaseEnum<PotentialSiteRequestErrorItem> {
  /**
   * Static fields are set from top to bottom, so this list exists before the first `addMember`
   * call.
   */
  static readonly members: PotentialSiteRequestError[] = [];
  static readonly DEVICE_NUMBER_LIMIT_EXCEEDED = this.addMember({
    apiId: 'deviceNumberLimitExceeded',
    str: 'potential-site-request-error-enum.DEVICE_NUMBER_LIMIT_EXCEEDED.str',
    hasHelpSection: true,
  });
  static readonly NO_REGULATORY_DOMAINS_AVAILABLE = this.addMember({
    apiId: 'noRegulatoryDomainsAvailable',
    str: 'potential-site-request-error-enum.NO_REGULATORY_DOMAINS_AVAILABLE.str',
  });
  static readonly REGULATORY_DOMAIN_INCOMPATIBILITY_DETECTED = this.addMember({
    apiId: 'regulatoryDomainIncompatibilityDetected',
    str: 'potential-site-request-error-enum.REGULATORY_DOMAIN_INCOMPATIBILITY_DETECTED.str',
  });
  static readonly PRIVATE_MODE_NOT_SUPPORTED = this.addMember({
    apiId: 'privateModeNotSupported',
    str: 'potential-site-request-error-enum.PRIVATE_MODE_NOT_SUPPORTED.str',
    strShort: 'potential-site-request-error-enum.PRIVATE_MODE_NOT_SUPPORTED.strShort',
    hasHelpSection: true,
  });
  static readonly GATEWAY_MODE_NOT_SUPPORTED = this.addMember({
    apiId: 'gatewayModeNotSupported',
    str: 'potential-site-request-error-enum.GATEWAY_MODE_NOT_SUPPORTED.str',
  });
  /**
   * The name has the singular, the cloud's id the plural "Gateways", so neither can be derived
   * from the other.
   */
  static readonly MULTIPLE_GATEWAY_DETECTED = this.addMember({
    apiId: 'multipleGatewaysDetected',
    str: 'potential-site-request-error-enum.MULTIPLE_GATEWAY_DETECTED.str',
    strShort: 'potential-site-request-error-enum.MULTIPLE_GATEWAY_DETECTED.strShort',
    hasHelpSection: true,
  });
  /** The app checks this itself. The cloud doesn't report it. */
  static readonly DEVICE_WIRED_CONNECTION_NOT_SUPPORTED = this.addMember({
    id: 'deviceWiredConnectionNotSupported',
    str: 'potential-site-request-error-enum.DEVICE_WIRED_CONNECTION_NOT_SUPPORTED.str',
    hasHelpSection: true,
  });
  /**
   * An id that no member has ends up here: the cloud's "somethingNew" gives this member, not
   * undefined.
   */
  static readonly UNKNOWN_ERROR = this.addMember({
    id: 'unknownError',
    str: 'potential-site-request-error-enum.UNKNOWN_ERROR.str',
  });
  /**
   * Must stay below `UNKNOWN_ERROR`, which would still be undefined further up.
   */
  static readonly fallback = this.UNKNOWN_ERROR;

  /**
   * Members without the flag give false, not undefined.
   */
  get hasHelpSection(): boolean {
    return !!this.memberItem.hasHelpSection;
  }

  getStrShort(): string {
    return this.memberItem.strShort ?? this.getStr();
  }
}
