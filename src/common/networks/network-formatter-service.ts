import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type WiredNetwork } from './wired-network';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { CapabilitiesService } from '@common/sites/capabilities-service';

/** The names of wired networks in lists to choose from. */
@Injectable({ providedIn: 'root' })
export class NetworkFormatterService {
  private readonly translateService = inject(TranslateService);
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly replacePipe = inject(ReplacePipe);

  /**
   * Such as "(management) Office" or "(VLAN 20) Phones (voice network)". On a site without wired networks of its own,
   * just "VLAN 20".
   */
  getFormattedWiredNetworkName(network: WiredNetwork, hasVoiceTag = true): string {
    const { vlanId, wiredNetworkName: networkName } = network;
    if (!this.capabilitiesService.shouldShowWiredNetworks) {
      return this.translate('device-details.ethernet-ports.selected-network-vlan-only', { vlanId });
    }
    if (network.isManagement) {
      return `(${this.translate('networks-list.label-management')}) ${networkName}`;
    }
    const name = this.translate('device-details.ethernet-ports.selected-network-vlan', { vlanId, networkName });
    return network.isVoiceNetwork && hasVoiceTag
      ? `${name} (${this.translate('networks-list.title-voice-network')})`
      : name;
  }

  private translate(key: string, values = {}): string {
    return this.replacePipe.transform(this.translateService.instant(key) as string, values);
  }
}
