import type { ApiDeviceIgnoredReason } from '../../src/common/vocabulary/api-enums.ts';
import { flag, listOf, macAddress, optional, read, text } from '../body.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import {
  commonCountries,
  discoveredRecord,
  found,
  type FreeDevice,
  mappedRecord,
  placesAt,
  sortFound,
  stackRecords,
} from './stock.ts';
import { isRunning } from '../devices/wiring.ts';

const secondsOpen = 300;
const secondsToFirst = 12;
const secondsToNext = 2;

/** The time in which the devices of a site look for new ones. */
export class ExtendWindow {
  isOutdoor = false;
  private openedAt?: number;
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }

  get isOpen(): boolean {
    return this.openedAt !== undefined && this.site.now < this.openedAt + secondsOpen;
  }

  /** The app asks again and again until it sees the window open. */
  set(isOpen: boolean, isOutdoor: boolean): void {
    if (!isOpen) this.openedAt = undefined;
    else if (!this.isOpen || isOutdoor !== this.isOutdoor) this.openedAt = this.site.now;
    this.isOutdoor = isOutdoor;
  }

  /** The free devices that have shown up by now. */
  get discovered(): FreeDevice[] {
    if (!this.isOpen || this.openedAt === undefined || !this.site.devices.all.some(isRunning)) return [];
    const elapsed = this.site.now - this.openedAt - secondsToFirst;
    const near = devicesNear(this.site).filter((device) => this.isOutdoor || !device.snrInDb);
    const seen = elapsed < 0 ? [] : near.slice(0, 1 + Math.floor(elapsed / secondsToNext));
    const isIncomplete = ({ stackId }: FreeDevice) =>
      stackId !== undefined && near.some((each) => each.stackId === stackId && !seen.includes(each));
    return seen.filter((device) => !isIncomplete(device));
  }

  record() {
    const { discovered, site } = this;
    const usable = discovered.filter((device) => !whyNot(site, device));
    return {
      extendNetworkEnabled: this.isOpen,
      isExtendNetworkOutdoorMesh: this.isOutdoor,
      availableDevices: usable.filter(({ stackId }) => !stackId).map(discoveredRecord),
      availableDeviceStacks: stackRecords(usable),
      ignoredDevices: discovered
        .filter((device) => !usable.includes(device))
        .map((device) => ({ availableDevice: discoveredRecord(device), ignoredReason: whyNot(site, device) })),
    };
  }
}

/** The free devices on the network of a site. */
export function devicesNear(site: Site): FreeDevice[] {
  return site.world.freeDevices.filter(({ place }) => placesAt(site).includes(place));
}

/** Why a free device can't be added to this site. */
export function whyNot({ devices }: Site, device: FreeDevice): ApiDeviceIgnoredReason | undefined {
  if (device.ignoredReason) return device.ignoredReason;
  const { country } = devices.radioManagement;
  if (device.countries?.every((each) => each !== country)) return 'deviceDoesNotSupportSiteRegulatoryDomain';
  return device.isBehindModem ? 'deviceSeenOnGatewayUplink' : undefined;
}

function join({ site, body }: SiteCall): void {
  const { macAddresses = [], availableDeviceStackIds = [] } = read(body, {
    macAddresses: optional(listOf(macAddress)),
    availableDeviceStackIds: optional(listOf(text)),
  });
  const chosen = site.world.freeDevices.filter(
    (device) => macAddresses.includes(device.macAddress) || availableDeviceStackIds.includes(device.stackId ?? ''),
  );
  if (chosen.length === 0 || chosen.some((device) => whyNot(site, device))) {
    throw new Refusal(400, { error: 'a device that is not free or does not fit' });
  }
  if (site.devices.all.length + chosen.length > site.maxDevices) throw new Refusal(400, { error: 'too many devices' });
  site.devices.join(chosen);
}

/** Tells for devices that a phone has found whether this site can take them. */
function map({ site, world, body }: SiteCall) {
  const { detectedDeviceList } = read(body, { detectedDeviceList: listOf(found) });
  const { groups, ignoredDevices } = sortFound(world, detectedDeviceList, (device) => whyNot(site, device));
  const potentialSites = groups.map((devices) => ({
    id: site.id,
    potentialSiteRequestError:
      site.devices.all.length + devices.length > site.maxDevices ? 'deviceNumberLimitExceeded' : undefined,
    devices: devices.filter(({ stackId }) => !stackId).map(mappedRecord),
    deviceStacks: stackRecords(devices),
    supportedRegulatoryDomainCodes: commonCountries(devices),
  }));
  return { potentialSites, ignoredDevices };
}

export const extendNetwork: Route<SiteCall>[] = [
  { method: 'GET', path: 'extendNetwork', answer: ({ site }) => site.devices.extendWindow.record() },
  {
    method: 'PUT',
    path: 'extendNetwork',
    answer: ({ site, body }) => {
      const sent = read(body, { extendNetworkEnabled: flag, isExtendNetworkOutdoorMesh: optional(flag) });
      site.devices.extendWindow.set(sent.extendNetworkEnabled, sent.isExtendNetworkOutdoorMesh ?? false);
      return site.devices.extendWindow.record();
    },
  },
  { method: 'POST', path: 'extendNetwork', action: 'joinNetwork', answer: join },
  { method: 'POST', path: 'extendNetwork', action: 'map', answer: map },
];
