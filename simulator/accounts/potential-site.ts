/*
 * Proposes a site from the devices that a phone has detected. The call looks them up among the
 * free devices, sets aside those with a reason to be ignored, adds the rest of any stack and
 * stores the result in the world under a new id. The answer holds at most one potential site,
 * together with an error if the devices don't suit the kind of connection.
 */
import type { ApiPotentialSiteRequestError } from '../../src/common/vocabulary/api-enums.ts';
import { listOf, nullable, oneOf, read } from '../body.ts';
import { factsOf } from '../devices/models.ts';
import { commonCountries, discoveredRecord, findFree, found, type FreeDevice } from '../devices/stock.ts';
import type { AccountCall, Route } from '../route.ts';
import type { World } from '../world.ts';

/**
 * The first problem found is the one reported, and a lack of common countries comes before the
 * others. In private mode, one device behind a modem is an error. In gateway mode, one is fine,
 * two are too many, and none is an error only if the devices are all switches.
 */
function errorOf(devices: FreeDevice[], isGateway: boolean): ApiPotentialSiteRequestError | undefined {
  const behindModem = devices.filter((device) => device.isBehindModem).length;
  if (commonCountries(devices).length === 0) return 'noRegulatoryDomainsAvailable';
  if (!isGateway) return behindModem > 0 ? 'privateModeNotSupported' : undefined;
  if (behindModem > 1) return 'multipleGatewaysDetected';
  return behindModem === 0 && devices.every(({ model }) => factsOf(model).deviceType === 'switch')
    ? 'gatewayModeNotSupported'
    : undefined;
}

/** Groups free devices by the stack that they form. */
function stackRecords(devices: FreeDevice[]) {
  // Devices without a stack yield an empty list, which flatMap drops, and the set keeps each stack
  // once.
  const stackIds = new Set(devices.flatMap((device) => device.stackId ?? []));
  return [...stackIds].map((availableDeviceStackId) => ({
    availableDeviceStackId,
    devices: devices.filter((device) => device.stackId === availableDeviceStackId).map(discoveredRecord),
  }));
}

/**
 * The same record as for a device in a stack, except that model is called deviceModel here.
 */
function mappedRecord(device: FreeDevice) {
  const { model, ...discovered } = discoveredRecord(device);
  return { ...discovered, deviceModel: model };
}

/** With one switch of a stack come all of it. */
function withWholeStacks(world: World, devices: FreeDevice[]): FreeDevice[] {
  // If one switch of a stack of three was detected, the result has all three. Filtering the free
  // devices also keeps their order and lists none twice.
  const stackIds = devices.flatMap((device) => device.stackId ?? []);
  return world.freeDevices.filter((device) => devices.includes(device) || stackIds.includes(device.stackId ?? ''));
}

function map({ world, body }: AccountCall) {
  const sent = read(body, {
    detectedDevices: nullable(listOf(found)),
    siteConnectionType: oneOf(['private', 'gateway']),
  });
  // Devices that aren't found are dropped, and the set keeps a device once even if it was detected
  // twice. Null counts as an empty list and leads to no potential site.
  const known = new Set((sent.detectedDevices ?? []).flatMap((each) => findFree(world, each) ?? []));
  const usable = withWholeStacks(
    world,
    [...known].filter((device) => !device.ignoredReason),
  );
  const ignored = [...known].filter((device) => device.ignoredReason);
  return {
    potentialSites:
      usable.length > 0 ? [potentialSiteRecord(world, usable, sent.siteConnectionType === 'gateway')] : [],
    ignoredDevices: ignored.map((device) => ({ ...mappedRecord(device), ignoredReason: device.ignoredReason })),
  };
}

function potentialSiteRecord(world: World, devices: FreeDevice[], isGateway: boolean) {
  // Numbered by the size of the map, starting at potential-site-1. The ids stay unique only while
  // entries aren't removed from it.
  const id = `potential-site-${world.potentialSites.size + 1}`;
  world.potentialSites.set(id, devices);
  // The devices are already stored at this point, so a potential site with an error has an id as
  // well.
  const error = errorOf(devices, isGateway);
  return {
    id,
    potentialSiteRequestError: error,
    devices: devices.filter((device) => !device.stackId).map(mappedRecord),
    deviceStacks: stackRecords(devices),
    supportedRegulatoryDomainCodes: commonCountries(error === 'noRegulatoryDomainsAvailable' ? [] : devices),
  };
}

export const potentialSite: Route<AccountCall>[] = [
  { method: 'POST', path: 'next/potentialSite', action: 'map', answer: map },
];
