/*
 * Records whether one access point serves a network and on which radio bands that network is
 * available. The constructor folds three optional flags into one list, which the compatibility
 * check hands to a mapping.
 */
import { RadioBand } from './radio-band';
import { type RadioBandMapping } from './radio-band-mapping';

export interface DeviceWirelessNetworkData {
  isBoundToAP?: boolean;
  networkId: string;
  networkName: string;
  isAvailableOn24GHzRadioBand?: boolean;
  isAvailableOn5GHzRadioBand?: boolean;
  isAvailableOn6GHzRadioBand?: boolean;
}

/** A wireless network from the view of one access point. */
export class DeviceWirelessNetwork {
  /** Whether this access point serves the network. */
  isBoundToAP: boolean;
  readonly networkId: string;
  readonly networkName: string;
  readonly availableRadioBands: RadioBand[];

  constructor(data: DeviceWirelessNetworkData) {
    this.isBoundToAP = !!data.isBoundToAP;
    this.networkId = data.networkId;
    this.networkName = data.networkName;
    // Flags for 5 and 6 GHz alone give two bands in that order; without flags the list is empty.
    this.availableRadioBands = [
      ...(data.isAvailableOn24GHzRadioBand ? [RadioBand.BAND_2_4GHZ] : []),
      ...(data.isAvailableOn5GHzRadioBand ? [RadioBand.BAND_5GHZ] : []),
      ...(data.isAvailableOn6GHzRadioBand ? [RadioBand.BAND_6GHZ] : []),
    ];
  }

  isRadioBandMappingCompatible(mapping: RadioBandMapping): boolean {
    return mapping.isRadioBandMappingCompatible(this.availableRadioBands);
  }

  /**
   * Leaves the band flags out, so a network built from this record has no bands.
   */
  prepareData(): DeviceWirelessNetworkData {
    return { isBoundToAP: this.isBoundToAP, networkId: this.networkId, networkName: this.networkName };
  }
}
