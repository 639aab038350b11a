/*
 * Puts the rules of `NetworkValidators` to work on form controls or by direct calls, and compares
 * the text or error id that comes back with a table of expected results. `textsFor` serves the
 * name, key, VLAN and NAS tests: it makes a control for each value and asks the matching text
 * function about its errors. The subnet and NAS tests share the one `reserved` object.
 */
import { FormControl, type ValidationErrors, type ValidatorFn } from '@angular/forms';
import { describe, expect, it } from 'vitest';
import { CustomValidators } from './custom-validators';
import { NetworkValidators } from './network-validators';
import { ReservedIpSubnets } from '@common/networks/reserved-ip-subnets';
import { type WiredNetwork } from '@common/networks/wired-network';

const { Errors } = NetworkValidators;

/** The text that a field with these validators shows for each value. */
function textsFor(
  validators: ValidatorFn[],
  textOf: (errors: ValidationErrors | null) => string,
  values: readonly string[],
): string[] {
  // The constructor of a `FormControl` runs its synchronous validators, so `errors` is filled
  // without a change of the value.
  return values.map((value) => textOf(new FormControl(value, validators).errors));
}

describe('NetworkValidators', () => {
  it('answers each wrong VLAN id with its own text', () => {
    const networks = [{ id: 'other', vlanId: 20 }];
    const duplicate = CustomValidators.getCheckForDuplicateValidator(networks, 'own', 'vlanId');
    // 3333 and 3349 are the ends of the reserved range and belong to it, while 3332 and 3350 lie
    // just outside. '020' must count as the VLAN 20 of the other network.
    const expected = {
      '': 'network-validators.vlan-id-error.required',
      '1': 'network-validators.vlan-id-error.range',
      '4093': 'network-validators.vlan-id-error.range',
      '12.0': 'network-validators.vlan-id-error.range',
      '12.5': 'custom-validators.DECIMALS_NOT_ACCEPTED.str',
      '3332': '',
      '3333': 'network-validators.vlan-id-error.reserved-range',
      '3349': 'network-validators.vlan-id-error.reserved-range',
      '3350': '',
      '20': 'network-validators.vlan-id-error.duplicate',
      '020': 'network-validators.vlan-id-error.duplicate',
    };
    // JavaScript lists integer-like keys such as '20' first, in ascending order, so the values are
    // not tried in the order written. Keys and values come in the same order, which keeps the
    // pairs together.
    const values = Object.keys(expected);
    const rules = [...NetworkValidators.getVlanIdValidation(), duplicate];
    expect(textsFor(rules, NetworkValidators.getVlanIdErrorStr, values)).toEqual(Object.values(expected));
  });

  it('checks names and keys', () => {
    const name = NetworkValidators.getNetworkNameValidators();
    // 17 é are only 17 characters but 34 bytes in UTF-8, and must be refused.
    expect(textsFor(name, NetworkValidators.getNetworkNameErrorStr, ['', 'Caf"e', 'é'.repeat(17), 'Café'])).toEqual([
      'network-validators.name-error.required',
      'custom-validators.UNSUPPORTED_DOUBLE_QUOTE.str',
      'custom-validators.MAX_SIZE.str',
      '',
    ]);
    expect(new FormControl('é'.repeat(17), name).valid).toBe(false);

    const keys = ['1234567', 'pass^word', 'pass"word', 'x'.repeat(64)];
    const key = NetworkValidators.getPreSharedKeyValidation();
    expect(textsFor(key, NetworkValidators.getPreSharedKeyErrorStr, keys)).toEqual([
      'network-validators.pre-shared-key-error.min-length',
      '',
      'custom-validators.INVALID_CHARACTER.str',
      'custom-validators.MAX_LENGTH.str',
    ]);
  });

  it.each([
    [
      '',
      'network-validators.radius-server-host-error.required-ip',
      'network-validators.radius-server-host-error.required',
    ],
    ['10.0.0.9', '', ''],
    ['127.0.0.1', 'custom-validators.INVALID_IP_ADDRESS.str', 'custom-validators.INVALID_IP_ADDRESS.str'],
    ['255.255.255.0', 'custom-validators.INVALID_IP_ADDRESS.str', 'custom-validators.INVALID_IP_ADDRESS.str'],
    ['255.255.255.255', '', ''],
    ['300.1.1.1', 'custom-validators.INVALID_IP_V4_ADDRESS.str', ''],
    ['radius', 'custom-validators.INVALID_IP_V4_ADDRESS.str', ''],
    ['-radius', 'custom-validators.INVALID_IP_V4_ADDRESS.str', 'custom-validators.INVALID_DOMAIN_NAME_OR_IP.str'],
  ])('checks the RADIUS host "%s"', (host, byAddress, byHostname) => {
    const texts = [false, true].map((isByHostname) => {
      const control = new FormControl(host, NetworkValidators.getRadiusServerValidators(isByHostname));
      return NetworkValidators.getRadiusHostErrorStr(control, isByHostname);
    });
    expect(texts).toEqual([byAddress, byHostname]);
  });

  const of24 = (network: string) => ({ network, netmask: '255.255.255.0' });
  const reserved = new ReservedIpSubnets({
    managementIpSubnets: [of24('192.168.5.0'), { network: '192.168.5.7', netmask: '255.255.255.255' }],
    defaultLocalDhcpSubnets: [{ network: '192.168.0.0', netmask: '255.255.0.0' }],
    configuredLocalDhcpSubnets: [of24('10.1.1.0')],
  });

  it.each([
    ['10.2.1.1', '255.255.255.0', ''],
    ['10.1.1.1', '255.255.255.0', Errors.CONFIGURED_IP_SUBNET_OVERLAP_ERROR],
    ['192.168.0.1', '255.255.254.0', Errors.CONFIGURED_IP_SUBNET_RESERVED_ERROR],
    ['10.1.1.0', '255.255.255.0', 'invalidIpAddress'],
    ['192.168.1.255', '255.255.255.0', 'invalidIpAddress'],
    ['127.0.0.1', '255.0.0.0', 'invalidIpAddress'],
    ['300.1.1.1', '255.255.255.0', ''],
    ['10.1.1.1', '', ''],
  ])('routes by %s / %s: "%s"', (address, netmask, expected) => {
    const errors = NetworkValidators.validateIpSubnetForSwitchRouting(address, netmask, reserved);
    // No error gives '', and two errors would be joined by a comma, so this also proves that there
    // is one error at most.
    expect(Object.keys(errors ?? {}).join()).toBe(expected);
  });

  it.each([
    ['192.168.5.0', Errors.MANAGEMENT_IP_SUBNET_OVERLAP_ERROR],
    ['192.168.6.0', Errors.DEFAULT_LOCAL_IP_SUBNET_OVERLAP_ERROR],
    ['10.1.1.0', Errors.CONFIGURED_IP_SUBNET_OVERLAP_ERROR],
    ['11.0.0.0', Errors.IS_NOT_PRIVATE_NETWORK_ERROR],
    ['10.2.0.0', ''],
    ['10.2.0.999', ''],
  ])('gives out the addresses of %s: "%s"', (address, expected) => {
    const errors = NetworkValidators.validateIpSubnetForIpAssignment(address, '255.255.255.0', reserved, true);
    expect(Object.keys(errors ?? {}).join()).toBe(expected);
  });

  it('wants a free address of the management subnet for the NAS', () => {
    const rules = CustomValidators.getIpV4Validation(NetworkValidators.getNasIpAddressValidator(reserved));
    const values = ['', 'x', '192.168.5.7', '10.0.0.1', '192.168.5.8'];
    expect(textsFor(rules, NetworkValidators.getNasIpAddressErrorStr, values)).toEqual([
      'custom-validators.REQUIRED.str',
      'custom-validators.INVALID_IP_V4_ADDRESS.str',
      'network-validators.radius-nas-ip-error.already-used',
      'network-validators.radius-nas-ip-error.management-ip-subnet',
      '',
    ]);
  });

  // An untagged network is enough even if it is inactive. Of the tagged ones, at least one must be
  // active; 'gone' matches no network.
  it.each([
    [{ untaggedNetworkId: 'off', taggedNetworkIdList: [] }, true],
    [{ untaggedNetworkId: null, taggedNetworkIdList: ['off', 'gone'] }, false],
    [{ untaggedNetworkId: null, taggedNetworkIdList: ['off', 'on'] }, true],
    [{ untaggedNetworkId: null, taggedNetworkIdList: null }, false],
    [null, true],
  ])('lets a port have %o: %s', (mapping, isValid) => {
    // The cast is enough because the validator reads only `id` and `active`.
    const networks = [
      { id: 'on', active: true },
      { id: 'off', active: false },
    ] as WiredNetwork[];
    const control = new FormControl(
      mapping,
      NetworkValidators.portNetworkMappingValidator(() => networks),
    );
    expect(control.valid).toBe(isValid);
    expect(!NetworkValidators.getPortNetworkMappingErrorStr(control.errors)).toBe(isValid);
  });
});
