import type { ApiRadioBand, ApiRadioBandMapping } from '../../../src/common/vocabulary/api-enums.ts';
import { offeredBands, type WirelessNetwork } from '../../networks/state/network.ts';
import type { Device } from './device.ts';
import { factsOf } from './models.ts';
import { bandsOfMapping, type Channels, defaultChannels } from './radios.ts';

/** The radio settings of a site. They apply to access points without settings of their own. */
export class RadioManagement {
  mapping: ApiRadioBandMapping = '2.4ghz_and_5ghz';
  /** Determines which channels are allowed. */
  readonly country: string;
  private readonly changed: Partial<Record<ApiRadioBand, Channels>> = {};

  constructor(country: string) {
    this.country = country;
  }

  channelsOf(band: ApiRadioBand): Channels {
    return this.changed[band] ?? defaultChannels(band, this.country);
  }

  change(band: ApiRadioBand, sent: Channels): void {
    this.changed[band] = { ...this.channelsOf(band), ...sent };
  }

  mappingOf({ useDeviceRadioBandMapping, radioBandMapping }: Device): ApiRadioBandMapping {
    return useDeviceRadioBandMapping ? radioBandMapping : this.mapping;
  }

  /** The bands that an access point uses now: those of its networks. None if it doesn't get enough power. */
  bandsInUse(device: Device, networks: WirelessNetwork[]): ApiRadioBand[] {
    if (device.isUnderpowered) return [];
    const own = networks.filter(({ isEnabled, silentDeviceIds }) => isEnabled && !silentDeviceIds.has(device.id));
    const supported = factsOf(device.model).bands;
    // These access points have two radios for three bands.
    const possible = supported.length > 2 ? bandsOfMapping[this.mappingOf(device)] : supported;
    return possible.filter((band) => own.some((network) => offeredBands(network).includes(band)));
  }
}
