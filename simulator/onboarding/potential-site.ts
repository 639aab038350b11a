import type { ApiPotentialSiteRequestError } from '../../src/common/vocabulary/api-enums.ts';
import { listOf, nullable, oneOf, read } from '../body.ts';
import { factsOf } from '../devices/models.ts';
import { commonCountries, found, type FreeDevice, mappedRecord, sortFound, stackRecords } from './stock.ts';
import type { AccountCall, Route } from '../route.ts';
import type { World } from '../world.ts';

function errorOf(devices: FreeDevice[], isGateway: boolean): ApiPotentialSiteRequestError | undefined {
  const behindModem = devices.filter((device) => device.isBehindModem).length;
  if (commonCountries(devices).length === 0) return 'noRegulatoryDomainsAvailable';
  if (!isGateway) return behindModem > 0 ? 'privateModeNotSupported' : undefined;
  if (behindModem > 1) return 'multipleGatewaysDetected';
  return behindModem === 0 && devices.every(({ model }) => factsOf(model).deviceType === 'switch')
    ? 'gatewayModeNotSupported'
    : undefined;
}

function map({ world, body }: AccountCall) {
  const sent = read(body, {
    detectedDevices: nullable(listOf(found)),
    siteConnectionType: oneOf(['private', 'gateway']),
  });
  const { usable, ignored } = sortFound(world, sent.detectedDevices ?? []);
  return {
    potentialSites:
      usable.length > 0 ? [potentialSiteRecord(world, usable, sent.siteConnectionType === 'gateway')] : [],
    ignoredDevices: ignored.map(({ device, ignoredReason }) => ({ ...mappedRecord(device), ignoredReason })),
  };
}

function potentialSiteRecord(world: World, devices: FreeDevice[], isGateway: boolean) {
  const id = `potential-site-${world.potentialSites.size + 1}`;
  world.potentialSites.set(id, devices);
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
