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

/** The range of addresses for the clients of a network, as controls for the form of the page that calls this. */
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
    /** What others use. Until it is known, nothing can be changed. */
    reservedIpSubnets,
    errorStr: fromControl(dhcpScopeBaseIpAddress, ({ errors }) =>
      NetworkValidators.getIpSubnetForIpAssignmentErrorStr(errors),
    ),

    /** None while the values make none. */
    read: () => IpV4Subnet.fromTyped(dhcpScopeBaseIpAddress.value, dhcpScopeSubnetMask.value),

    toValue: (scope: DhcpScope) => ({
      dhcpScopeBaseIpAddress: scope.network?.toString() ?? '',
      dhcpScopeSubnetMask: scope.netmask?.getId() ?? '',
    }),

    /** The error of a mask shows at the address above it. */
    onMaskChange(): void {
      dhcpScopeBaseIpAddress.markAsDirty();
      dhcpScopeBaseIpAddress.updateValueAndValidity();
    },
  };
}
