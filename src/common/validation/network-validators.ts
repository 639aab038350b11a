/*
 * Builds validator lists for the fields of network forms, checks subnets, and turns the resulting
 * errors into one text id. Angular runs all rules of a list and merges their errors, so a value
 * can carry several. The order of the text table, not that of the rules, decides which one is
 * shown, and errors without an entry go to `CustomValidators.getErrorStr`. The two subnet checks
 * instead take an address and a mask directly and stop at the first error.
 */
import { Validators, type AbstractControl, type ValidatorFn } from '@angular/forms';
import { CustomValidators } from './custom-validators';
import { errorIf, firstErrorText, holds, setValidation, type RuleResult } from './form-rules';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';
import { IpV4Subnet } from '@common/vocabulary/ip-v4-subnet';
import { RadiusServer } from '@common/networks/radius-server';
import { type ReservedIpSubnets } from '@common/networks/reserved-ip-subnets';
import { type WiredNetwork } from '@common/networks/wired-network';
import { WirelessNetwork } from '@common/networks/wireless-network';

/**
 * The rules for the settings of networks, in addition to `CustomValidators`. For each rule, a function gives the text
 * of its error.
 */
export class NetworkValidators {
  /**
   * These ids are the keys of the error objects. The text tables spell out `reservedName` and
   * `reservedVlanRange`, so a change of either value must be made there, too, or the general text
   * appears.
   */
  static readonly Errors = {
    RESERVED_NAME: 'reservedName',
    RESERVED_VLAN_RANGE: 'reservedVlanRange',
    MANAGEMENT_IP_SUBNET_OVERLAP_ERROR: 'MANAGEMENT_IP_SUBNET_OVERLAP_ERROR',
    DEFAULT_LOCAL_IP_SUBNET_OVERLAP_ERROR: 'DEFAULT_LOCAL_IP_SUBNET_OVERLAP_ERROR',
    CONFIGURED_IP_SUBNET_OVERLAP_ERROR: 'CONFIGURED_IP_SUBNET_OVERLAP_ERROR',
    CONFIGURED_IP_SUBNET_RESERVED_ERROR: 'CONFIGURED_IP_SUBNET_RESERVED_ERROR',
    IS_NOT_PRIVATE_NETWORK_ERROR: 'IS_NOT_PRIVATE_NETWORK_ERROR',
    IP_ADDRESS_ALREADY_IN_USE_ERROR: 'IP_ADDRESS_ALREADY_IN_USE_ERROR',
    NAS_IP_NOT_IN_MANAGEMENT_SUBNET_ERROR: 'IS_NAS_IP_NOT_IN_MANAGEMENT_SUBNET_ERROR',
    RADIUS_HOST_DUPLICATE_PRIMARY: 'RADIUS_HOST_DUPLICATE_PRIMARY',
    RADIUS_HOST_DUPLICATE_SECONDARY: 'RADIUS_HOST_DUPLICATE_SECONDARY',
    PORT_WITHOUT_NETWORK_MAPPING: 'PORT_WITHOUT_NETWORK_MAPPING',
  } as const;

  static readonly NETWORK_VLAN_ID_RESERVED_RANGE_MIN_VALUE = WirelessNetwork.NETWORK_VLAN_ID_RESERVED_RANGE_MIN_VALUE;
  static readonly NETWORK_VLAN_ID_RESERVED_RANGE_MAX_VALUE = WirelessNetwork.NETWORK_VLAN_ID_RESERVED_RANGE_MAX_VALUE;

