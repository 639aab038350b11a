/*
 * Derives the state of the band toggles from the network signal and the limits in
 * `WirelessNetworkService`, and writes user input back with `change`. Whether 6 GHz is offered
 * decides `selectedBands`, which feeds the list of bands and the compatibility check. The handlers
 * also start from that filtered selection, not from the network's raw list.
 */
import { Component, computed, inject } from '@angular/core';
import { RadioBand } from '@common/devices/radio-band';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { SharedModule } from '@mobile/components/shared-module';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

const ids = new Map([
  [RadioBand.BAND_2_4GHZ, 'networks-options-isAvailableOn24GHzRadioBand'],
  [RadioBand.BAND_5GHZ, 'networks-options-isAvailableOn5GHzRadioBand'],
  [RadioBand.BAND_6GHZ, 'networks-options-isAvailableOn6GHzRadioBand'],
]);

/** The radio settings of a wireless network: whether its name is visible, its Wi-Fi standards and its bands. */
@Component({
  selector: 'app-network-wireless-options',
  imports: [SharedModule],
  templateUrl: './network-wireless-options-page.html',
  styles: '.indented { padding-inline-start: 24px; }',
})
export class NetworkWirelessOptionsPage extends NetworkSubPageBase<WirelessNetwork> {
  protected readonly networkBaseService = inject(WirelessNetworkService);
  protected readonly capabilities = inject(CapabilitiesService);

  protected readonly canEnableNetworkOn6GHz = computed(() => this.networkBaseService.isOffered6GHz(this.network()));
  protected readonly isMaxNumberOfNetworksAvailableOn6GHzReached = computed(
    () => !this.networkBaseService.hasRoomOn6GHz(this.network()),
  );
  /**
   * A network can still list 6 GHz when it isn't offered. It then counts as not selected, though
   * the network keeps it until a handler writes the list.
   */
  private readonly selectedBands = computed(() =>
    this.network().radioBands.filter((band) => band !== RadioBand.BAND_6GHZ || this.canEnableNetworkOn6GHz()),
  );
  /**
   * The order comes from `RadioBand.members`, not from the order in which bands were selected.
   */
  protected readonly bands = computed(() =>
    RadioBand.members
      .filter((band) => band !== RadioBand.BAND_6GHZ || this.canEnableNetworkOn6GHz())
      .map((band) => ({
        band,
        id: ids.get(band)!,
        isSelected: this.selectedBands().includes(band),
        isFixed: !this.networkBaseService.canChangeRadioBand(band, this.network()),
      })),
  );

  /** Whether all access points can provide the selected bands: each has radios for only two of them. */
  protected readonly isRadioBandMappingCompatible = computed(() =>
    this.network().boundAccessPoints.every(
      (device) => !device.isBoundToNetwork || device.isRadioBandMappingCompatible(this.selectedBands()),
    ),
  );

  /**
   * 6 GHz is dropped along with Wi-Fi 6. Enabling Wi-Fi 6 again changes only the flag and doesn't
   * select the band again.
   */
  protected onWifi6ToggleChanged(isEnabled: boolean): void {
    this.change({ isHighEfficiency11axEnabled: isEnabled });
    if (!isEnabled) {
      this.onRadioBandChange(RadioBand.BAND_6GHZ, false);
    }
  }

  protected onRadioBandChange(band: RadioBand, isSelected: boolean): void {
    // The band is taken out first, so selecting it twice gives no duplicate: 5 GHz plus 2.4 GHz
    // becomes [5, 2.4].
    const others = this.selectedBands().filter((each) => each !== band);
    this.change({ radioBands: isSelected ? [...others, band] : others });
  }

  /**
   * Writes the filtered selection, so a 6 GHz entry that isn't offered doesn't stay in the
   * network's list.
   */
  protected override beforeHandingBack(): void {
    this.change({ radioBands: this.selectedBands() });
  }
}
