/*
 * Converts the routing settings of a network into form controls and back. createRoutingForm fills
 * the controls and keeps the address control in step with the switch, the mode and the mask;
 * withRouting applies the current values to a clone, so the original stays as it was for
 * comparison.
 */
import { FormControl, FormGroup } from '@angular/forms';
import { type WiredNetwork } from '@common/networks/wired-network';
import { ReservedIpSubnets } from '@common/networks/reserved-ip-subnets';
import { RoutingMode } from '@common/networks/routing-mode';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { IpV4Subnet } from '@common/vocabulary/ip-v4-subnet';
import { Netmask } from '@common/vocabulary/netmask';

const control = <Value>(value: Value) => new FormControl(value, { nonNullable: true });

/** The form for the router's connection to a network. The address is validated only while it is a static one. */
export function createRoutingForm(network: WiredNetwork, allNetworks: WiredNetwork[]) {
  const { isStatic, staticIpAddress, staticSubnetMask } = network.ipRoutingConfig;
  const form = new FormGroup({
    isRoutingEnabled: control(!!network.isIpRoutingEnabled),
    routingMode: control(RoutingMode.getIdFromIsStaticValue(isStatic)),
    staticIpAddress: control(staticIpAddress?.toString() ?? ''),
    staticSubnetMask: control((staticSubnetMask ?? Netmask.LENGTH_24).getId()),
  });

  const reservedIpSubnets = new ReservedIpSubnets({
    configuredLocalDhcpSubnets: allNetworks.flatMap(({ ipRoutingState }) => ipRoutingState?.prepareData() ?? []),
  });
  // The list was built from all networks and can include this one, whose own subnet must not count
  // as a conflict.
  reservedIpSubnets.ignore(network.ipRoutingState);
  const { isRoutingEnabled, routingMode, staticIpAddress: address, staticSubnetMask: mask } = form.controls;
  const enableAddress = () => {
    const isUsed = isRoutingEnabled.value && routingMode.value === RoutingMode.STATIC.getId();
    // Runs before the form itself reports the change that triggered it, so listeners of the form
    // already see the new status. A second event for the address isn't needed.
    address[isUsed ? 'enable' : 'disable']({ emitEvent: false });
  };
  // The mask is read at each validation, not captured. Since a change of the mask doesn't validate
  // the address by itself, the subscription to the mask below does so.
  CustomValidators.setIpV4Validation(address, ({ value }) =>
    NetworkValidators.validateIpSubnetForSwitchRouting(value, mask.value, reservedIpSubnets),
  );
  // The subscriptions only react to later changes, so the initial state is set here.
  enableAddress();
  isRoutingEnabled.valueChanges.subscribe(enableAddress);
  routingMode.valueChanges.subscribe(enableAddress);
  mask.valueChanges.subscribe(() => address.updateValueAndValidity({ emitEvent: false }));
  return form;
}

/** A copy of the network with the values of the form. */
export function withRouting(original: WiredNetwork, form: ReturnType<typeof createRoutingForm>): WiredNetwork {
  const network = original.clone();
  // Includes disabled controls, which form.value would leave out. With routing off and the mode
  // static, the address is disabled but still copied.
  const { isRoutingEnabled, routingMode, staticIpAddress, staticSubnetMask } = form.getRawValue();
  network.isIpRoutingEnabled = isRoutingEnabled;
  network.ipRoutingConfig.isStatic = routingMode === RoutingMode.STATIC.getId();
  // In the other mode, the static subnet of the clone is left untouched.
  if (network.ipRoutingConfig.isStatic) {
    network.ipRoutingConfig.staticSubnet = new IpV4Subnet({ network: staticIpAddress, netmask: staticSubnetMask });
  }
  return network;
}
