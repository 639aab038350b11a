/*
 * Holds what the wired and wireless access control pages share: the texts, the checks of the input
 * and the final adjustment of the restriction. Edits go through change() into the network that
 * network() returns, while networkBaseService.network serves as the state to compare with and to
 * return to. Before the network is handed back, settings that do not fit the user's final choice
 * are reset or derived anew. The presence of a gateway decides which of these rules apply.
 * Subclasses supply the choices and the allow list.
 */
import { computed, Directive, inject } from '@angular/core';
import { type ValidatorFn } from '@angular/forms';
import { NavController } from '@ionic/angular/nav-controller';
import { type AccessRestriction, getRestrictedAccessErrorStrKey } from '@common/networks/access-restriction';
import { type AllowList } from '@common/networks/allow-list';
import { type WiredNetwork } from '@common/networks/wired-network';
import { WirelessNetwork } from '@common/networks/wireless-network';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { Capability } from '@common/sites/capability';
import { CustomValidators } from '@common/validation/custom-validators';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

/**
 * Base of the pages that restrict the access of a network's clients to the Internet and to other networks. The pages
 * for wired and wireless networks have the same template.
 */
@Directive()
export abstract class NetworkAccessControlBase<
  Network extends WiredNetwork | WirelessNetwork,
> extends NetworkSubPageBase<Network> {
  protected readonly capabilities = inject(CapabilitiesService);
  private readonly navController = inject(NavController);

  /**
   * On a site without a gateway, restricted clients can always access the Internet. Only the allowed addresses can be
   * chosen.
   */
  protected readonly hasGateway = this.capabilities.isGatewayConfigurationSupported;
  protected readonly featurePartiallySupportedText = this.capabilities.hasPartialDeviceSupport(
    Capability.WIRED_NETWORK_ACL,
  )
    ? 'wired-network-common.feature-not-applicable-to'
    : '';
  protected readonly ALLOWED_DESTINATIONS_LIST_MAX_SIZE = WirelessNetwork.NETWORK_ALLOWED_DESTINATIONS_LIST_MAX_SIZE;
  protected readonly IPV4_MAX_LENGTH = CustomValidators.IPV4_MAX_LENGTH;
  protected readonly ipAddressPlaceHolder =
    !this.isAdministrator && this.hasGateway
      ? 'network-access-control.specific-destinations-allowed-title-readonly'
      : 'network-access-control.new-destination-placeholder';

  /**
   * The abstract fields below get their values after the initializers of this class have run, so
   * no initializer here may read them.
   */
  protected abstract readonly accessControlRadioItems: RadioItem<boolean>[];
  /** The list of clients that can join. Only wireless networks have one. */
  protected abstract readonly allowList?: AllowList;
  protected abstract readonly canEditAllowListClient: boolean;
  protected readonly disabledReason: string | null = null;

  /**
   * Reads the signal on each access, so the computed error below follows each new value of the
   * network.
   */
  protected get restriction(): AccessRestriction {
    return this.network();
  }

  /**
   * A missing value counts as allowed.
   */
  protected get isInternetAllowed(): boolean {
    return this.restriction.isInternetAllowed ?? true;
  }

  /**
   * Without a gateway there is no error, so isValid() is then true whatever the destinations are.
   */
  protected readonly restrictedAccessErrorStrKey = computed(() =>
    this.hasGateway ? getRestrictedAccessErrorStrKey(this.restriction) : null,
  );

  /**
   * The format is checked first, and the search for a duplicate follows only if it is correct. The
   * list is read anew at each check, so addresses added in the meantime count. As an arrow
   * function, it keeps its "this" when a form control calls it.
   */
  protected readonly checkForDuplicate: ValidatorFn = (control) =>
    CustomValidators.validateIpV4Address(control) ??
    CustomValidators.checkForDuplicateValue(
      this.restriction.allowedDestinations,
      null,
      (address) => address,
      control.value,
    );

  /**
   * The cast is needed because TypeScript cannot prove that these settings fit the still open type
   * Network.
   */
  protected restrict(settings: Partial<AccessRestriction>): void {
    this.change(settings as Partial<Network>);
  }

  /**
   * The allow list is changed in place, which a signal does not notice by itself, hence the call
   * of change() without any property. Requires an allow list: Object.assign() throws an error on
   * undefined.
   */
  protected onAllowListToggle(isAllowListEnabled: boolean): void {
    Object.assign(this.allowList!, { isAllowListEnabled });
    this.change({});
  }

  protected goToAllowedClientList(): void {
    const { overviewPath } = this.networkBaseService;
    void this.navController.navigateForward(
      `${overviewPath}/wireless-network-access-control/network-allowed-client-list`,
    );
  }

  protected override isValid(): boolean {
    return !this.restrictedAccessErrorStrKey();
  }

  /** If the user has switched the restriction off again, the changes made to it are undone. */
  protected override beforeHandingBack(): void {
    const before: AccessRestriction = this.networkBaseService.network;
    const { allowedDestinations, isRestrictedAccess, isSpecificDestinationsAllowed } = this.restriction;
    // Only the switch itself keeps the user's value. The four details return to their earlier
    // state, so edits made while the restriction was on do not slip through.
    if (!isRestrictedAccess) {
      this.restrict({
        isInternetAllowed: before.isInternetAllowed,
        isIntraSubnetTrafficAllowed: before.isIntraSubnetTrafficAllowed,
        isSpecificDestinationsAllowed: before.isSpecificDestinationsAllowed,
        allowedDestinations: before.allowedDestinations,
      });
    } else if (this.hasGateway && !isSpecificDestinationsAllowed) {
      // The user allows no specific destinations, so edits to the list are dropped. The other
      // choices stay.
      this.restrict({ allowedDestinations: before.allowedDestinations });
    } else if (!this.hasGateway && this.isChanged(before)) {
      // Without a gateway, the flags follow from the list: two addresses give true for the
      // specific destinations, an empty list gives false. If nothing was changed, this is skipped
      // and the flags stay as they were.
      this.restrict({ isInternetAllowed: true, isSpecificDestinationsAllowed: allowedDestinations.length > 0 });
    }
  }

  private isChanged(before: AccessRestriction): boolean {
    const { allowedDestinations, isRestrictedAccess } = this.restriction;
    // As text, the lists are compared by content and not by identity. The order counts: A, B
    // differs from B, A.
    return (
      isRestrictedAccess !== before.isRestrictedAccess || `${allowedDestinations}` !== `${before.allowedDestinations}`
    );
  }
}
