/*
 * Brings a site to life and keeps it current. Opening it creates the state and then lets each area
 * fill in its start data. Later, catching up recalculates what follows from the passing of time:
 * reach, presence and alerts, in this order.
 */
import { updatePresence } from '../../clients/rules/presence.ts';
import { startClients } from '../../clients/rules/start.ts';
import type { Clock } from '../../clock.ts';
import { updateReach } from '../../devices/rules/reach.ts';
import { startDevices } from '../../devices/rules/start.ts';
import { followTroubles } from '../../monitoring/rules/alerts.ts';
import { startMonitoring } from '../../monitoring/rules/start.ts';
import { startAccess } from '../../networks/rules/start-access.ts';
import { startNetworks } from '../../networks/rules/start.ts';
import type { FreeDevice } from '../../onboarding/state/stock.ts';
import { Site, type SiteStart } from '../site.ts';
import { planUpdate } from './maintenance.ts';

/** Creates a site with its start data. */
export function openSite(clock: Clock, freeDevices: Set<FreeDevice>, start: SiteStart): Site {
  const site = new Site(clock, freeDevices, start);
  // A new site has 0 as its planned time, so a real one is calculated before the areas add their
  // data.
  planUpdate(site);
  startNetworks(site);
  startDevices(site);
  startClients(site);
  startAccess(site);
  startMonitoring(site);
  return site;
}

/** Updates everything that has changed since the last request. */
export function catchUp(site: Site): void {
  updateReach(site);
  updatePresence(site);
  followTroubles(site);
}
