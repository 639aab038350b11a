/*
 * Lets a site search for new devices and take them in. Reading and writing the search window
 * answer with the same record, which splits the discovered devices into usable and ignored ones.
 * Joining goes by MAC address or stack id, while mapping judges the devices that a phone reports
 * and adds none of them. `whyNot` decides in all these cases whether a device fits the site, so
 * the lists and the refusals agree.
 */
import { flag, listOf, macAddress, optional, read, text } from '../body.ts';
import { joinDevices } from '../devices/rules/coming-and-going.ts';
import { Refusal } from '../http.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { discoveredRecord, found, mappedRecord, sortFound, stackRecords } from './found-devices.ts';
import { discoveredBy, whyNot } from './rules/new-devices.ts';
import { commonCountries } from './state/stock.ts';

function windowRecord(site: Site) {
  const { isOpen, isOutdoor } = site.devices.extendWindow;
  const discovered = discoveredBy(site);
  // No reason from `whyNot` means that the device fits. Usable members of a stack are then listed
  // under their stack only, not singly.
  const usable = discovered.filter((device) => !whyNot(site, device));
  return {
    extendNetworkEnabled: isOpen,
    isExtendNetworkOutdoorMesh: isOutdoor,
    availableDevices: usable.filter(({ stackId }) => !stackId).map(discoveredRecord),
    availableDeviceStacks: stackRecords(usable),
    ignoredDevices: discovered
      .filter((device) => !usable.includes(device))
      .map((device) => ({ availableDevice: discoveredRecord(device), ignoredReason: whyNot(site, device) })),
  };
}

function join({ site, body }: SiteCall): void {
  const { macAddresses = [], availableDeviceStackIds = [] } = read(body, {
    macAddresses: optional(listOf(macAddress)),
    availableDeviceStackIds: optional(listOf(text)),
  });
  const chosen = [...site.freeDevices].filter(
    (device) => macAddresses.includes(device.macAddress) || availableDeviceStackIds.includes(device.stackId ?? ''),
  );
  // One unsuitable device refuses the whole request, before any device has joined. Asking only for
  // devices that are no longer free leaves nothing chosen and ends here too.
  if (chosen.length === 0 || chosen.some((device) => whyNot(site, device))) {
    throw new Refusal(400, { error: 'a device that is not free or does not fit' });
  }
  // Reaching the limit is allowed. If it is 10, a site with 8 devices can take 2 more, but not 3.
  if (site.devices.all.length + chosen.length > site.maxDevices) throw new Refusal(400, { error: 'too many devices' });
  joinDevices(site, chosen);
}

/** Answers which of the devices found by a phone can be added to this site. */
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
  { method: 'GET', path: 'extendNetwork', answer: ({ site }) => windowRecord(site) },
  {
    method: 'PUT',
    path: 'extendNetwork',
    answer: ({ site, body }) => {
      const sent = read(body, { extendNetworkEnabled: flag, isExtendNetworkOutdoorMesh: optional(flag) });
      // An omitted outdoor flag is passed on as false, it doesn't keep the present value.
      site.devices.extendWindow.set(sent.extendNetworkEnabled, sent.isExtendNetworkOutdoorMesh ?? false);
      return windowRecord(site);
    },
  },
  { method: 'POST', path: 'extendNetwork', action: 'joinNetwork', answer: join },
  { method: 'POST', path: 'extendNetwork', action: 'map', answer: map },
];
