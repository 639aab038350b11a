import type { ApiDeviceIgnoredReason } from '../../../src/common/vocabulary/api-enums.ts';
import { isRunning } from '../../devices/state/device.ts';
import type { Site } from '../../sites/site.ts';
import { type FreeDevice, placesAt } from '../state/stock.ts';

const secondsToFirst = 12;
const secondsToNext = 2;

/** The free devices in the network of a site. */
export function devicesNear({ freeDevices, start }: Site): FreeDevice[] {
  return [...freeDevices].filter(({ place }) => placesAt(start.isInWorkshop).includes(place));
}

/** The free devices that a search by the site's devices has found so far. */
export function discoveredBy(site: Site): FreeDevice[] {
  const { all, extendWindow } = site.devices;
  const { isOutdoor, secondsSinceOpened = 0 } = extendWindow;
  const elapsed = secondsSinceOpened - secondsToFirst;
  if (elapsed < 0 || !all.some(isRunning)) return [];
  const near = devicesNear(site).filter((device) => isOutdoor || !device.snrInDb);
  const seen = near.slice(0, 1 + Math.floor(elapsed / secondsToNext));
  const isIncomplete = ({ stackId }: FreeDevice) =>
    stackId !== undefined && near.some((each) => each.stackId === stackId && !seen.includes(each));
  return seen.filter((device) => !isIncomplete(device));
}

/** The reason why a free device can't be added to this site. */
export function whyNot({ devices }: Site, device: FreeDevice): ApiDeviceIgnoredReason | undefined {
  if (device.ignoredReason) return device.ignoredReason;
  const { country } = devices.radioManagement;
  if (device.countries?.every((each) => each !== country)) return 'deviceDoesNotSupportSiteRegulatoryDomain';
  return device.isBehindModem ? 'deviceSeenOnGatewayUplink' : undefined;
}
