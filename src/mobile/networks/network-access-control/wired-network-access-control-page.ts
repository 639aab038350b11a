/*
 * Supplies the wired variant of the access control page: two choices, no allow list and a limit on
 * restricted networks. Whether this network may be restricted is determined once, when the page is
 * created, from its saved state and the wired networks of the site. The result sets both the
 * reason shown to the user and the state of the restricted choice, so the two agree.
 */
import { Component, inject } from '@angular/core';
import { type AllowList } from '@common/networks/allow-list';
import { type WiredNetwork } from '@common/networks/wired-network';
import { InlineEditListComponent } from '@mobile/components/forms/inline-edit-list-component';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { NetworkService } from '@mobile/site-services/network-service';
import { WiredNetworkService } from '@mobile/site-services/wired-network-service';
import { NetworkAccessControlBase } from './network-access-control-base';

/** Restricts the access of a wired network's clients. */
@Component({
  selector: 'app-wired-network-access-control',
  imports: [InlineEditListComponent, SharedModule],
  templateUrl: './network-access-control.html',
  styleUrl: './network-access-control.scss',
})
export class WiredNetworkAccessControlPage extends NetworkAccessControlBase<WiredNetwork> {
  /**
   * Must stay above canRestrictWiredNetwork: fields are initialized in their order, and that
   * initializer reads this one.
   */
  protected readonly networkBaseService = inject(WiredNetworkService);

  /**
   * Stays undefined, so onAllowListToggle() must not be called on this page.
   */
  protected readonly allowList?: AllowList;
  protected readonly canEditAllowListClient = false;

  /**
   * The number of restricted networks on a site is limited. The saved state of this network counts, so that the user
   * can undo a change.
   */
  private readonly canRestrictWiredNetwork = this.capabilities.canRestrictWiredNetwork(
    this.networkBaseService.originalNetwork,
    inject(NetworkService).getWiredNetworkList(),
  );
  /**
   * Replaces the null of the base class when the limit is reached. Null means that there is
   * nothing to explain.
   */
  protected override readonly disabledReason = this.canRestrictWiredNetwork
    ? null
    : 'network-access-control.maximum-restricted-wired-network-reached';
  /**
   * Only the restricted choice can be disabled, so lifting a restriction is possible even at the
   * limit.
   */
  protected readonly accessControlRadioItems: RadioItem<boolean>[] = [
    {
      id: 'network-access-control.unrestricted-default',
      value: false,
      label: 'network-access-control.unrestricted-default',
      descriptiveLabel: 'network-access-control.unrestricted-description-wired',
    },
    {
      id: 'network-access-control.restricted',
      value: true,
      label: 'network-access-control.restricted',
      descriptiveLabel: this.hasGateway
        ? 'network-access-control.restricted-description-gateway-wired'
        : 'network-access-control.restricted-description-wired',
      disabled: !this.canRestrictWiredNetwork,
    },
  ];
}
