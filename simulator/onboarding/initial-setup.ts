/*
 * Turns an earlier proposal into a site administered by the calling account. The request names the
 * proposal by the id under which `world.potentialSites` keeps its devices, so the proposal must
 * have been made first. The site is opened, gets its administrator and its devices, and is entered
 * in `world.sites` last.
 */
import { randomUUID } from 'node:crypto';
import { ApiCountryCode, ApiNetworkTopology } from '../../src/common/vocabulary/api-enums.ts';
import { oneOf, optional, read, record, text } from '../body.ts';
import { joinDevices } from '../devices/rules/coming-and-going.ts';
import { Refusal } from '../http.ts';
import type { AccountCall, Route } from '../route.ts';
import { openSite } from '../sites/rules/life.ts';
import { siteRecord } from '../sites/sites.ts';
import { timezoneName } from '../sites/timezone.ts';

/** Creates a site with the devices that were found for it. */
function create({ world, account, body }: AccountCall) {
  const sent = read(body, {
    potentialSiteId: text,
    gatewayId: optional(text),
    siteName: text,
    regulatoryDomain: oneOf(Object.values(ApiCountryCode)),
    timezoneIana: timezoneName,
    networkTypesToShow: oneOf(Object.values(ApiNetworkTopology)),
    mainNetwork: record({ networkName: text, preSharedKey: optional(text) }),
  });
  const devices = world.potentialSites.get(sent.potentialSiteId);
  // An unknown id gives undefined and is refused in the same way as a proposal of which even one
  // device has been taken since.
  if (!devices?.every((device) => world.freeDevices.has(device))) {
    throw new Refusal(400, { error: 'the devices are not free any more' });
  }
  const site = openSite(world.clock, world.freeDevices, {
    id: randomUUID(),
    name: sent.siteName,
    timezoneIana: sent.timezoneIana,
    kind: 'new',
    networkTypes: sent.networkTypesToShow,
    regulatoryDomain: sent.regulatoryDomain,
    mainNetwork: sent.mainNetwork,
    hasGateway: sent.gatewayId !== undefined,
  });
  site.members.push({ email: account.email, role: 'administrator', isActivated: true, isLocked: false });
  // The role is set before the devices join, so `joinDevices` already gets the gateway as such.
  const gateway = devices.find(({ id }) => id === sent.gatewayId);
  if (gateway) gateway.deviceRole = 'gateway';
  joinDevices(site, devices);
  world.sites.set(site.id, site);
  return siteRecord(site, account);
}

export const initialSetup: Route<AccountCall>[] = [{ method: 'POST', path: 'initialSetup', answer: create }];
