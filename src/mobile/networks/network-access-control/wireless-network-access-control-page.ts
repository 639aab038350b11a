/*
 * Supplies the wireless variant of the access control page: choices named according to the type of
 * the network, and an allow list where the site supports it. The choices are built once on
 * creation, whereas the allow list and the right to edit it are getters that look at the current
 * network each time.
 */
import { Component, inject } from '@angular/core';
import { type AllowList } from '@common/networks/allow-list';
import { NetworkType } from '@common/networks/network-type';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { InlineEditListComponent } from '@mobile/components/forms/inline-edit-list-component';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { NetworkAccessControlBase } from './network-access-control-base';

/** Restricts the access of a wireless network's clients, and can limit the network to chosen clients. */
@Component({
  selector: 'app-wireless-network-access-control',
  imports: [InlineEditListComponent, SharedModule],
  templateUrl: './network-access-control.html',
  styleUrl: './network-access-control.scss',
})
export class WirelessNetworkAccessControlPage extends NetworkAccessControlBase<WirelessNetwork> {
  protected readonly networkBaseService = inject(WirelessNetworkService);

  /**
   * Read once from the service, so the names of the choices do not change while the page is open.
   */
  private readonly isForGuests = this.networkBaseService.network.type === NetworkType.GUEST;
  /**
   * The default differs: for guests it is the restricted choice, for other networks the
   * unrestricted one. The initializer can call describeChoices() because the base class has
   * already set hasGateway.
   */
  protected readonly accessControlRadioItems = this.describeChoices(
    this.isForGuests ? 'network-access-control.unrestricted' : 'network-access-control.unrestricted-default',
    this.isForGuests ? 'network-access-control.restricted-default' : 'network-access-control.restricted',
  );

  /**
   * Undefined without support for allow lists, even if the network has one.
   */
  protected get allowList(): AllowList | undefined {
    return this.capabilities.isWirelessNetworkAllowListSupported ? this.network().allowList : undefined;
  }

  /** The list can be edited only after the network has been saved with it. */
  protected get canEditAllowListClient(): boolean {
    // The saved network is asked and given the edited one, so the answer can change with each
    // edit.
    return this.networkBaseService.originalNetwork.canEditAllowListClient(this.network());
  }

  /**
   * Each name serves as both id and translation key, so the ids differ between guest and other
   * networks. The values false and true do not.
   */
  private describeChoices(unrestricted: string, restricted: string): RadioItem<boolean>[] {
    return [
      {
        id: unrestricted,
        value: false,
        label: unrestricted,
        descriptiveLabel: 'network-access-control.unrestricted-description-wireless',
      },
      {
        id: restricted,
        value: true,
        label: restricted,
        descriptiveLabel: this.hasGateway
          ? 'network-access-control.restricted-description-gateway-wireless'
          : 'network-access-control.restricted-description-wireless',
      },
    ];
  }
}
