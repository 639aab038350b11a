/*
 * Checks the values of form fields and picks the text for a broken rule. A rule gives null or an
 * object keyed by an id from `Errors`, and the text methods lead from that id to a translation
 * key. Methods starting with `validate` or `check` judge at once, those starting with `get` mostly
 * build validators for later, and those starting with `set` put a list of rules on a control.
 * Rules that compare several fields are async validators and go through `checkWithOthers`, so that
 * a change of one field also updates the errors of the others.
 */
import { Validators, type AbstractControl, type AsyncValidatorFn, type ValidatorFn } from '@angular/forms';
import { IpAssignmentScheme } from '@common/networks/ip-assignment-scheme';
import { type DhcpScope } from '@common/networks/dhcp-scope';
import { checkWithOthers, errorIf, firstErrorText, holds, isEmpty, setValidation, type RuleResult } from './form-rules';
import { type IpReservation } from '@common/networks/ip-reservation';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';
import { IpV4Subnet } from '@common/vocabulary/ip-v4-subnet';

/**
 * A function is asked again at each check, so it can supply a list that is loaded or replaced
 * after the validator was made.
 */
type ListSource<Item> = readonly Item[] | (() => readonly Item[]);

interface DeviceWithAddress {
  id: string;
  configuredIpAssignmentScheme?: IpAssignmentScheme;
  managementIpAddress: string;
}

/**
 * One number from 0 to 255 without leading zeros: "10" fits, "010" and "256" don't. It is the
 * source of a pattern, hence the doubled backslashes.
 */
const IP_V4_OCTET = '(25[0-5]|2[0-4]\\d|1\\d\\d|[1-9]?\\d)';
/**
 * Has no anchors, so that it can be part of a longer pattern. `IP_V4_REGEX` adds them to test a
 * whole value.
 */
const IP_V4 = `${IP_V4_OCTET}(\\.${IP_V4_OCTET}){3}`;
/**
 * One to 63 letters, digits or hyphens (1 + 61 + 1), with no hyphen at either end. It lists small
 * letters only, so a pattern made of it needs the flag `i`.
 */
const HOSTNAME_LABEL = '[a-z0-9]([a-z0-9-]{0,61}[a-z0-9])?';

/**
 * The rules for the fields of forms, and the text that a field shows for a broken rule. An empty value breaks only the
 * rules that require a value.
 */
export class CustomValidators {
  static readonly IPV4_MIN_LENGTH = 7;
  static readonly IPV4_MAX_LENGTH = 15;
  static readonly EMAIL_MIN_LENGTH = 10;
  static readonly EMAIL_MAX_LENGTH = 100;
  static readonly PASSWORD_MIN_LENGTH = 10;
  static readonly PASSWORD_MAX_LENGTH = 127;
  static readonly DOMAIN_NAME_MAX_LENGTH = 253;
  static readonly HOSTNAME_MAX_LENGTH = 253;
  static readonly DEVICE_NAME_MAX_LENGTH = 32;
  static readonly DEVICE_STACK_NAME_MAX_LENGTH = 32;
  static readonly PORT_NAME_MAX_LENGTH = 32;
  static readonly SITE_NAME_MAX_LENGTH = 32;

