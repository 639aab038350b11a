/*
 * Answers with 24 hourly values for the PoE power of a site. They are derived from the power that
 * the ports provide at the time of the call, varied by chance for each hour, and not from stored
 * measurements. The maximum is the same in each hour.
 */
import { chance } from '../chance.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { factsOf } from './state/models.ts';

const hour = 3600;

/** The PoE power that the switches of the site have provided in each hour of the last day. */
function powerSummaryRecord(site: Site) {
  const wiring = site.traceCables();
  const { all } = site.devices;
  const ports = all.flatMap((device) => device.ports.map((port) => wiring.powerProvidedAt(device, port)));
  const usual = ports.reduce((sum, power) => sum + power, 0);
  const budget = all.reduce((sum, { model }) => sum + (factsOf(model).poeBudgetInWatts ?? 0), 0);
  // Rounds down to the start of the current hour in seconds: 7300 becomes 7200. The entries run
  // from 23 hours before that up to it, oldest first.
  const latest = Math.floor(site.now / hour) * hour;
  return {
    elements: Array.from({ length: 24 }, (_, index) => latest - (23 - index) * hour).map((timestamp) => ({
      timestamp,
      powerSumInMilliwatt: Math.round(usual * (0.85 + 0.15 * chance(`${site.id} ${timestamp}`))),
      maximumPowerInMilliwatt: budget * 1000,
    })),
  };
}

export const powerSummary: Route<SiteCall>[] = [
  { method: 'GET', path: 'powerSummary', answer: ({ site }) => powerSummaryRecord(site) },
];
