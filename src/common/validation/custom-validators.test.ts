/*
 * Checks the rules of `CustomValidators` and the choice of the text for a broken rule. Rules that
 * look at one value run through a table of values and expected error ids. Rules that compare
 * several fields get real controls, because their errors must come and go on a field when another
 * one changes. The last test covers which of several errors gets its text shown.
 */
import { FormControl, type ValidatorFn } from '@angular/forms';
import { describe, expect, it } from 'vitest';
import { CustomValidators } from './custom-validators';
import { DhcpScope } from '@common/networks/dhcp-scope';
import { IpReservation } from '@common/networks/ip-reservation';

/**
 * Gives the ids of the broken rules as one text, which is empty for a valid value. Two errors at
 * once would be joined by a comma and so match no single id.
 */
const failures = (validator: ValidatorFn, value: unknown) =>
  Object.keys(validator(new FormControl(value)) ?? {}).join();

describe('CustomValidators', () => {
  it.each<[keyof typeof CustomValidators, string, [value: string | null, failure: string][]]>([
    [
      'validateEmail',
      'invalidEmail',
      [
        ['a.b+c@mail.example.com', ''],
        ['a^b@example.com', ''],
        ["o'neil@example.com", 'invalidEmail'],
        ['a@localhost', 'invalidEmail'],
        ['', ''],
      ],
    ],
    [
      'validateBasicCharsetControl',
      'invalidCharacter',
      [
        ['A b~[]\\_', ''],
        [null, ''],
        ['a^b', 'invalidCharacter'],
        ['a`b', 'invalidCharacter'],
        ['a"b', 'invalidCharacter'],
        ['é', 'invalidCharacter'],
        ['a\tb', 'invalidCharacter'],
      ],
    ],
    [
      'validateAdminPassword',
      'invalidAdminPassword',
      [
        ['Abcdefg1-x', ''],
        ['Ab1-', ''],
        ['', 'invalidAdminPassword'],
        ['abcdefg1-x', 'invalidAdminPassword'],
        ['Abcd fg1-x', 'invalidAdminPasswordSpecialCharacters'],
        ['Abcdéfg1-x', 'invalidAdminPasswordSpecialCharacters'],
      ],
    ],
    [
      'validateIpV4Address',
      'invalidIpV4Address',
      [
        ['10.0.0.1', ''],
        ['255.255.255.255', ''],
        ['010.0.0.1', 'invalidIpV4Address'],
        ['0.1.2.3', 'invalidIpV4Address'],
        ['256.1.1.1', 'invalidIpV4Address'],
        ['1.2.3', 'invalidIpV4Address'],
      ],
    ],
    [
      'validateIpV4Mask',
      'invalidIpV4Mack',
      [
        ['255.255.255.0', ''],
        ['128.0.0.0', ''],
        ['', ''],
        ['255.255.255.255', 'invalidIpV4Mack'],
        ['255.0.255.0', 'invalidIpV4Mack'],
        ['0.255.255.255', 'invalidIpV4Address'],
      ],
    ],
    [
      'validateHostnameOrIp',
      'invalidHostnameOrIp',
      [
        ['radius', ''],
        ['256.1.1.1', ''],
        ['-radius', 'invalidHostnameOrIp'],
        ['a..b', 'invalidHostnameOrIp'],
      ],
    ],
    [
      'validateDomainName',
      'invalidDomainName',
      [
        ['_dmarc.Example.com.', ''],
        ['x.co', ''],
        ['localhost', 'invalidDomainName'],
        ['10.0.0.1', 'invalidDomainName'],
      ],
    ],
    [
      'validateUrl',
      'invalidUrl',
      [
        ['HTTPS://shop.example/login', ''],
        ['http://10.0.0.1:8080/', ''],
        ['shop.example/login', 'invalidUrlProtocolRequired'],
        ['ftp://shop.example', 'invalidUrl'],
        ['http://shop.example:99999', 'invalidUrl'],
      ],
    ],
    [
      'validateHttpOnlyUrl',
      'invalidUrl',
      [
        ['http://shop.example', ''],
        ['https://shop.example', 'invalidHttpOnlyUrlProtocolRequired'],
      ],
    ],
  ])('%s (%s)', (name, _, cases) => {
    // The method is called without its class. That works because the rules refer to
    // `CustomValidators` by name and not to `this`. The cast is needed because the keys of the
    // class include constants, too.
    const validator = CustomValidators[name] as ValidatorFn;
    expect(cases.map(([value]) => [value, failures(validator, value)])).toEqual(cases);
  });

  it('measures names in bytes', () => {
    // "é" takes two bytes in UTF-8: 17 of them make 34 bytes and break the limit of 32, while 16
    // make exactly 32 and pass.
    const control = new FormControl('é'.repeat(17), CustomValidators.maxSize(32));
    expect(control.errors).toEqual({ maxSize: { requiredLength: 32, actualLength: 34 } });
    control.setValue('é'.repeat(16));
    expect(control.valid).toBe(true);
  });

  it('takes whole numbers in a range', () => {
    const control = new FormControl('', CustomValidators.getRangeValidation(1, 30));
    const isValid = (value: string) => {
      control.setValue(value);
      return control.valid;
    };
    // Both ends of the range are valid, and so is the empty text, as the field isn't required.
    expect(['', '1', '30', '0', '31', '-1', '2.5'].map(isValid)).toEqual([
      true,
      true,
      true,
      false,
      false,
      false,
      false,
    ]);
    // Looks at the error of "2.5", the last value that the list above has put into the control.
    expect(control.errors).toEqual({ range: { min: 1, max: 30, actual: '2.5' } });
    // The rule against decimals goes by the value, so "1.0" passes. It also lets "abc" pass, which
    // is no number at all.
    expect(['1.0', '1.5', 'abc'].map((value) => !CustomValidators.validateWholeNumber(value))).toEqual([
      true,
      false,
      true,
    ]);
  });

  it('finds values that others have', () => {
    const list = [
      { id: 'a', vlanId: 10 },
      { id: 'b', vlanId: 20 },
    ];
    // The number 20 of item "b" equals the text "20". In the next check the value 10 belongs to
    // "a" itself, the item being edited, and is no duplicate.
    expect(failures(CustomValidators.getCheckForDuplicateValidator(list, 'a', 'vlanId'), '20')).toBe('duplicate');
    expect(failures(CustomValidators.getCheckForDuplicateValidator(list, 'a', 'vlanId'), '10')).toBe('');
    const late = CustomValidators.getCheckForDuplicateValueValidator(
      () => list,
      ({ id }) => id === 'b',
      ({ id }) => id,
    );
    // The item joins the list after the validator was made and must still be found. "b" is left
    // out by the exclusion, and the empty value is never a duplicate.
    list.push({ id: 'c', vlanId: 0 });
    expect(['a', 'b', 'c', ''].map((value) => failures(late, value))).toEqual(['duplicate', '', 'duplicate', '']);
  });

  it('clears an error that two fields share when either of them changes', () => {
    const primary = new FormControl('9.9.9.9');
    const secondary = new FormControl('');
    // Setting the validators doesn't run them; the first check comes with `setValue` below. The
    // expectations follow without any waiting, so the rules have to answer synchronously.
    primary.setAsyncValidators(CustomValidators.getDuplicateValueValidationAsync(secondary, 'same'));
    secondary.setAsyncValidators(CustomValidators.getDuplicateValueValidationAsync(primary, 'same'));
    secondary.setValue('9.9.9.9');
    // The error appears at the field that was changed last, not at both.
    expect([primary.errors, secondary.errors]).toEqual([null, { same: true }]);
    primary.setValue('1.1.1.1');
    expect([primary.errors, secondary.errors]).toEqual([null, null]);
  });

  it('wants one of a group', () => {
    const group = [new FormControl(false), new FormControl(false), new FormControl(false)];
    for (const control of group) {
      control.setAsyncValidators(CustomValidators.getMandatoryGroupValidationAsync(group, 'none'));
      // No value has changed yet, so the check has to be started by hand.
      control.updateValueAndValidity();
    }
    expect(group.map((control) => control.valid)).toEqual([false, false, false]);
    // One choice clears the error of the two other controls as well, though their own values stay
    // false.
    group[1].setValue(true);
    expect(group.map((control) => control.valid)).toEqual([true, true, true]);
  });

  it('wants the gateway on the subnet of the address, but not at the address', () => {
    const [address, gateway, mask] = ['10.0.0.5', '10.0.1.1', '255.255.255.0'].map((value) => new FormControl(value));
    const sameSubnet = CustomValidators.getValidatorIpV4SameSubnet(address, gateway, mask);
    const different = CustomValidators.getValidatorIpV4DifferentThanGateway(address, gateway);
    mask.setAsyncValidators(sameSubnet);
    for (const control of [address, gateway]) {
      control.setAsyncValidators([sameSubnet, different]);
      control.updateValueAndValidity();
    }
    expect(address.errors).toEqual({ invalidIpV4SameSubnet: true });
    mask.setValue('255.255.0.0');
    expect([address.errors, gateway.errors, mask.errors]).toEqual([null, null, null]);
    // The same address is on the same subnet, so only the rule against equal addresses breaks
    // here.
    gateway.setValue('10.0.0.5');
    expect(gateway.errors).toEqual({ invalidIpV4Subnet: true });
  });

  it('reserves free addresses of the scope only', () => {
    const entry = (macAddress: string, ipAddress: string) => new IpReservation({ macAddress, ipAddress });
    const scope = new DhcpScope({ network: '10.0.0.0', netmask: '255.255.255.0' });
    scope.ipReservations = [entry('aa', '10.0.0.20'), entry('bb', '10.0.0.21')];
    const leases = [entry('aa', '10.0.0.30'), entry('cc', '10.0.0.31')];
    const validator: ValidatorFn = (control) =>
      CustomValidators.validateDhcpIpReservation(control, scope, leases, 'aa');
    const cases = [
      ['', 'required'],
      ['300.0.0.1', 'invalidIpV4Address'],
      ['10.0.0.31', 'duplicate-existing-dhcp-lease'],
      ['10.0.0.21', 'duplicate-existing-dhcp-reservation'],
      ['10.0.1.5', 'ip-address-not-in-subnet'],
      ['10.0.0.0', 'reserved-ip-address'],
      ['10.0.0.1', 'reserved-ip-address'],
      ['10.0.0.255', 'reserved-ip-address'],
      ['10.0.0.20', ''],
      ['10.0.0.30', ''],
    ];
    expect(cases.map(([value]) => [value, failures(validator, value)])).toEqual(cases);
  });

  it('shows one text', () => {
    const text = CustomValidators.getErrorStr;
    expect(text(null)).toBe('');
    // An error without a text of its own gives an empty text, and below, `unknown` is passed over
    // for `required`.
    expect(text({ pattern: {} })).toBe('');
    expect(text({ unknown: true, required: true, maxSize: {} })).toBe('custom-validators.REQUIRED.str');
    // The order of the errors doesn't matter here: the invalid character comes second but has
    // precedence in the table of texts.
    expect(CustomValidators.getEmailErrorStr({ invalidEmail: true, invalidCharacter: true })).toBe(
      'custom-validators.INVALID_CHARACTER.str',
    );
    expect(CustomValidators.getPasswordErrorStr({ invalidAdminPassword: true, minlength: {} })).toBe(
      'custom-validators.password-error.min-length',
    );
  });
});
