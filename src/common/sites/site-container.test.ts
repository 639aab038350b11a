/*
 * Checks how a `Site` settles its health, reason and role from an incomplete or odd record, and
 * how `SiteContainer` orders, finds and counts sites. Each case overrides only the members of a
 * minimal valid record that matter to it.
 */
import { describe, expect, it } from 'vitest';
import { SystemHealthLevel } from '@common/monitoring/system-health-level';
import { SystemHealthReason } from '@common/monitoring/system-health-reason';
import { Site, type SiteData } from './site';
import { SiteContainer } from './site-container';

const record = (data: Partial<SiteData>): SiteData => ({
  id: 'a',
  name: 'Home',
  timezoneIana: 'Europe/Paris',
  ...data,
});

describe('Site', () => {
  const { GOOD, GOOD_INFO, GOOD_UPDATING, WARNING } = SystemHealthLevel;
  const { INFO_ALERT_REPORTED, NO_PROBLEM_FOUND, NO_PROBLEM_FOUND_UPDATING, MINOR_ALERT_REPORTED } = SystemHealthReason;

  // A warning outranks a running update, and a running update outranks active alerts. Alerts alone
  // turn `GOOD` into `GOOD_INFO`. The reason `newSoftwareAvailable` is replaced by one that fits
  // the resulting health, and unknown values such as "purple" or "many" count as absent.
  it.each<[Partial<SiteData>, SystemHealthLevel, SystemHealthReason]>([
    [{}, GOOD, NO_PROBLEM_FOUND],
    [{ activeAlertsCount: 2, healthReason: 'minorAlertReported' }, GOOD_INFO, MINOR_ALERT_REPORTED],
    [{ activeAlertsCount: 2, updateInProgress: true }, GOOD_UPDATING, NO_PROBLEM_FOUND_UPDATING],
    [
      { health: 'warning', updateInProgress: true, healthReason: 'newSoftwareAvailable' },
      WARNING,
      MINOR_ALERT_REPORTED,
    ],
    [{ activeAlertsCount: 2, healthReason: 'newSoftwareAvailable' }, GOOD_INFO, INFO_ALERT_REPORTED],
    [{ health: 'purple' as 'good', activeAlertsCount: 'many' as unknown as number }, GOOD, NO_PROBLEM_FOUND],
  ])('of %o has its health', (data, health, reason) => {
    const site = new Site(record(data));
    expect(site.health).toBe(health);
    expect(site.healthReason).toBe(reason);
  });

  // Only a missing role falls back to administrator. An unknown one such as "guest" gives neither
  // right.
  it('counts as administered unless the record says otherwise', () => {
    const roles = [undefined, 'administrator', 'operator', 'guest'] as SiteData['userRoleOnSite'][];
    const sites = roles.map((userRoleOnSite) => new Site(record({ userRoleOnSite })));
    expect(sites.map((site) => site.isUserAdministratorOnSite())).toEqual([true, true, false, false]);
    expect(sites.map((site) => site.isUserOperatorOnSite())).toEqual([false, false, true, false]);
  });
});

describe('SiteContainer', () => {
  it('puts the worst health first, then sorts by name', () => {
    const sites = new SiteContainer({
      elements: [
        record({ name: 'b', health: 'warning' }),
        record({ name: 'A2' }),
        record({ name: 'a' }),
        record({ name: null }),
        record({ name: 'c', health: 'problem' }),
      ],
    });
    // The three healthy sites tie on rank, so the name decides. A null name reads as an empty text
    // and comes first, and `localeCompare` puts "a" before "A2", although the capital has the
    // lower character code.
    expect(sites.getSortedSiteList().map(({ name }) => name)).toEqual(['c', 'b', '', 'a', 'A2']);
  });

  it('takes a single site without a list', () => {
    expect(new SiteContainer(record({ id: 'x' })).getEntity('x')?.name).toBe('Home');
    // An empty object is neither a list nor a site, and gives no sites.
    expect(new SiteContainer({} as SiteData).getNbOfSites()).toBe(0);
  });
});
