/*
 * Builds the radio part of a device record and applies changes to radio settings. The reading side
 * takes the bands of the device's model, finds the channels for a band, and adds live figures for
 * radios that are in use, running and have at least one channel. The writing side stores channels
 * per band on the device, and a missing entry there means that the radio follows the site. Both
 * sides fall back to the site's channels in the same way, so a change starts from what was shown
 * before.
 */
import type { ApiRadioBand } from '../../../src/common/vocabulary/api-enums.ts';
import { chance, pick } from '../../chance.ts';
import type { Site } from '../../sites/site.ts';
import { type Device, isRunning } from '../state/device.ts';
import { factsOf } from '../state/models.ts';
import { allowedChannels, bands, type Channels, type radiosSettings } from '../state/radios.ts';

const highestPower: Record<ApiRadioBand, number> = { '2.4ghz': 20, '5ghz': 27, '6ghz': 23 };

/**
 * The lower of the band's highest power and the configured limit wins. On 5 GHz a limit of 15
 * gives min(27, 15) = 15, and on 2.4 GHz a limit of 30 still gives 20. Without a limit, Infinity
 * leaves the band's value.
 */
function powerOf(band: ApiRadioBand, { maxTxPower }: Channels): number {
  const isLimited = maxTxPower !== undefined && maxTxPower !== 'regulatoryMax';
  return Math.min(highestPower[band], isLimited ? parseInt(maxTxPower) : Infinity);
}

export function radioId({ id }: Pick<Device, 'id'>, band: ApiRadioBand): string {
  return `${id}-${band}`;
}

/** The current state of a radio. */
function telemetryRecord({ clients, now }: Site, device: Device, band: ApiRadioBand, configuration: Channels) {
  // This id also goes into the channel pick and the noise below, so a different id format changes
  // those inputs too.
  const id = radioId(device, band);
  const wirelessClientsCount = clients.online.filter(
    (client) => client.clientType === 'wireless' && client.deviceId === device.id && client.band === band,
  ).length;
  // The key stays the same within a block of 60 seconds, so repeated reads in that time ask for
  // the same chance. A chance of 0.5 gives 6, and with three clients the utilization is 4 + 6 + 9
  // = 19. The cap of 96 is reached with many clients.
  const noise = Math.round(12 * chance(`${id} ${Math.floor(now / 60)}`));
  return {
    id,
    band,
    channel: pick(configuration.channels, id),
    channelWidth: configuration.channelWidth,
    utilizationPercent: Math.min(96, 4 + noise + 3 * wirelessClientsCount),
    wirelessClientsCount,
    txPowerEirpInDbm: powerOf(band, configuration),
    regulatoryMaxTxPowerEirpInDbm: highestPower[band],
  };
}

/** The members of a device's record about its radios and wireless networks. */
export function radioMembers(site: Site, device: Device) {
  const { radioManagement } = site.devices;
  const supported = factsOf(device.model).bands;
  // A model without bands gets no radio members at all, not even empty lists.
  if (supported.length === 0) return {};
  const inUse = radioManagement.bandsInUse(device, site.networks.wireless);
  const channelsOf = (band: ApiRadioBand) => device.radioChannels[band] ?? radioManagement.channelsOf(band);
  return {
    useDeviceRadioBandMapping: device.useDeviceRadioBandMapping,
    // Only devices with more bands than radios have this setting.
    ...(supported.length > 2 && {
      radioBandMapping: device.radioBandMapping,
      globalRadioBandMapping: radioManagement.mapping,
    }),
    radioManagementBands: Object.fromEntries(
      supported.map((band) => [
        band,
        {
          isRadioBandInUse: inUse.includes(band),
          useDeviceRadioManagementConfig: device.radioChannels[band] !== undefined,
          radioManagementBand: {
            configuration: channelsOf(band),
            drtAvailableChannels: allowedChannels(band, radioManagement.country),
          },
        },
      ]),
    ),
    radios: inUse
      .filter((band) => isRunning(device) && channelsOf(band).channels.length > 0)
      .map((band) => telemetryRecord(site, device, band, channelsOf(band))),
    wirelessNetworks: site.networks.wireless.map((network) => ({
      isBoundToAP: !network.silentDeviceIds.has(device.id),
      networkId: network.id,
      networkName: network.networkName,
      isAvailableOn24GHzRadioBand: network.isAvailableOn24GHzRadioBand,
      isAvailableOn5GHzRadioBand: network.isAvailableOn5GHzRadioBand,
      isAvailableOn6GHzRadioBand: network.isAvailableOn6GHzRadioBand,
    })),
  };
}

/** Changes the radio settings of a device. Settings of a radio that follows the site are dropped. */
export function changeRadios(site: Site, device: Device, sent: ReturnType<typeof radiosSettings>): void {
  for (const band of bands) {
    const settings = sent[band];
    // Bands that were not sent keep their settings.
    if (!settings) continue;
    const { useDeviceRadioManagementConfig, radioManagementBand } = settings;
    const before = device.radioChannels[band] ?? site.devices.radioManagement.channelsOf(band);
    // Sent values are laid over the earlier channels, so a partial configuration keeps the other
    // values. Storing undefined makes the radio follow the site again.
    device.radioChannels[band] = useDeviceRadioManagementConfig
      ? { ...before, ...radioManagementBand?.configuration }
      : undefined;
  }
}
