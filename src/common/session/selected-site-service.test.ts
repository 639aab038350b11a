import { EMPTY, of, throwError } from 'rxjs';
import { afterEach, describe, expect, it } from 'vitest';
import { Site, type SiteData } from '@common/sites/site';
import { displayZone } from '@common/vocabulary/display-zone';
import { moment } from '@common/vocabulary/time';
import { SelectedSiteService } from './selected-site-service';

describe('SelectedSiteService', () => {
  const record: SiteData = { id: 'a', name: 'Home', timezoneIana: 'Asia/Kolkata' };
  afterEach(() => displayZone.next(''));

  it('shows dates in the time zone of the site that was opened last', () => {
    const sites = new SelectedSiteService();
    sites.setSelected(new Site(record));
    sites.clearSelected();
    expect(moment.unix(0).format('HH:mm')).toBe('05:30');
  });

  it.each([
    ['answered', of({}), true],
    ['refused', EMPTY, false],
    ['failed', throwError(() => new Error('500')), false],
  ])('has given up a site only if the command for that is answered: %s', (_end, command, isGivenUp) => {
    const sites = new SelectedSiteService();
    sites.setSelected(new Site(record));
    sites.giveUpBy<unknown>(command, 'a').subscribe({ error: () => {} });
    expect(sites.isGivenUp('a')).toBe(isGivenUp);
  });

  it.each<[Partial<SiteData> | undefined, boolean]>([
    [undefined, true],
    [{}, true],
    [{ userRoleOnSite: 'operator' }, false],
    [{ userRoleOnSite: 'guest' as 'operator' }, false],
  ])('with %o lets the user administrate: %s', (data, isAdministrator) => {
    const sites = new SelectedSiteService();
    sites.setSelected(data && new Site({ ...record, ...data }));
    expect(sites.isUserAdministratorOnSite()).toBe(isAdministrator);
  });
});
