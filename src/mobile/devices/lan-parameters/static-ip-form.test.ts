import { Device } from '@common/devices/device';
import { CustomValidators } from '@common/validation/custom-validators';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { beforeEach, describe, expect, it } from 'vitest';
import { createStaticIpForm } from './static-ip-form';

describe('the static address of a device', () => {
  beforeEach(() => translateForTests());

  const withAddress = (id: string, staticIpAddress: string, isStatic: boolean) =>
    new Device({
      id,
      managementIpAddress: {
        ipAssignmentScheme: isStatic ? 'static' : 'dhcp',
        isStaticIpAddress: isStatic,
        staticIpAddress,
        staticIpAddressPrefixLength: 24,
        gatewayIpAddress: '192.168.1.1',
        dnsIpAddress: '192.168.1.1',
      },
    });
  const others = [withAddress('fixed', '192.168.1.20', true), withAddress('free', '192.168.1.21', false)];
  const open = () => createStaticIpForm(withAddress('own', '192.168.1.10', true), () => others);
  // Lists errors in the order of the form's controls. Controls without errors drop out, because
  // flatMap flattens the empty array.
  const errorsOf = ({ controls }: ReturnType<typeof open>) =>
    Object.entries(controls).flatMap(([name, { errors }]) =>
      errors ? `${name} ${CustomValidators.getErrorStr(errors).split('.')[1]}` : [],
    );

  it.each([
    [{ ipAddress: '192.168.1.10' }, []],
    [{ ipAddress: '192.168.1.21' }, []],
    [{ ipAddress: '192.168.1.20' }, ['ipAddress DUPLICATE_STATIC_IP']],
    [{ ipAddress: '192.168.1.0' }, ['ipAddress INVALID_IP_ADDRESS']],
    [{ ipAddress: '192.168.1.255' }, ['ipAddress INVALID_IP_ADDRESS']],
    [{ ipAddress: '192.168.1.300' }, ['ipAddress INVALID_IP_V4_ADDRESS']],
    [
      { ipAddress: '192.168.1.1' },
      ['ipAddress INVALID_IP_V4_DIFFERENT_THAN_GATEWAY', 'ipGateway INVALID_IP_V4_DIFFERENT_THAN_GATEWAY'],
    ],
    [
      { ipDnsSecondary: '192.168.1.1' },
      ['ipDns INVALID_DNS_DISTINCT_PRIMARY_SECONDARY', 'ipDnsSecondary INVALID_DNS_DISTINCT_PRIMARY_SECONDARY'],
    ],
    [{ ipDns: '' }, ['ipDns REQUIRED']],
    [{ ipAddress: '', ipAddressingMode: 'dhcp' as const }, []],
  ])('%j', (typed, errors) => {
    const form = open();
    // The order of the keys matters. In the DHCP case, the empty address is set first and is
    // invalid until the change of mode disables the field, which clears its errors.
    for (const [name, value] of Object.entries(typed)) {
      form.get(name)?.setValue(value);
    }
    expect(errorsOf(form)).toEqual(errors);
    expect(form.valid).toBe(!errors.length);
  });

  it('is mended at all fields by the one that was wrong', () => {
    const form = open();
    form.controls.ipGateway.setValue('192.168.2.1');
    expect(errorsOf(form)).toEqual(
      ['ipAddress', 'ipMask', 'ipGateway'].map((name) => `${name} INVALID_IP_V4_GATEWAY_ON_SAME_SUBNET`),
    );
    form.controls.ipMask.setValue('255.255.0.0');
    expect(errorsOf(form)).toEqual([]);
  });
});
