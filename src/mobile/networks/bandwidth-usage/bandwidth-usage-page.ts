/*
 * Edits the downstream and upstream limits of a wireless network, both per client and for the
 * whole network. On opening, the constructor brings the four limits into the range that the site
 * supports and puts them into the network through change(). The modes offered to the user come
 * from the members of the enumeration, and an extra popup explains the values.
 */
import { Component, inject } from '@angular/core';
import { BandwidthLimitMode } from '@common/networks/bandwidth-limit-mode';
import { BandwidthUsageLimit } from '@common/networks/bandwidth-usage-limit';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { InputSliderBandwidthUsageComponent } from '@mobile/components/forms/input-slider-bandwidth-usage-component';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';
import { BandwidthUsageInfoComponent } from './bandwidth-usage-info-component';

/** Limits the bandwidth of a wireless network, for each client or for all together. */
@Component({
  selector: 'app-bandwidth-usage',
  imports: [InputSliderBandwidthUsageComponent, SharedModule],
  templateUrl: './bandwidth-usage-page.html',
  styleUrl: './bandwidth-usage-page.scss',
})
export class BandwidthUsagePage extends NetworkSubPageBase<WirelessNetwork> {
  protected readonly networkBaseService = inject(WirelessNetworkService);
  private readonly capabilities = inject(CapabilitiesService);
  private readonly popupService = inject(PopupService);

  /**
   * A template can reach the members of its class but not its imports, so the enumeration is
   * exposed as a field.
   */
  protected readonly BandwidthLimitMode = BandwidthLimitMode;
  protected readonly isThirtyTwoBitWirelessBandwidthLimitSupported =
    this.capabilities.isThirtyTwoBitWirelessBandwidthLimitSupported;
  protected readonly modes: RadioItem<BandwidthLimitMode>[] = BandwidthLimitMode.members.map((mode) => ({
    id: `bandwidth-limit-mode-${mode.getId()}`,
    value: mode,
    label: mode.getStr(),
    descriptiveLabel: mode.getDescription(),
  }));

  constructor() {
    super();
    // The field initializers have run right after super(), so the capabilities can already be read
    // here.
    const max = BandwidthUsageLimit.getMaxConfigurableValue(this.capabilities.maxNetworkOrClientBandwidthLimitInMbps);
    // A missing limit becomes the maximum and a higher one is cut to it. With a max of 100, null
    // gives 100, 250 gives 100 and 20 stays 20. A limit of 0 stays 0, because ?? replaces null and
    // undefined but not zero.
    const withinMax = (limit?: number | null) => Math.min(limit ?? max, max);
    const network = this.network();
    // The limits are set whichever mode is chosen, so none of them is empty if the user changes
    // the mode.
    this.change({
      perClientDownstreamBandwidthUsageLimit: withinMax(network.perClientDownstreamBandwidthUsageLimit),
      perClientUpstreamBandwidthUsageLimit: withinMax(network.perClientUpstreamBandwidthUsageLimit),
      perNetworkDownstreamBandwidthLimitInMbps: withinMax(network.perNetworkDownstreamBandwidthLimitInMbps),
      perNetworkUpstreamBandwidthLimitInMbps: withinMax(network.perNetworkUpstreamBandwidthLimitInMbps),
    });
  }

  protected onBandwidthUsageInfo(): void {
    void this.popupService.open(BandwidthUsageInfoComponent);
  }
}
