import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type WiredNetwork } from './wired-network';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { CapabilitiesService } from '@common/sites/capabilities-service';

/** Names wired networks wherever the user picks one. */
@Injectable({ providedIn: 'root' })
export class NetworkFormatterService {
  private readonly translateService = inject(TranslateService);
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly replacePipe = inject(ReplacePipe);

  /** "(management) Office", "(VLAN 20) Phones (voice network)", or "VLAN 20" where the site shows no wired networks. */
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
