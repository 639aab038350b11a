import { computed, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { type DhcpScope } from '@common/networks/dhcp-scope';
import { ReservedIpSubnetsDataSource } from '@common/networks/reserved-ip-subnets-data-source';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { IpV4Subnet } from '@common/vocabulary/ip-v4-subnet';
import { fromControl } from '@mobile/components/forms/from-control';
import { whileShown } from '@mobile/components/while-shown';
import { type WiredNetworkService } from '@mobile/site-services/wired-network-service';
import { type WirelessNetworkService } from '@mobile/site-services/wireless-network-service';

/** The controls for a network's range of addresses. The calling page adds them to its form. */
export function createSubnetForm(networkBaseService: WiredNetworkService | WirelessNetworkService) {
  const dhcpScopeBaseIpAddress = new FormControl('', { nonNullable: true });
  const dhcpScopeSubnetMask = new FormControl('', { nonNullable: true });

  const allReservedIpSubnets = whileShown(inject(ReservedIpSubnetsDataSource).getFirstAnswer());
  const reservedIpSubnets = computed(() =>
    allReservedIpSubnets()?.copySelf(networkBaseService.originalNetwork.dhcpScope?.ipSubnet),
  );
  CustomValidators.setIpV4Validation(dhcpScopeBaseIpAddress, ({ value }) =>
    NetworkValidators.validateIpSubnetForIpAssignment(value, dhcpScopeSubnetMask.value, reservedIpSubnets(), true),
  );

  return {
    controls: { dhcpScopeBaseIpAddress, dhcpScopeSubnetMask },
    /** The ranges that others use. The fields are read-only until these have been read. */
    reservedIpSubnets,
    errorStr: fromControl(dhcpScopeBaseIpAddress, ({ errors }) =>
      NetworkValidators.getIpSubnetForIpAssignmentErrorStr(errors),
    ),

    /** Returns the subnet, or `undefined` if the values are invalid. */
    read: () => IpV4Subnet.fromTyped(dhcpScopeBaseIpAddress.value, dhcpScopeSubnetMask.value),

    toValue: (scope: DhcpScope) => ({
      dhcpScopeBaseIpAddress: scope.network?.toString() ?? '',
      dhcpScopeSubnetMask: scope.netmask?.getId() ?? '',
    }),

    /** Errors of the subnet mask show at the field for the address, so that field is validated again. */
    onMaskChange(): void {
      dhcpScopeBaseIpAddress.markAsDirty();
      dhcpScopeBaseIpAddress.updateValueAndValidity();
    },
  };
}
