/*
 * Answers which sites could be set up with the devices that were found. The groups from
 * `sortFound` become proposals, and each is stored in the world under a new id, by which the
 * initial setup finds its devices later. A proposal that doesn't suit the connection type or has
 * no common country is still returned, with an error.
 */
import type { ApiPotentialSiteRequestError } from '../../src/common/vocabulary/api-enums.ts';
import { listOf, nullable, oneOf, read } from '../body.ts';
import type { AccountCall, Route } from '../route.ts';
import type { World } from '../world.ts';
import { found, mappedRecord, sortFound, stackRecords } from './found-devices.ts';
import { commonCountries, type FreeDevice } from './state/stock.ts';

/**
 * Only the first error counts, and missing common countries come before the connection type. With
 * no device behind the modem, a private connection fits; with one, a gateway fits; with two,
 * neither does.
 */
function errorOf(devices: FreeDevice[], isGateway: boolean): ApiPotentialSiteRequestError | undefined {
  const behindModem = devices.filter((device) => device.isBehindModem).length;
  if (commonCountries(devices).length === 0) return 'noRegulatoryDomainsAvailable';
  if (!isGateway) return behindModem > 0 ? 'privateModeNotSupported' : undefined;
  if (behindModem > 1) return 'multipleGatewaysDetected';
  return behindModem === 0 ? 'gatewayModeNotSupported' : undefined;
}

/** Proposes a site for each place where devices were found. Those that match the planned connection come first. */
function map({ world, body }: AccountCall) {
  const sent = read(body, {
    detectedDevices: nullable(listOf(found)),
    siteConnectionType: oneOf(['private', 'gateway']),
  });
  const { groups, ignoredDevices } = sortFound(world, sent.detectedDevices ?? []);
  const potentialSites = groups.map((devices) => {
    return potentialSiteRecord(world, devices, sent.siteConnectionType === 'gateway');
  });
  const fits = ({ potentialSiteRequestError }: (typeof potentialSites)[number]) => !potentialSiteRequestError;
  return {
    potentialSites: [...potentialSites.filter(fits), ...potentialSites.filter((each) => !fits(each))],
    ignoredDevices,
  };
}

function potentialSiteRecord(world: World, devices: FreeDevice[], isGateway: boolean) {
  // Ids count up from `potential-site-1` in the order of the groups, before the fitting ones are
  // moved to the front.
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
