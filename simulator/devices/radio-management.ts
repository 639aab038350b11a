/*
 * Reads and changes the radio settings that apply to the whole site. The record gives the
 * configuration and the allowed channels of each band, where the latter depend on the country. A
 * change is read completely before any of it is applied.
 */
import { optional, read, record } from '../body.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { factsOf } from './state/models.ts';
import { allowedChannels, bandMapping, bands, channels } from './state/radios.ts';

const band = optional(record({ configuration: optional(channels) }));

function radiosRecord({ devices }: Site) {
  const { radioManagement } = devices;
  // One access point whose model has the 6 GHz band is enough for the record to include it.
  const has6Ghz = devices.accessPoints.some(({ model }) => factsOf(model).bands.includes('6ghz'));
  return {
    radioBandMapping: radioManagement.mapping,
    wifi6EDeviceCurrentlyPresent: has6Ghz,
    radios: Object.fromEntries(
      bands
        .filter((each) => each !== '6ghz' || has6Ghz)
        .map((each) => [
          each,
          {
            configuration: radioManagement.channelsOf(each),
            drtAvailableChannels: allowedChannels(each, radioManagement.country),
          },
        ]),
    ),
  };
}

export const radioManagement: Route<SiteCall>[] = [
  { method: 'GET', path: 'radioManagement', answer: ({ site }) => radiosRecord(site) },
  {
    method: 'PUT',
    path: 'radioManagement',
    answer: ({ site, body }) => {
      const { radioManagement } = site.devices;
      const { radioBandMapping, radios } = read(body, {
        radioBandMapping: optional(bandMapping),
        radios: record({ '2.4ghz': band, '5ghz': band, '6ghz': band }),
      });
      // A mapping that is left out stays as it is.
      radioManagement.mapping = radioBandMapping ?? radioManagement.mapping;
      for (const each of bands) {
        // The radios member is required, but each band in it and its configuration may be missing.
        // Such bands keep their channels.
        const configuration = radios[each]?.configuration;
        if (configuration) radioManagement.change(each, configuration);
      }
    },
  },
];
