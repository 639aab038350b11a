/*
 * Edits the addressing mode of a wireless network together with the fields that belong to the
 * mode: a wired network, a VLAN or a subnet. The form is filled once the reserved subnets are
 * known, because they are needed to propose a free range. A change of mode goes to the network at
 * once, while the other fields stay in the form until beforeHandingBack copies those that the mode
 * and the topology call for. Controls that don't apply are disabled, which keeps them out of the
 * form's validity.
 */
import { Component, effect, inject, untracked } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { DhcpScope } from '@common/networks/dhcp-scope';
import { IpAddressingMode } from '@common/networks/ip-addressing-mode';
import { NetworkType } from '@common/networks/network-type';
import { type ReservedIpSubnets } from '@common/networks/reserved-ip-subnets';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { NetworkTopology } from '@common/sites/network-topology';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { Netmask } from '@common/vocabulary/netmask';
import { typedNumber } from '@common/vocabulary/typed-number';
import { fromControl } from '@mobile/components/forms/from-control';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { NetworkService } from '@mobile/site-services/network-service';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';
import { createSubnetForm } from '../subnet-form';

/**
 * Chooses where the clients of a wireless network get their addresses: from a wired network or from a range of its own.
 */
@Component({
  selector: 'app-network-ip-assignment',
  imports: [SharedModule],
  templateUrl: './network-ip-assignment-page.html',
})
export class NetworkIpAssignmentPage extends NetworkSubPageBase<WirelessNetwork> {
  protected readonly networkBaseService = inject(WirelessNetworkService);
  private readonly capabilities = inject(CapabilitiesService);
  private readonly translateService = inject(TranslateService);

  protected readonly IpAddressingMode = IpAddressingMode;
  protected readonly IPV4_MAX_LENGTH = CustomValidators.IPV4_MAX_LENGTH;
  protected readonly reservedVlanRange = {
    reservedVlanRangeMin: NetworkValidators.NETWORK_VLAN_ID_RESERVED_RANGE_MIN_VALUE,
    reservedVlanRangeMax: NetworkValidators.NETWORK_VLAN_ID_RESERVED_RANGE_MAX_VALUE,
  };

  /**
   * The fields from here to modes build on each other: canHaveVlan needs both values, and
   * describeModes() reads them too. Initializers run from top to bottom, so the order matters.
   */
  private readonly hasGateway = this.capabilities.isGatewayConfigurationSupported;
  private readonly networkTopology = this.capabilities.networkTopology;
  protected readonly canChooseNetwork = this.networkTopology === NetworkTopology.WIRELESS_AND_WIRED;
  /**
   * A VLAN can be entered only where there are neither wired networks to choose from nor a gateway
   * to configure.
   */
  protected readonly canHaveVlan = this.networkTopology === NetworkTopology.WIRELESS && !this.hasGateway;
  protected readonly title = this.hasGateway ? 'network-ip-assignment.title-gw' : 'network-ip-assignment.title';

  /**
   * Inactive wired networks are neither offered nor used as the default in showNetwork.
   */
  private readonly wiredNetworks = inject(NetworkService)
    .getWiredNetworkList()
    .filter(({ active }) => active);
  protected readonly wiredNetworkItems = this.wiredNetworks.map(({ id, wiredNetworkName }) => ({
    id,
    value: wiredNetworkName,
  }));
  protected readonly subnetMaskItems = Netmask.getDhcpScopeList().map((netmask) => ({
    id: netmask.getId(),
    value: this.translateService.instant(netmask.getStr()) as string,
  }));
  protected readonly modes = this.describeModes();

  /**
   * Kept in a field of its own because validation, error text and enabling all address this
   * control directly. Its value can be text as well as a number, hence typedNumber when it is
   * handed back.
   */
  private readonly vlanId = new FormControl<number | string | null>(null);
  protected readonly subnetForm = createSubnetForm(this.networkBaseService);
  /** The controls that the selected mode doesn't need are disabled. */
  protected readonly networkIpAssignmentForm = new FormGroup({
    wiredNetworkId: new FormControl<string | null | undefined>(null),
    useVlan: new FormControl(false, { nonNullable: true }),
    vlanId: this.vlanId,
    ...this.subnetForm.controls,
  });
  protected readonly isInvalid = fromControl(this.networkIpAssignmentForm, ({ invalid }) => invalid);
  protected readonly vlanIdErrorStr = fromControl(this.vlanId, ({ errors }) =>
    NetworkValidators.getVlanIdErrorStr(errors),
  );
  protected readonly useVlan = fromControl(this.networkIpAssignmentForm.controls.useVlan, ({ value }) => value);

  constructor() {
    super();
    NetworkValidators.setVlanIdValidation(this.vlanId);
    effect(() => {
      const reservedIpSubnets = this.subnetForm.reservedIpSubnets();
      if (reservedIpSubnets) {
        // showNetwork also reads network(). Without untracked, that read would become a
        // dependency, and a later change of the network, such as another mode, would refill the
        // form and overwrite what the user has typed.
        untracked(() => this.showNetwork(reservedIpSubnets));
      }
    });
  }

  protected onIpAddressingModeChanged(ipAddressingMode: IpAddressingMode): void {
    // The mode has to be changed first, since checkOnlyWhatIsShown reads it from the network to
    // decide which controls are enabled.
    this.change({ ipAddressingMode });
    this.onOtherFieldsShown();
  }

