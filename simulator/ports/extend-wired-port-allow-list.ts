/*
 * Provides the allow list routes for wired ports and link aggregations, with requirePlace finding
 * the place that a call means.
 */
import { Refusal } from '../http.ts';
import { allowListRoutes } from '../networks/allow-list-routes.ts';
import type { AllowListPlace } from '../networks/rules/allow-lists.ts';
import type { SiteCall } from '../route.ts';
import { portPlacesOf } from './rules/port-allow-lists.ts';

function requirePlace({ site, params, query }: SiteCall): AllowListPlace {
  const wiring = site.traceCables();
  for (const device of site.devices.all) {
    // Port ids begin with the id of their device, so other devices can be skipped.
    if (!params.id.startsWith(`${device.id}-`)) continue;
    const { ports, trunks } = portPlacesOf(site, wiring, device);
    const place = query.has('trunkNumber')
      ? trunks.get(Number(query.get('trunkNumber')))
      : ports.get(Number(query.get('portNumber')));
    // Id and number must agree, else the call ends in a 404.
    if (place?.id === params.id) return place;
  }
  throw new Refusal(404);
}

export const extendWiredPortAllowList = allowListRoutes('extendWiredPortAllowList', requirePlace);
