import type { ApiRadioBand, ApiRadioBandMapping } from '../../src/common/vocabulary/api-enums.ts';
import { optional, read, record } from '../body.ts';
import { offeredBands } from '../networks/network.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import type { Device } from './device.ts';
import { factsOf } from './models.ts';
import {
  allowedChannels,
  bandMapping,
  bands,
  bandsOfMapping,
  type Channels,
  channels,
  defaultChannels,
} from './radios.ts';

const band = optional(record({ configuration: optional(channels) }));

/** The radio settings of a site. They hold where an access point has none of its own. */
export class RadioManagement {
  mapping: ApiRadioBandMapping = '2.4ghz_and_5ghz';
  private readonly site: Site;
  private readonly changed: Partial<Record<ApiRadioBand, Channels>> = {};

  constructor(site: Site) {
    this.site = site;
  }

  /** Decides which channels may be used. */
  get country(): string {
    return this.site.start.regulatoryDomain ?? 'FR';
  }

  channelsOf(band: ApiRadioBand): Channels {
    return this.changed[band] ?? defaultChannels(band, this.country);
  }

  change(band: ApiRadioBand, sent: Channels): void {
    this.changed[band] = { ...this.channelsOf(band), ...sent };
  }

  /** The bands on which an access point works now: those of its networks, none while it lacks power. */
  bandsInUse(device: Device): ApiRadioBand[] {
    if (device.isUnderpowered) return [];
    const networks = this.site.networks.wireless.filter(
      ({ isEnabled, silentDeviceIds }) => isEnabled && !silentDeviceIds.has(device.id),
    );
    const supported = factsOf(device.model).bands;
    // Two radios share three bands.
    const possible = supported.length > 2 ? bandsOfMapping[this.mappingOf(device)] : supported;
    return possible.filter((band) => networks.some((network) => offeredBands(network).includes(band)));
  }

  mappingOf({ useDeviceRadioBandMapping, radioBandMapping }: Device): ApiRadioBandMapping {
    return useDeviceRadioBandMapping ? radioBandMapping : this.mapping;
  }

  record() {
    const has6Ghz = this.site.devices.accessPoints.some(({ model }) => factsOf(model).bands.includes('6ghz'));
    return {
      radioBandMapping: this.mapping,
      wifi6EDeviceCurrentlyPresent: has6Ghz,
      radios: Object.fromEntries(
        bands
          .filter((each) => each !== '6ghz' || has6Ghz)
          .map((each) => [
            each,
            {
              configuration: this.channelsOf(each),
              drtAvailableChannels: allowedChannels(each, this.country),
            },
          ]),
      ),
    };
  }
}

export const radioManagement: Route<SiteCall>[] = [
  { method: 'GET', path: 'radioManagement', answer: ({ site }) => site.devices.radioManagement.record() },
  {
    method: 'PUT',
    path: 'radioManagement',
    answer: ({ site, body }) => {
      const { radioManagement } = site.devices;
      const { radioBandMapping, radios } = read(body, {
        radioBandMapping: optional(bandMapping),
        radios: record({ '2.4ghz': band, '5ghz': band, '6ghz': band }),
      });
      radioManagement.mapping = radioBandMapping ?? radioManagement.mapping;
      for (const each of bands) {
        const configuration = radios[each]?.configuration;
        if (configuration) radioManagement.change(each, configuration);
      }
    },
  },
];
