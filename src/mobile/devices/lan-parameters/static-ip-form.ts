/*
 * Builds the form for the addressing mode and the addresses of a device, filled with the device's
 * current values. Rules about one field's text are synchronous validators, while rules that
 * compare fields are asynchronous ones, which Angular runs only after the synchronous ones have
 * passed. The mode control enables or disables the five address fields, and a change in one field
 * validates the others again. The validators are attached before the fields are first enabled,
 * because enabling a control validates it.
 */
import { type AbstractControl, FormControl, FormGroup, type ValidatorFn } from '@angular/forms';
import { distinctUntilChanged } from 'rxjs';
import { type Device } from '@common/devices/device';
import { CustomValidators } from '@common/validation/custom-validators';
import { errorIf } from '@common/validation/form-rules';
import { IpV4Subnet } from '@common/vocabulary/ip-v4-subnet';

export type IpAddressingMode = 'dhcp' | 'static';

const text = (value: string) => new FormControl(value, { nonNullable: true });

/** The form for the address of a device. The static address is validated only while it is selected. */
export function createStaticIpForm(device: Device, getDevices: () => Device[]) {
  const ipAddressingMode = new FormControl<IpAddressingMode>(device.managementIpIsStatic ? 'static' : 'dhcp', {
    nonNullable: true,
  });
  const ipAddress = text(device.managementIpAddress);
  const ipMask = text(device.managementIpAddressMask);
  const ipGateway = text(device.managementIpGateway);
  const ipDns = text(device.managementIpDns);
  const ipDnsSecondary = text(device.managementIpDnsSecondary);
  const fields = [ipAddress, ipMask, ipGateway, ipDns, ipDnsSecondary];

  // These validators get the controls rather than their values, because one validator is shared by
  // several fields and has to compare what is typed in all of them.
  const inSameSubnet = CustomValidators.getValidatorIpV4SameSubnet(ipAddress, ipGateway, ipMask);
  const notTheGateway = CustomValidators.getValidatorIpV4DifferentThanGateway(ipAddress, ipGateway);
  const differentServers = CustomValidators.getDuplicateValueFromListValidationAsync(
    [ipDns, ipDnsSecondary],
    CustomValidators.Errors.INVALID_DNS_DISTINCT_PRIMARY_SECONDARY.id,
  );
  // The mask is passed as a control, so that the check for host addresses uses the mask typed at
  // that moment.
  ipAddress.setValidators([
    ...CustomValidators.getIpV4Validation(hostAddress(ipMask)),
    CustomValidators.getCheckForDuplicateStaticIp(getDevices, device),
  ]);
  ipAddress.setAsyncValidators([notTheGateway, inSameSubnet]);
  ipMask.setAsyncValidators(inSameSubnet);
  ipGateway.setValidators(CustomValidators.getIpV4Validation());
  ipGateway.setAsyncValidators([notTheGateway, inSameSubnet]);
  ipDns.setValidators(CustomValidators.getIpV4Validation());
  ipDns.setAsyncValidators(differentServers);
  // The second DNS server may stay empty, unlike the first.
  ipDnsSecondary.setValidators(CustomValidators.getIpV4ValidationOptional());
  ipDnsSecondary.setAsyncValidators(differentServers);

  // Disabled controls have no errors and don't count for the validity of the group, so an empty
  // address doesn't block DHCP.
  const enableFields = (mode: IpAddressingMode) =>
    fields.forEach((field) => (mode === 'static' ? field.enable() : field.disable()));
  // valueChanges doesn't emit the initial value, so the first mode is applied by hand. This
  // happens before the subscriptions below, so opening the form marks nothing as dirty.
  enableFields(ipAddressingMode.value);
  ipAddressingMode.valueChanges.subscribe(enableFields);
  for (const field of fields) {
    // Some errors depend on two fields. They show at both, whichever was changed.
    field.valueChanges.pipe(distinctUntilChanged()).subscribe(() => {
      // Empty fields aren't marked, so a field that the user hasn't reached yet doesn't become
      // dirty through an edit elsewhere.
      fields.filter(({ value }) => value).forEach((filled) => filled.markAsDirty());
      // Without emitEvent: false, each validated field would set off this handler in turn. The
      // changed field is left out because it has just been validated itself.
      fields
        .filter((other) => other !== field && other.enabled)
        .forEach((other) => other.updateValueAndValidity({ emitEvent: false }));
    });
  }
  return new FormGroup({ ipAddressingMode, ipAddress, ipMask, ipGateway, ipDns, ipDnsSecondary });
}

/** Refuses the network address, the broadcast address and loopback addresses. */
function hostAddress(mask: AbstractControl<string>): ValidatorFn {
  return ({ value }) => {
    const subnet = IpV4Subnet.fromTyped(value, mask.value);
    const isRefused = subnet?.isNetworkAddress() || subnet?.isBroadcastAddress() || subnet?.isLoopbackAddress();
    return errorIf(!!isRefused, CustomValidators.Errors.INVALID_IP_ADDRESS.id);
  };
}