  /**
   * The domain needs at least one dot, so "a@localhost" fails. Like the other patterns here it has
   * no flag `g`; with it, `test` would remember its last position and give changing answers for
   * the same value.
   */
  static readonly EMAIL_REGEX = /^[a-zA-Z0-9.!#$%&’*+/=?^_`{|}~-]+@[a-zA-Z0-9-]+(\.[a-zA-Z0-9-]+)+$/;
  /** Tests only how the text begins, so any path may follow. */
  static readonly URL_REGEX = new RegExp(`^(https?://)?([a-z0-9][a-z0-9.-]*\\.[a-z.]{2,63}|${IP_V4})`, 'i');
  /**
   * Needs at least two labels, the last of letters only, which keeps out "localhost" and 10.0.0.1.
   * A label may start with an underscore, as in "_dmarc.example.com", and one dot may end the
   * name.
   */
  static readonly DOMAIN_NAME_REGEX = /^(([a-z0-9]|[a-z0-9_][a-z0-9_-]{0,61}[a-z0-9])\.)+[a-z]{2,63}\.?$/i;
  static readonly HOSTNAME_REGEX = new RegExp(`^${HOSTNAME_LABEL}(\\.${HOSTNAME_LABEL})*$`, 'i');
  static readonly IP_V4_REGEX = new RegExp(`^${IP_V4}$`);
  /**
   * `IP_V4_REGEX` allows 0 in every place; this finds the addresses whose first number is 0.
   */
  static readonly IP_V4_FIRST_ZERO_REGEX = /^0\./;
  static readonly ALPHA_LOWER_CHAR_REGEX = /[a-z]/;
  static readonly ALPHA_UPPER_CHAR_REGEX = /[A-Z]/;
  static readonly DIGIT_CHAR_REGEX = /\d/;
  /**
   * Matches the empty text, too, so a rule that uses it has to deal with empty values itself.
   */
  static readonly DIGIT_ONLY_REGEX = /^\d*$/;
  /** Printable ASCII characters other than letters, digits and the space. */
  static readonly SPECIAL_CHAR_REGEX = /[!-/:-@[-`{-~]/;
  /** Finds a character that is neither letter nor digit nor in `SPECIAL_CHAR_REGEX`. */
  static readonly INVALID_SPECIAL_CHAR_REGEX = /[^!-~]/;
  /** Finds a character that is not printable ASCII, or is one of ", ^ and `. */
  static readonly BASIC_CHARSET_REGEX = /[^ !#-\]_a-~]/;

  /** `id` is the key of the error in the control's `errors`, `str` the translation key of its text. */
  static readonly Errors = {
    REQUIRED: { id: 'required', str: 'custom-validators.REQUIRED.str' },
    REQUIRED_LIST: { id: 'requiredList', str: 'custom-validators.REQUIRED_LIST.str' },
    INVALID_FORMAT: { id: 'invalid-format', str: 'custom-validators.INVALID_FORMAT.str' },
    INVALID_FILE_TYPE: { id: 'invalid-file-type', str: 'custom-validators.INVALID_FILE_FORMAT.str' },
    RANGE: { id: 'range', str: 'custom-validators.RANGE.str' },
    MIN: { id: 'min', str: 'custom-validators.MIN.str' },
    MAX: { id: 'max', str: 'custom-validators.MAX.str' },
    minlength: { id: 'minlength', str: 'custom-validators.MIN_LENGTH.str' },
    maxlength: { id: 'maxlength', str: 'custom-validators.MAX_LENGTH.str' },
    MAX_LENGTH_LIST: { id: 'maxlengthList', str: 'custom-validators.MAX_LENGTH_LIST.str' },
    CHARACTERS_OVER: { id: 'charactersOver', str: 'custom-validators.CHARACTERS_OVER.str' },
    DECIMALS_NOT_ACCEPTED: { id: 'decimalsNotAccepted', str: 'custom-validators.DECIMALS_NOT_ACCEPTED.str' },
    UNSUPPORTED_DOUBLE_QUOTE: { id: 'unsupportedDoubleQuote', str: 'custom-validators.UNSUPPORTED_DOUBLE_QUOTE.str' },
    INVALID_CHARACTER: { id: 'invalidCharacter', str: 'custom-validators.INVALID_CHARACTER.str' },
    INVALID_EMAIL: { id: 'invalidEmail', str: 'custom-validators.INVALID_EMAIL.str' },
    INVALID_URL: { id: 'invalidUrl', str: 'custom-validators.INVALID_URL.str' },
    INVALID_URL_PROTOCOL_REQUIRED: {
      id: 'invalidUrlProtocolRequired',
      str: 'custom-validators.INVALID_URL_PROTOCOL_REQUIRED.str',
    },
    INVALID_HTTP_ONLY_URL_PROTOCOL_REQUIRED: {
      id: 'invalidHttpOnlyUrlProtocolRequired',
      str: 'custom-validators.INVALID_HTTP_ONLY_URL_PROTOCOL_REQUIRED.str',
    },
    INVALID_DOMAIN_NAME: { id: 'invalidDomainName', str: 'custom-validators.INVALID_DOMAIN_NAME.str' },
    DUPLICATE_DOMAIN_NAME: { id: 'duplicateDomainName', str: 'custom-validators.DUPLICATE_DOMAIN_NAME.str' },
    OVERLAP_DOMAIN_NAME: { id: 'overlapDomainName', str: 'custom-validators.OVERLAP_DOMAIN_NAME.str' },
    INVALID_HOSTNAME: { id: 'invalidHostname', str: 'custom-validators.INVALID_HOSTNAME.str' },
    INVALID_IP_V4_ADDRESS: { id: 'invalidIpV4Address', str: 'custom-validators.INVALID_IP_V4_ADDRESS.str' },
    INVALID_IP_V4_MASK: { id: 'invalidIpV4Mack', str: 'custom-validators.INVALID_IP_V4_MASK.str' },
    INVALID_DNS_DISTINCT_PRIMARY_SECONDARY: {
      id: 'invalidDnsDistinctPrimarySecondary',
      str: 'custom-validators.INVALID_DNS_DISTINCT_PRIMARY_SECONDARY.str',
    },
    INVALID_DOMAIN_NAME_OR_IP: { id: 'invalidDomainNameOrIp', str: 'custom-validators.INVALID_DOMAIN_NAME_OR_IP.str' },
    INVALID_HOSTNAME_OR_IP: { id: 'invalidHostnameOrIp', str: 'custom-validators.INVALID_HOSTNAME_OR_IP.str' },
    INVALID_TIME_HHMM: { id: 'invalidTimeHHMM', str: 'custom-validators.INVALID_TIME_HHMM.str' },
    INVALID_TIME_HHMM_A: { id: 'invalidTimeHHMMA', str: 'custom-validators.INVALID_TIME_HHMM_A.str' },
    INVALID_ADMIN_PASSWORD: { id: 'invalidAdminPassword', str: 'custom-validators.INVALID_ADMIN_PASSWORD.str' },
    INVALID_ADMIN_PASSWORD_SPECIAL_CHARACTER: {
      id: 'invalidAdminPasswordSpecialCharacters',
      str: 'custom-validators.INVALID_ADMIN_PASSWORD_SPECIAL_CHARACTER.str',
    },
    INVALID_IP_ADDRESS: { id: 'invalidIpAddress', str: 'custom-validators.INVALID_IP_ADDRESS.str' },
    INVALID_MAC_ADDRESS: { id: 'invalidMacAddress', str: 'custom-validators.INVALID_MAC_ADDRESS.str' },
    INVALID_CONFIRMATION_CODE: {
      id: 'invalidConfirmationCode',
      str: 'custom-validators.INVALID_CONFIRMATION_CODE.str',
    },
    INVALID_IP_V4_GATEWAY_ON_SAME_SUBNET: {
      id: 'invalidIpV4SameSubnet',
      str: 'custom-validators.INVALID_IP_V4_GATEWAY_ON_SAME_SUBNET.str',
    },
    INVALID_IP_V4_DIFFERENT_THAN_GATEWAY: {
      id: 'invalidIpV4Subnet',
      str: 'custom-validators.INVALID_IP_V4_DIFFERENT_THAN_GATEWAY.str',
    },
    MAX_SIZE: { id: 'maxSize', str: 'custom-validators.MAX_SIZE.str' },
    DUPLICATE: { id: 'duplicate', str: 'custom-validators.DUPLICATE.str' },
    DUPLICATE_EXISTING_DHCP_LEASE: {
      id: 'duplicate-existing-dhcp-lease',
      str: 'custom-validators.DUPLICATE_EXISTING_DHCP_LEASE.str',
    },
    DUPLICATE_EXISTING_DHCP_RESERVATION: {
      id: 'duplicate-existing-dhcp-reservation',
      str: 'custom-validators.DUPLICATE_EXISTING_DHCP_RESERVATION.str',
    },
    IP_ADDRESS_NOT_IN_SUBNET: {
      id: 'ip-address-not-in-subnet',
      str: 'custom-validators.IP_ADDRESS_NOT_IN_SUBNET.str',
    },
    RESERVED_IP_ADDRESS: { id: 'reserved-ip-address', str: 'custom-validators.RESERVED_IP_ADDRESS.str' },
    EMAIL_NOT_A_MATCH: { id: 'emailNotAMatch', str: 'custom-validators.EMAIL_NOT_A_MATCH.str' },
    NO_CHANNEL_SELECTED: { id: 'noChannelSelected', str: 'custom-validators.NO_CHANNEL_SELECTED.str' },
    DUPLICATE_STATIC_IP: { id: 'duplicateStaticIp', str: 'custom-validators.DUPLICATE_STATIC_IP.str' },
  } as const;

  /** Translation keys of the errors' texts, by the `id` of the error. */
  static readonly errorsMapping: ReadonlyMap<string, string> = new Map(
    Object.values(CustomValidators.Errors).map(({ id, str }) => [id, str]),
  );

  // Text

  static validateBasicCharsetValue(value: string | null | undefined): RuleResult {
    // The pattern finds a forbidden character, so a hit is the error, unlike with the patterns
    // given to `mustMatch`.
    return errorIf(holds(value, CustomValidators.BASIC_CHARSET_REGEX), CustomValidators.Errors.INVALID_CHARACTER.id);
  }

  static validateBasicCharsetControl(control: AbstractControl): RuleResult {
    return CustomValidators.validateBasicCharsetValue(control.value);
  }

  /**
   * For fields that forbid only the double quote. `validateBasicCharsetValue` refuses it as well,
   * among other characters.
   */
  static validateNoDoubleQuotes(control: AbstractControl): RuleResult {
    return errorIf(holds(control.value, /"/), CustomValidators.Errors.UNSUPPORTED_DOUBLE_QUOTE.id);
  }

  /** The cloud limits a text by its bytes in UTF-8, not by its characters. */
  static validateMaxSize(value: unknown, max: number): RuleResult {
    // Null and undefined count as an empty text of 0 bytes. "é" takes two bytes, so 17 of them
    // have a size of 34.
    const size = new TextEncoder().encode(String(value ?? '')).length;
    // A size equal to `max` is still valid. The error has the same two fields as that of Angular's
    // `maxLength`.
    return size > max ? { [CustomValidators.Errors.MAX_SIZE.id]: { requiredLength: max, actualLength: size } } : null;
  }

  static maxSize(max: number): ValidatorFn {
    return (control) => CustomValidators.validateMaxSize(control.value, max);
  }

  /**
   * Gives a list to spread or pass on. Angular merges errors in the order of the rules and
   * `getErrorStr` takes the first one with a text, so `required` stands in front.
   */
  static getVirtualPortNameValidation(required = false): ValidatorFn[] {
    return [...(required ? [Validators.required] : []), Validators.maxLength(CustomValidators.PORT_NAME_MAX_LENGTH)];
  }

  // E-mail addresses and passwords

  static validateEmail(control: AbstractControl): RuleResult {
    return mustMatch(control, CustomValidators.EMAIL_REGEX, CustomValidators.Errors.INVALID_EMAIL.id);
  }

  static setEmailValidation(control: AbstractControl, extra?: ValidatorFn): void {
    setValidation(control, [
      Validators.required,
      CustomValidators.validateBasicCharsetControl,
      CustomValidators.maxSize(CustomValidators.EMAIL_MAX_LENGTH),
      CustomValidators.validateEmail,
      ...(extra ? [extra] : []),
    ]);
  }

  /** Doesn't check the length: other rules do. */
  static validateAdminPassword(control: AbstractControl): RuleResult {
    // Null counts as an empty password, which fails below because it lacks all four kinds of
    // characters.
    const value: string = control.value ?? '';
    // Comes first so that a forbidden character is named as such. "Abcd fg1-x" has all four kinds
    // but is refused for its space.
    if (CustomValidators.INVALID_SPECIAL_CHAR_REGEX.test(value)) {
      return { [CustomValidators.Errors.INVALID_ADMIN_PASSWORD_SPECIAL_CHARACTER.id]: true };
    }
    // All four kinds must occur, at any place: "Ab1-" passes, "abcdefg1-x" lacks a capital letter.
    const isStrong =
      CustomValidators.isLowerCasePasswordCriteriaMet(value) &&
      CustomValidators.isUpperCasePasswordCriteriaMet(value) &&
      CustomValidators.isNumberPasswordCriteriaMet(value) &&
      CustomValidators.isSpecialCharPasswordCriteriaMet(value);
    return errorIf(!isStrong, CustomValidators.Errors.INVALID_ADMIN_PASSWORD.id);
  }

  /**
   * Adds the limits of 10 to 127 characters that `validateAdminPassword` leaves out. "Ab1-" passes
   * that rule and fails here.
   */
  static setPasswordValidation(control: AbstractControl, extra?: ValidatorFn): void {
    setValidation(control, [
      Validators.required,
      Validators.minLength(CustomValidators.PASSWORD_MIN_LENGTH),
      Validators.maxLength(CustomValidators.PASSWORD_MAX_LENGTH),
      CustomValidators.validateAdminPassword,
      ...(extra ? [extra] : []),
    ]);
  }

  /**
   * Counts ASCII letters only, so "é" doesn't meet it. Null is treated as an empty text and fails,
   * as in the four checks below.
   */
  static isLowerCasePasswordCriteriaMet(value: string | null): boolean {
    return CustomValidators.ALPHA_LOWER_CHAR_REGEX.test(value ?? '');
  }

  static isUpperCasePasswordCriteriaMet(value: string | null): boolean {
    return CustomValidators.ALPHA_UPPER_CHAR_REGEX.test(value ?? '');
  }

  static isNumberPasswordCriteriaMet(value: string | null): boolean {
    return CustomValidators.DIGIT_CHAR_REGEX.test(value ?? '');
  }

  /**
   * A space isn't a special character here.
   */
  static isSpecialCharPasswordCriteriaMet(value: string | null): boolean {
    return CustomValidators.SPECIAL_CHAR_REGEX.test(value ?? '');
  }

  /**
   * Not part of `validateAdminPassword`. It uses the same limit as `setPasswordValidation`, and
   * exactly 10 characters are enough.
   */
  static isMinLengthPasswordCriteriaMet(value: string | null): boolean {
    return (value ?? '').length >= CustomValidators.PASSWORD_MIN_LENGTH;
  }

  // Numbers

  static validateWholeNumber(value: unknown): RuleResult {
    // `parseFloat` reads the number at the start of a text: "1.0" gives 1 and passes, "1.5" is
    // refused. Null and "abc" give NaN.
    const number = parseFloat(String(value));
    // The test for finite numbers is needed because NaN and infinity leave NaN as the remainder,
    // which differs from 0 and would be reported as a decimal.
    return errorIf(Number.isFinite(number) && number % 1 !== 0, CustomValidators.Errors.DECIMALS_NOT_ACCEPTED.id);
  }

  static getWholeNumberValidation(): ValidatorFn {
    return (control) => CustomValidators.validateWholeNumber(control.value);
  }

  /** Accepts whole numbers only. */
  static getRangeValidation(min: number, max: number, required = false): ValidatorFn[] {
    const inRange: ValidatorFn = ({ value }) => {
      // The digits are tested first because `Number` alone would also take "1e1" as 10. Both ends
      // belong to the range.
      const isInRange = CustomValidators.DIGIT_ONLY_REGEX.test(value) && Number(value) >= min && Number(value) <= max;
      // The empty text passes only through `isEmpty`: in a range from 1 to 30 it would count as 0
      // and fail. The error carries the limits and the value.
      return isEmpty(value) || isInRange ? null : { [CustomValidators.Errors.RANGE.id]: { min, max, actual: value } };
    };
    return [...(required ? [Validators.required] : []), inRange];
  }

  /**
   * Uses Angular's own rules, so the errors are `min` and `max` instead of `range`, and a decimal
   * such as 2.5 within the limits passes, unlike with `getRangeValidation`.
   */
  static setRangeValidation(control: AbstractControl, min: number, max: number): void {
    setValidation(control, [Validators.min(min), Validators.max(max)]);
  }

  // Duplicates

  /** Numbers are compared by their value: "020" equals 20. */
  static checkForDuplicate<Item extends { id?: string }>(
    list: readonly Item[],
    id: string | undefined,
    field: keyof Item,
    value: unknown,
  ): RuleResult {
    // An item whose field is 0, empty or missing takes no value, so several items can share a VLAN
    // of 0.
    const isTaken = (taken: Item[keyof Item]) =>
      !!taken && (typeof taken === 'number' ? taken === Number(value) : String(taken) === String(value));
    // The item with the given `id` is the one being edited and may keep its value. Without this
    // exception, an unchanged entry would be its own duplicate.
    return errorIf(
      list.some((item) => item.id !== id && isTaken(item[field])),
      CustomValidators.Errors.DUPLICATE.id,
    );
  }

  static getCheckForDuplicateValidator<Item extends { id?: string }>(
    list: readonly Item[],
    id: string | undefined,
    field: keyof Item,
  ): ValidatorFn {
    // List and `id` are fixed when the validator is made. Items added to the same array later are
    // seen, but a new array isn't.
    return (control) => CustomValidators.checkForDuplicate(list, id, field, control.value);
  }

  /**
   * Compares strictly, without the conversion of `checkForDuplicate`: the text "20" doesn't equal
   * the number 20 here, so `valueOf` has to give the type that the control holds. Without
   * `exclude`, every item counts.
   */
  static checkForDuplicateValue<Item>(
    listOrFunction: ListSource<Item>,
    exclude: ((item: Item) => boolean) | null | undefined,
    valueOf: (item: Item) => unknown,
    value: unknown,
    errorId: string = CustomValidators.Errors.DUPLICATE.id,
  ): RuleResult {
    const list = typeof listOrFunction === 'function' ? listOrFunction() : listOrFunction;
    // An empty value is never a duplicate, so `valueOf` can return an empty text for an item that
    // shouldn't count.
    return errorIf(!isEmpty(value) && list.some((item) => !exclude?.(item) && valueOf(item) === value), errorId);
  }

  static getCheckForDuplicateValueValidator<Item>(
    listOrFunction: ListSource<Item>,
    exclude: ((item: Item) => boolean) | null | undefined,
    valueOf: (item: Item) => unknown,
  ): ValidatorFn {
    return (control) => CustomValidators.checkForDuplicateValue(listOrFunction, exclude, valueOf, control.value);
  }

  /**
   * Only devices with a static address count. The others yield an empty text, which no checked
   * value equals, so an address that such a device has at the moment isn't reported. The device
   * itself is left out by its `id`.
   */
  static getCheckForDuplicateStaticIp(
    deviceList: ListSource<DeviceWithAddress>,
    device: Pick<DeviceWithAddress, 'id'>,
  ): ValidatorFn {
    return (control) =>
      CustomValidators.checkForDuplicateValue(
        deviceList,
        (other) => other.id === device.id,
        (other) => (other.configuredIpAssignmentScheme === IpAssignmentScheme.STATIC ? other.managementIpAddress : ''),
        control.value,
        CustomValidators.Errors.DUPLICATE_STATIC_IP.id,
      );
  }

  // URLs, names of hosts and addresses

  static validateUrl(control: AbstractControl): RuleResult {
    // The bare name calls the function at the end of the module, not this method, which could only
    // be reached through the class.
    return validateUrl(control, /^https?:\/\//i, CustomValidators.Errors.INVALID_URL_PROTOCOL_REQUIRED.id);
  }

  static validateHttpOnlyUrl(control: AbstractControl): RuleResult {
    return validateUrl(control, /^http:\/\//i, CustomValidators.Errors.INVALID_HTTP_ONLY_URL_PROTOCOL_REQUIRED.id);
  }

  static validateDomainName(control: AbstractControl): RuleResult {
    return mustMatch(control, CustomValidators.DOMAIN_NAME_REGEX, CustomValidators.Errors.INVALID_DOMAIN_NAME.id);
  }

  static validateHostname(control: AbstractControl): RuleResult {
    return mustMatch(control, CustomValidators.HOSTNAME_REGEX, CustomValidators.Errors.INVALID_HOSTNAME.id);
  }

  static validateHostnameOrIp(control: AbstractControl): RuleResult {
    return errorIf(
      !!CustomValidators.validateHostname(control) && !!CustomValidators.validateIpV4Address(control),
      CustomValidators.Errors.INVALID_HOSTNAME_OR_IP.id,
    );
  }

  static validateIpV4Address(control: AbstractControl): RuleResult {
    return errorIf(
      !isEmpty(control.value) &&
        (!CustomValidators.IP_V4_REGEX.test(control.value) ||
          CustomValidators.IP_V4_FIRST_ZERO_REGEX.test(control.value)),
      CustomValidators.Errors.INVALID_IP_V4_ADDRESS.id,
    );
  }

  /** A netmask is ones followed by zeros in base 2, with at least one of each. */
  static validateIpV4Mask(control: AbstractControl): RuleResult {
    // The value is converted before it is checked, so the conversion has to cope with any text.
    // Its result matters only if the address rule below passes.
    const bits = IpV4Address.ipV4AddressStringToBinaryString(control.value);
    return (
      CustomValidators.validateIpV4Address(control) ??
      errorIf(bits !== '' && !/^1+0+$/.test(bits), CustomValidators.Errors.INVALID_IP_V4_MASK.id)
    );
  }

  /**
   * The order shows in the text of the field: "é" breaks both the character rule and the address
   * rule, and `getErrorStr` takes the error that Angular merged first, the one for the character.
   */
  static getIpV4ValidationBase(required = true, extra?: ValidatorFn): ValidatorFn[] {
    return [
      ...(required ? [Validators.required] : []),
      CustomValidators.validateBasicCharsetControl,
      CustomValidators.validateIpV4Address,
      ...(extra ? [extra] : []),
    ];
  }

  static getIpV4Validation(extra?: ValidatorFn): ValidatorFn[] {
    return CustomValidators.getIpV4ValidationBase(true, extra);
  }

  /**
   * An empty field is valid here, as both remaining rules pass it. `extra` is still run for it.
   */
  static getIpV4ValidationOptional(extra?: ValidatorFn): ValidatorFn[] {
    return CustomValidators.getIpV4ValidationBase(false, extra);
  }

  static setIpV4Validation(control: AbstractControl, extra?: ValidatorFn): void {
    setValidation(control, CustomValidators.getIpV4Validation(extra));
  }

  static setIpV4ValidationOptional(control: AbstractControl, extra?: ValidatorFn): void {
    setValidation(control, CustomValidators.getIpV4ValidationOptional(extra));
  }

  /** `macAddress`: the client or device that gets the reserved address. */
  static validateDhcpIpReservation(
    control: AbstractControl,
    dhcpScope: DhcpScope,
    leases: readonly IpReservation[] | null | undefined,
    macAddress: string,
  ): RuleResult {
    // Unlike most rules here, this one refuses an empty value. It reports one error at a time, and
    // the steps below can count on a well-formed address.
    const formatErrors = Validators.required(control) ?? CustomValidators.validateIpV4Address(control);
    if (formatErrors) {
      return formatErrors;
    }
    const address: string = control.value;
    // An entry of the same client doesn't block the address, so a client can reserve what it has
    // now. Entries without a MAC address are ignored. Comparing texts is enough, because the
    // address rule allows no leading zeros and so only one spelling.
    const belongsToAnother = (entry: IpReservation) =>
      !!entry.macAddress && !entry.macAddress.isEqual(macAddress) && entry.ipAddress?.toString() === address;
    // The leases may be missing, and then this check is left out. The reservations of the scope
    // must be there.
    if (leases?.some(belongsToAnother)) {
      return { [CustomValidators.Errors.DUPLICATE_EXISTING_DHCP_LEASE.id]: true };
    }
    if (dhcpScope.ipReservations.some(belongsToAnother)) {
      return { [CustomValidators.Errors.DUPLICATE_EXISTING_DHCP_RESERVATION.id]: true };
    }
    if (!dhcpScope.isIpAddressInSubnet(address)) {
      return { [CustomValidators.Errors.IP_ADDRESS_NOT_IN_SUBNET.id]: true };
    }
    const subnet = IpV4Subnet.fromValues(new IpV4Address(address), dhcpScope.netmask);
    return errorIf(
      subnet.isNetworkAddress() || subnet.isBroadcastAddress() || subnet.isFirstAddressInSubnet(),
      CustomValidators.Errors.RESERVED_IP_ADDRESS.id,
    );
  }

  // Rules that compare a control with others

  static getDuplicateValueValidationAsync(other: AbstractControl, errorId: string): AsyncValidatorFn {
    return CustomValidators.getDuplicateValueFromListValidationAsync([other], errorId);
  }

  static getDuplicateValueFromListValidationAsync(
    controls: readonly AbstractControl[],
    errorId: string,
  ): AsyncValidatorFn {
    // Angular runs async validators only when the others have passed, so a field's own errors come
    // first. The list may contain the control itself, which is skipped, as are disabled controls.
    // Two empty fields aren't duplicates.
    return (control) =>
      checkWithOthers(
        control,
        controls,
        CustomValidators.isValueNotEmpty(control.value) &&
          controls.some((other) => other !== control && other.enabled && other.value === control.value),
        errorId,
      );
  }

  static getMandatoryGroupValidationAsync(controls: readonly AbstractControl[], errorId: string): AsyncValidatorFn {
    // The error holds as long as no control of the group has a value; false, 0 and an empty text
    // count as none. Disabled controls count here, unlike in the rule for duplicates.
    return (control) => checkWithOthers(control, controls, !controls.some((other) => other.value), errorId);
  }

  static getValidatorIpV4DifferentThanGateway(
    ipControl: AbstractControl,
    gatewayControl: AbstractControl,
  ): AsyncValidatorFn {
    // The same validator serves both fields, whichever of them is `control`. Empty fields don't
    // count as equal, so a form that isn't filled in yet shows no error.
    return (control) =>
      checkWithOthers(
        control,
        [ipControl, gatewayControl],
        !!control.value && !!ipControl.value && ipControl.value === gatewayControl.value,
        CustomValidators.Errors.INVALID_IP_V4_DIFFERENT_THAN_GATEWAY.id,
      );
  }

  static getValidatorIpV4SameSubnet(
    ipControl: AbstractControl,
    gatewayControl: AbstractControl,
    maskControl: AbstractControl,
  ): AsyncValidatorFn {
    // The order matters, because the values are unpacked below as address, gateway and mask.
    const controls = [ipControl, gatewayControl, maskControl];
    return (control) => {
      const [ip, gateway, mask] = controls.map((each) => {
        const address = new IpV4Address(each.value ?? '');
        // -1 marks a field that is empty or not valid yet. The rule stays silent until all three
        // can be compared.
        return address.isValid() ? address.toLong() : -1;
      });
      return checkWithOthers(
        control,
        controls,
        ip > 0 && gateway > 0 && mask > 0 && (ip & mask) !== (gateway & mask),
        CustomValidators.Errors.INVALID_IP_V4_GATEWAY_ON_SAME_SUBNET.id,
      );
    };
  }

  static unsetFormControlValidation(control: AbstractControl): void {
    control.clearValidators();
    control.clearAsyncValidators();
    // Removing the rules doesn't remove errors already found. Without this new check the control
    // would stay invalid.
    control.updateValueAndValidity();
  }

  // Texts

  /** The translation key of the first error that has a text. */
  static getErrorStr(errors: RuleResult): string {
    // Goes by the order of the keys in `errors`. Ids without a text are passed over, and null
    // gives an empty text.
    return (
      Object.keys(errors ?? {})
        .map((id) => CustomValidators.errorsMapping.get(id))
        .find((str) => !!str) ?? ''
    );
  }

  static getEmailErrorStr(errors: RuleResult): string {
    // The order of this table decides which text wins, not the order of the errors: an invalid
    // character goes before an invalid address. The keys repeat ids from `Errors` and have to
    // change with them.
    const texts = {
      required: 'custom-validators.email-error.required',
      invalidCharacter: CustomValidators.Errors.INVALID_CHARACTER.str,
      minlength: 'custom-validators.email-error.min-length',
      invalidEmail: CustomValidators.Errors.INVALID_EMAIL.str,
      duplicate: 'custom-validators.email-error.duplicate',
      emailNotAMatch: 'custom-validators.email-error.not-a-match',
    };
    return firstErrorText(errors, texts) ?? '';
  }

  static getPasswordErrorStr(errors: RuleResult): string {
    // The length stands before the strength, so a password that is both short and weak is first
    // reported as too short.
    const texts = {
      required: 'custom-validators.password-error.required',
      invalidCharacter: CustomValidators.Errors.INVALID_CHARACTER.str,
      minlength: 'custom-validators.password-error.min-length',
      invalidAdminPassword: CustomValidators.Errors.INVALID_ADMIN_PASSWORD.str,
      invalidAdminPasswordSpecialCharacters: CustomValidators.Errors.INVALID_ADMIN_PASSWORD_SPECIAL_CHARACTER.str,
    };
    return firstErrorText(errors, texts) ?? '';
  }

  /**
   * Goes by `length`, so it suits texts and lists. Null and undefined count as empty.
   */
  static isValueNotEmpty(value: { length?: number } | null | undefined): boolean {
    return (value?.length ?? 0) > 0;
  }
}

/**
 * Lets empty values pass, which leaves them to `required`. Being a constant below the class, it
 * can be used by the methods, which run later, but not by the initial value of a static field.
 */
const mustMatch = ({ value }: AbstractControl, pattern: RegExp, errorId: string): RuleResult =>
  errorIf(!isEmpty(value) && !pattern.test(value), errorId);

function validateUrl(control: AbstractControl, scheme: RegExp, schemeErrorId: string): RuleResult {
  const invalidUrl = CustomValidators.Errors.INVALID_URL.id;
  return (
    mustMatch(control, CustomValidators.URL_REGEX, invalidUrl) ??
    mustMatch(control, scheme, schemeErrorId) ??
    errorIf(!isEmpty(control.value) && !URL.canParse(control.value), invalidUrl)
  );
}