  /** Finds a character that is not printable ASCII, or is " or `. */
  static readonly PRESHARED_KEY_CHARSET_REGEX = /[^ !#-_a-~]/;

  // Name and pre-shared key

  static getNetworkNameValidators(extra?: ValidatorFn): ValidatorFn[] {
    return [
      Validators.required,
      CustomValidators.maxSize(WirelessNetwork.NETWORK_NAME_MAX_LENGTH),
      CustomValidators.validateNoDoubleQuotes,
      ...(extra ? [extra] : []),
    ];
  }

  /**
   * Validators set before are dropped, so `extra` has to be passed again on each call that should
   * keep it.
   */
  static setNetworkNameValidation(control: AbstractControl, extra?: ValidatorFn): void {
    setValidation(control, NetworkValidators.getNetworkNameValidators(extra));
  }

  static getNetworkNameErrorStr(errors: RuleResult): string {
    return textOf(errors, {
      required: 'network-validators.name-error.required',
      duplicate: 'network-validators.name-error.duplicate',
      unsupportedDoubleQuote: CustomValidators.Errors.UNSUPPORTED_DOUBLE_QUOTE.str,
      reservedName: 'network-validators.name-error.reserved',
    });
  }

  static getPreSharedKeyValidation(extra?: ValidatorFn): ValidatorFn[] {
    // An empty key breaks `required` only: Angular's length rules skip an empty value, and the
    // character rule finds nothing in it.
    return [
      Validators.required,
      Validators.minLength(WirelessNetwork.NETWORK_PSK_MIN_LENGTH),
      Validators.maxLength(WirelessNetwork.NETWORK_PSK_MAX_LENGTH),
      NetworkValidators.validatePreSharedKeyCharsetControl,
      ...(extra ? [extra] : []),
    ];
  }

  static setPreSharedKeyValidation(control: AbstractControl): void {
    setValidation(control, NetworkValidators.getPreSharedKeyValidation());
  }

  static validatePreSharedKeyCharsetValue(value: string | null | undefined): RuleResult {
    // The pattern has no `g` flag, so `test` keeps no position between calls. In 'pass^word' the ^
    // lies between # and _ and is allowed; a " lies before # and is found.
    return errorIf(
      holds(value, NetworkValidators.PRESHARED_KEY_CHARSET_REGEX),
      CustomValidators.Errors.INVALID_CHARACTER.id,
    );
  }

  /**
   * Angular calls this as a bare function, without the class as `this`, so the body has to name
   * the class.
   */
  static validatePreSharedKeyCharsetControl(control: AbstractControl): RuleResult {
    return NetworkValidators.validatePreSharedKeyCharsetValue(control.value);
  }

  static getPreSharedKeyErrorStr(errors: RuleResult): string {
    return textOf(errors, {
      required: 'network-validators.pre-shared-key-error.required',
      minlength: 'network-validators.pre-shared-key-error.min-length',
    });
  }

  // RADIUS servers

  /** `byHostname`: the devices of the site can look up a server by its name, so a host name is allowed, too. */
  static getRadiusServerValidators(byHostname: boolean, extra?: ValidatorFn): ValidatorFn[] {
    return [
      Validators.required,
      CustomValidators.maxSize(RadiusServer.RADIUS_SERVER_HOST_MAX_LENGTH),
      byHostname ? CustomValidators.validateHostnameOrIp : CustomValidators.validateIpV4Address,
      validateNoLoopbackOrMask,
      ...(extra ? [extra] : []),
    ];
  }

  static setRadiusServerValidators(control: AbstractControl, byHostname: boolean, extra?: ValidatorFn): void {
    setValidation(control, NetworkValidators.getRadiusServerValidators(byHostname, extra));
  }

  /**
   * `byHostname` must be the same as for the validators, or an empty host gets the text of the
   * other mode.
   */
  static getRadiusHostErrorStr(control: AbstractControl, byHostname = false): string {
    return textOf(control.errors, {
      required: byHostname
        ? 'network-validators.radius-server-host-error.required'
        : 'network-validators.radius-server-host-error.required-ip',
      invalidHostnameOrIp: CustomValidators.Errors.INVALID_DOMAIN_NAME_OR_IP.str,
      [NetworkValidators.Errors.RADIUS_HOST_DUPLICATE_PRIMARY]:
        'network-validators.radius-server-host-error.duplicate-primary',
      [NetworkValidators.Errors.RADIUS_HOST_DUPLICATE_SECONDARY]:
        'network-validators.radius-server-host-error.duplicate-secondary',
    });
  }

  static getRadiusSharedSecret(): ValidatorFn[] {
    return [Validators.required, Validators.maxLength(RadiusServer.RADIUS_SHARED_SECRET_MAX_LENGTH)];
  }

  static setRadiusSharedSecret(control: AbstractControl): void {
    setValidation(control, NetworkValidators.getRadiusSharedSecret());
  }

  static getRadiusSharedSecretErrorStr(errors: RuleResult): string {
    return textOf(errors, { required: 'network-validators.radius-shared-secret-error.required' });
  }

  // VLAN

  static getVlanIdValidation(): ValidatorFn[] {
    // The digits pattern is stricter than the check for a whole number: '12.0' is whole and within
    // the limits, yet refused. An empty value is skipped by Angular's `min`, `max` and `pattern`,
    // and left to `required`.
    return [
      Validators.required,
      CustomValidators.getWholeNumberValidation(),
      Validators.pattern(CustomValidators.DIGIT_ONLY_REGEX),
      Validators.min(WirelessNetwork.NETWORK_VLAN_ID_MIN_VALUE),
      Validators.max(WirelessNetwork.NETWORK_VLAN_ID_MAX_VALUE),
      NetworkValidators.reservedVlanRange(
        NetworkValidators.NETWORK_VLAN_ID_RESERVED_RANGE_MIN_VALUE,
        NetworkValidators.NETWORK_VLAN_ID_RESERVED_RANGE_MAX_VALUE,
      ),
    ];
  }

  static setVlanIdValidation(control: AbstractControl): void {
    setValidation(control, NetworkValidators.getVlanIdValidation());
  }

  static reservedVlanRange(min: number, max: number): ValidatorFn {
    return (control) => NetworkValidators.getReservedVlanRangeError(control.value, min, max);
  }

  static getReservedVlanRangeError(value: unknown, min: number, max: number): RuleResult {
    // `parseInt` reads the leading digits, so '3333.5' counts as 3333. Without leading digits the
    // result is NaN, both comparisons are false, and no error is given.
    const vlanId = parseInt(String(value), 10);
    return errorIf(min <= vlanId && vlanId <= max, NetworkValidators.Errors.RESERVED_VLAN_RANGE);
  }

  static getVlanIdErrorStr(errors: RuleResult): string {
    // '12.5' breaks the digits pattern as well as the decimals rule, so `decimalsNotAccepted` must
    // stay above `pattern` to be the one shown.
    return textOf(errors, {
      required: 'network-validators.vlan-id-error.required',
      decimalsNotAccepted: CustomValidators.Errors.DECIMALS_NOT_ACCEPTED.str,
      min: 'network-validators.vlan-id-error.range',
      max: 'network-validators.vlan-id-error.range',
      pattern: 'network-validators.vlan-id-error.range',
      reservedVlanRange: 'network-validators.vlan-id-error.reserved-range',
      duplicate: 'network-validators.vlan-id-error.duplicate',
    });
  }

  // Subnets. An address that is not valid is reported by an earlier rule, and ignored here.

  /**
   * Reports one error only: first an unusable address, then an overlap with the subnet of the devices, then one with
   * other networks.
   */
  static validateIpSubnetForSwitchRouting(
    address: string | null | undefined,
    netmask: string | null | undefined,
    reservedIpSubnets?: ReservedIpSubnets | null,
  ): RuleResult {
    const subnet = IpV4Subnet.fromTyped(address, netmask);
    if (!subnet) {
      return null;
    }
    if (subnet.isNetworkAddress() || subnet.isBroadcastAddress() || subnet.isLoopbackAddress()) {
      return { [CustomValidators.Errors.INVALID_IP_ADDRESS.id]: true };
    }
    if (subnet.overlap(INTERNAL_SUBNET)) {
      return { [NetworkValidators.Errors.CONFIGURED_IP_SUBNET_RESERVED_ERROR]: true };
    }
    // Without `reservedIpSubnets` the subnet passes here, so the check has to be repeated once
    // they are known.
    return errorIf(
      !!reservedIpSubnets?.isOverlapConfiguredLocalDhcpSubnets(subnet),
      NetworkValidators.Errors.CONFIGURED_IP_SUBNET_OVERLAP_ERROR,
    );
  }

  static getIpSubnetForSwitchRoutingErrorStr(errors: RuleResult): string {
    return textOf(errors, {
      [NetworkValidators.Errors.CONFIGURED_IP_SUBNET_OVERLAP_ERROR]: 'routing.error-ip-subnet-overlap',
      [NetworkValidators.Errors.CONFIGURED_IP_SUBNET_RESERVED_ERROR]: 'routing.error-ip-subnet-reserved',
    });
  }

  /**
   * Unlike the routing check, this accepts a network address such as 10.2.0.0. Without
   * `reservedIpSubnets`, only the test for a private network remains.
   */
  static validateIpSubnetForIpAssignment(
    address: string | null | undefined,
    netmask: string | null | undefined,
    reservedIpSubnets?: ReservedIpSubnets | null,
    checkManagement = false,
  ): RuleResult {
    const subnet = IpV4Subnet.fromTyped(address, netmask);
    if (!subnet) {
      return null;
    }
    if (checkManagement && reservedIpSubnets?.isOverlapManagementIpSubnets(subnet)) {
      return { [NetworkValidators.Errors.MANAGEMENT_IP_SUBNET_OVERLAP_ERROR]: true };
    }
    if (reservedIpSubnets?.isOverlapDefaultLocalDhcpSubnets(subnet)) {
      return { [NetworkValidators.Errors.DEFAULT_LOCAL_IP_SUBNET_OVERLAP_ERROR]: true };
    }
    if (reservedIpSubnets?.isOverlapConfiguredLocalDhcpSubnets(subnet)) {
      return { [NetworkValidators.Errors.CONFIGURED_IP_SUBNET_OVERLAP_ERROR]: true };
    }
    return errorIf(!subnet.isPrivateNetwork(), NetworkValidators.Errors.IS_NOT_PRIVATE_NETWORK_ERROR);
  }

  static getIpSubnetForIpAssignmentErrorStr(errors: RuleResult): string {
    return textOf(errors, {
      [NetworkValidators.Errors.MANAGEMENT_IP_SUBNET_OVERLAP_ERROR]:
        'network-ip-assignment.error-management-ip-subnet-overlap',
      [NetworkValidators.Errors.DEFAULT_LOCAL_IP_SUBNET_OVERLAP_ERROR]:
        'network-ip-assignment.error-default-local-ip-subnet-overlap',
      [NetworkValidators.Errors.CONFIGURED_IP_SUBNET_OVERLAP_ERROR]:
        'network-ip-assignment.error-configured-ip-subnet-overlap',
      [NetworkValidators.Errors.IS_NOT_PRIVATE_NETWORK_ERROR]: 'network-ip-assignment.error-not-private-network',
    });
  }

  /** RADIUS requests are sent from this address. It must be unused, and lie in a management subnet. */
  static getNasIpAddressValidator(reservedIpSubnets: ReservedIpSubnets): ValidatorFn {
    return (control) => {
      if (!control.value) {
        return { [CustomValidators.Errors.REQUIRED.id]: true };
      }
      if (reservedIpSubnets.isKnownManagementIpAddress(new IpV4Address(control.value))) {
        return { [NetworkValidators.Errors.IP_ADDRESS_ALREADY_IN_USE_ERROR]: true };
      }
      const address = IpV4Subnet.fromTyped(control.value, '255.255.255.255');
      return errorIf(
        !address || !reservedIpSubnets.managementIpSubnets.some((subnet) => subnet.overlap(address)),
        NetworkValidators.Errors.NAS_IP_NOT_IN_MANAGEMENT_SUBNET_ERROR,
      );
    };
  }

  static getNasIpAddressErrorStr(errors: RuleResult): string {
    // An unreadable address such as 'x' can also carry the error for the management subnet, so the
    // text about its format must stand first.
    return textOf(errors, {
      invalidIpV4Address: CustomValidators.Errors.INVALID_IP_V4_ADDRESS.str,
      [NetworkValidators.Errors.IP_ADDRESS_ALREADY_IN_USE_ERROR]: 'network-validators.radius-nas-ip-error.already-used',
      [NetworkValidators.Errors.NAS_IP_NOT_IN_MANAGEMENT_SUBNET_ERROR]:
        'network-validators.radius-nas-ip-error.management-ip-subnet',
    });
  }

  // Networks of a port

  /** A port needs an untagged network or an active tagged one. */
  static portNetworkMappingValidator(getWiredNetworks: () => readonly WiredNetwork[]): ValidatorFn {
    // The networks are fetched when the check needs them, so it sees the current list. A change of
    // that list does not run the check again by itself.
    return ({ value }) => {
      const mapping: { untaggedNetworkId?: string | null; taggedNetworkIdList?: string[] | null } | null = value;
      // A missing mapping passes. An untagged id is enough, whether or not its network is active;
      // the networks are looked up only without one.
      const isWithoutNetwork =
        !!mapping &&
        !mapping.untaggedNetworkId &&
        !getWiredNetworks().some(({ id, active }) => active && !!id && mapping.taggedNetworkIdList?.includes(id));
      return errorIf(isWithoutNetwork, NetworkValidators.Errors.PORT_WITHOUT_NETWORK_MAPPING);
    };
  }

  static getPortNetworkMappingErrorStr(errors: RuleResult): string | null {
    // There is no fallback here: any other error gives null, too.
    return errors?.[NetworkValidators.Errors.PORT_WITHOUT_NETWORK_MAPPING]
      ? 'network-validators.networkMapping.required'
      : null;
  }
}

/** The devices use this subnet among themselves. */
const INTERNAL_SUBNET = new IpV4Subnet({ network: '192.168.1.0', netmask: '255.255.255.0' });

function validateNoLoopbackOrMask(control: AbstractControl): RuleResult {
  const address = IpV4Subnet.fromTyped(control.value, '255.255.255.255');
  return errorIf(
    !!address && (address.isLoopbackAddress() || !CustomValidators.validateIpV4Mask(control)),
    CustomValidators.Errors.INVALID_IP_ADDRESS.id,
  );
}

/**
 * As a `const` below the class, this is not yet set while the static fields are initialised; only
 * code that runs later, such as the methods, may use it.
 */
const textOf = (errors: RuleResult, texts: Readonly<Record<string, string>>): string =>
  firstErrorText(errors, texts) ?? CustomValidators.getErrorStr(errors);