  /** Shows errors of the new fields at once, since the back button is already a cross because of them. */
  protected onOtherFieldsShown(): void {
    this.checkOnlyWhatIsShown();
    // Disabled controls are never invalid, so only a field in use is marked. Marking it also makes
    // the whole form dirty, so beforeHandingBack no longer returns early.
    [this.vlanId, this.subnetForm.controls.dhcpScopeBaseIpAddress]
      .filter(({ invalid }) => invalid)
      .forEach((control) => control.markAsDirty());
  }

  protected override isValid(): boolean {
    // Without the reserved subnets the form hasn't been filled from the network yet, so its
    // content must not count as valid.
    return !!this.subnetForm.reservedIpSubnets() && !this.networkIpAssignmentForm.invalid;
  }

  protected override beforeHandingBack(): void {
    // The raw value includes disabled controls, which value would leave out.
    const { useVlan, vlanId, wiredNetworkId } = this.networkIpAssignmentForm.getRawValue();
    const { ipAddressingMode } = this.network();
    // The form shows defaults for missing values. They don't count as changes.
    if (
      this.networkIpAssignmentForm.pristine &&
      ipAddressingMode === this.networkBaseService.network.ipAddressingMode
    ) {
      return;
    }
    // Only the fields of the selected mode are handed back. For example, INTERNAL passes on the
    // subnet and leaves wiredNetworkId alone, while another mode under WIRELESS passes on just
    // useVlan and vlanId.
    if (ipAddressingMode === IpAddressingMode.INTERNAL) {
      this.handBackScope();
    } else if (this.networkTopology === NetworkTopology.WIRELESS) {
      this.change({ useVlan, vlanId: vlanId === null ? vlanId : typedNumber(vlanId) });
    } else {
      this.change({ wiredNetworkId });
    }
  }

  /**
   * Switches the VLAN off and replaces the scope only if the subnet differs. With an equal subnet,
   * isChanged is false, the spread adds nothing, and the network keeps its present scope object.
   * An unreadable subnet or a missing scope counts as changed.
   */
  private handBackScope(): void {
    const subnet = this.subnetForm.read();
    const isChanged = !subnet || !this.network().dhcpScope?.ipSubnet.equals(subnet);
    this.change({
      useVlan: false,
      ...(isChanged && { dhcpScope: DhcpScope.fromValues(subnet?.network, subnet?.netmask) }),
    });
  }

  private showNetwork(reservedIpSubnets: ReservedIpSubnets): void {
    const { dhcpScope, useVlan, vlanId, wiredNetworkId } = this.network();
    // setValue leaves the form pristine, which is how beforeHandingBack tells these defaults from
    // input by the user. A network without a wired network gets the active management network, and
    // one without a scope gets a free range from the reserved subnets.
    this.networkIpAssignmentForm.setValue({
      wiredNetworkId: wiredNetworkId ?? this.wiredNetworks.find(({ isManagement }) => isManagement)?.id,
      useVlan,
      vlanId: vlanId ?? null,
      ...this.subnetForm.toValue(dhcpScope ?? reservedIpSubnets.generateAvailableDhcpScope()),
    });
    this.checkOnlyWhatIsShown();
  }

  private checkOnlyWhatIsShown(): void {
    const isInternal = this.network().ipAddressingMode === IpAddressingMode.INTERNAL;
    const { useVlan } = this.networkIpAssignmentForm.getRawValue();
    // At most one of the two controls is enabled. INTERNAL enables the base address and disables
    // the VLAN ID. In another mode the base address is disabled, and the VLAN ID is enabled only
    // if canHaveVlan and useVlan are both true.
    this.vlanId[!isInternal && this.canHaveVlan && useVlan ? 'enable' : 'disable']();
    this.subnetForm.controls.dhcpScopeBaseIpAddress[isInternal ? 'enable' : 'disable']();
  }

  private describeModes(): RadioItem<IpAddressingMode>[] {
    const isForGuests = this.networkBaseService.network.type === NetworkType.GUEST;
    return IpAddressingMode.members.map((mode) => {
      const isInternal = mode === IpAddressingMode.INTERNAL;
      const technique = isInternal
        ? 'ip-addressing-mode-enum.INTERNAL.nat-mode'
        : 'ip-addressing-mode-enum.NETWORK.bridged-mode';
      // The suffix marks the usual mode for the type of network. For a guest network, INTERNAL
      // gives true === true and is the default; for a main network it gives true === false, and
      // the mode that isn't INTERNAL is marked instead. The technique is named only if no gateway
      // can be configured.
      return {
        id: `network-ip-assignment-${mode.getId()}`,
        value: mode,
        label: isInternal === isForGuests ? `${mode.getStr()}-default` : mode.getStr(),
        descriptiveLabelArray: [...this.describe(mode), ...(this.hasGateway ? [] : [technique])],
      };
    });
  }

  private describe(mode: IpAddressingMode): string[] {
    switch (this.networkTopology) {
      case NetworkTopology.WIRELESS:
        return [mode.getDescriptionWireless()];
      case NetworkTopology.WIRELESS_AND_WIRED:
        return [mode.getDescriptionWirelessAndWired()];
      default:
        return [];
    }
  }
}
