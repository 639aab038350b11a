/*
 * Switches the security protections of a wired network on or off with a single toggle. Each switch
 * is applied to the page's network at once, and switching on may then need the user's confirmation
 * in a popup. Without that confirmation, the change is taken back.
 */
import { Component, inject } from '@angular/core';
import { type WiredNetwork } from '@common/networks/wired-network';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { Capability } from '@common/sites/capability';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { WiredNetworkService } from '@mobile/site-services/wired-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

/**
 * Serves both as the button's text and as the mark by which the answer is recognised, so both uses
 * must stay the same.
 */
const ENABLE = 'popup-confirm.button-enable';

/** Protects a wired network against false DHCP servers and forged ARP messages. */
@Component({
  selector: 'app-wired-network-security',
  imports: [SharedModule],
  template: `
    <ion-header id="wired-network-security-page-header">
      <app-toolbar text="wired-network-security.title" [back]="networkBaseService.overviewPath" />
    </ion-header>

    <ion-content id="wired-network-security-page-content">
      <div class="card">
        <app-toggle-block
          id="wired-network-security-protections-toggle"
          label="wired-network-security.protections-title"
          [descriptiveLabel]="
            network().shouldApplyNetworkSecurityProtections
              ? 'wired-network-security.text-description-enabled'
              : 'wired-network-security.text-description-disabled'
          "
          [descriptiveEmphasisLabel]="featurePartiallySupportedText"
          [readonly]="!isAdministrator"
          [checked]="!!network().shouldApplyNetworkSecurityProtections"
          (toggle)="onNetworkSecurityProtectionsChanged($event)"
        />
      </div>
    </ion-content>
  `,
})
export class WiredNetworkSecurityPage extends NetworkSubPageBase<WiredNetwork> {
  protected readonly networkBaseService = inject(WiredNetworkService);
  private readonly popupService = inject(PopupService);

  /**
   * Determined once, when the page is created. An empty text means that there is no partial
   * support to point out.
   */
  protected readonly featurePartiallySupportedText = inject(CapabilitiesService).hasPartialDeviceSupport(
    Capability.NETWORK_SECURITY_PROTECTIONS,
  )
    ? 'wired-network-common.feature-not-applicable-to'
    : '';

  protected async onNetworkSecurityProtectionsChanged(isOn: boolean): Promise<void> {
    this.change({ shouldApplyNetworkSecurityProtections: isOn });
    // Switching off needs no question. Neither does switching on if the service's network is
    // already protected, for example when the user switches off and on again before that network
    // has changed.
    if (!isOn || this.networkBaseService.network.shouldApplyNetworkSecurityProtections) {
      return;
    }
    const answer = await this.popupService.ask({
      message: 'wired-network-security.popup-confirm.message',
      descriptionMaxHeight: 400,
      buttonItems: [{ text: 'popup-confirm.button-cancel' }, { text: ENABLE }],
    });
    // Closing the popup without an answer counts as cancelling.
    if (answer?.text !== ENABLE) {
      this.change({ shouldApplyNetworkSecurityProtections: false });
    }
  }
}
