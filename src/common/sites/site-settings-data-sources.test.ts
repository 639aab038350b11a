/*
 * Checks which requests the data sources of a site's settings send, and what they make of the
 * answers. The tests pass a call of an injected data source to `exchange`, together with a reply
 * of the cloud. They then compare `sent`, which holds method, path and body, or `answer`, the
 * object made of the reply. Two tests go on to a second read that still brings old data, because a
 * change just written has to win over it.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';
import { InitialSetup } from '@common/onboarding/initial-setup';
import { InitialSetupWizard } from '@common/onboarding/initial-setup-wizard';
import { MaintenanceInfo } from './maintenance-info';
import { CountryCode } from '@common/vocabulary/country-code';
import { moment } from '@common/vocabulary/time';
import { Weekday } from '@common/vocabulary/weekday';
import { exchange, openSiteForTests } from '@common/session/exchange-for-tests';
import { InitialSetupWizardDataSource } from '@common/onboarding/initial-setup-wizard-data-source';
import { MaintenanceDataSource } from './maintenance-data-source';
import { ManagementNetworkDataSource } from '@common/networks/management-network-data-source';
import { SiteDataSource } from './site-data-source';
import { TimezoneDataSource } from './timezone-data-source';

describe('data sources of the settings of a site', () => {
  // The expectations rest on this setup: the open site has the id "s", and its clock is 5 hours 30
  // minutes ahead of UTC.
  beforeEach(openSiteForTests);

  it('plan updates on the site’s clock', () => {
    const source = TestBed.inject(MaintenanceDataSource);
    // 08:35 UTC plus 5:30 is 14:05, and the body carries that local time without an offset.
    expect(exchange(source.scheduleSoftwareUpdate(moment('2024-03-09T08:35:00Z')), {}).sent).toEqual([
      'POST',
      'sites/s/maintenance/schedule',
      { localDateTime: '2024-03-09T14:05:00' },
    ]);
    const preferred = new MaintenanceInfo({ day: 'monday', startTime: '04:00' });
    const { sent, answer } = exchange(source.update(preferred), { day: 'friday', state: 'not-in-maintenance' });
    expect(sent).toEqual(['PUT', 'sites/s/maintenance', { kind: 'maintenance', day: 'monday', startTime: '04:00' }]);
    // The answer is made of the reply, not of what was sent: Monday went out, Friday came back.
    expect(answer?.day).toBe(Weekday.FRIDAY);
    expect(exchange(source.updateSoftwareNow(), {}).sent).toEqual([
      'POST',
      'sites/s/maintenance?action=updateSoftwareNow',
      {},
    ]);
  });

  it('show a new time for updates, even if the cloud still answers with the old one', () => {
    const source = TestBed.inject(MaintenanceDataSource);
    const [sunday, monday] = ['2024-03-10T03:00:00Z', '2024-03-11T04:00:00Z'];
    const preferred = new MaintenanceInfo({ day: 'monday', startTime: '04:00' });
    exchange(source.update(preferred), { updateExpectedDateTime: monday });
    const old = { day: 'sunday', startTime: '03:00', updateExpectedDateTime: sunday };
    // The old reply differs in all three fields, so the test fails if even one of them comes
    // through. The planned date wasn't sent but came with the answer to the update, so that answer
    // has to be remembered, too.
    const { answer } = exchange(source.getOnce(), old);
    expect(answer?.prepareData()).toMatchObject({ day: 'monday', startTime: '04:00' });
    expect(answer?.plannedInstallationDate.isSame(monday)).toBe(true);
  });

  it('move a site to another time zone', () => {
    const timezoneIana = 'Europe/Paris';
    // Names a site other than the open one, so that the path and the entry in the list of sites
    // must both follow `siteId`.
    const call = TestBed.inject(TimezoneDataSource).update({ timezoneIana }, { siteId: 'other' });
    const { sent, answer } = exchange(call, { timezoneIana, currentTimeStr: '2024-03-09T09:35:00' });
    expect(sent).toEqual(['PUT', 'sites/other/timezone', { timezoneIana }]);
    expect(answer).toEqual({ timezoneIana, currentTime: '2024-03-09T09:35:00' });
    // The cloud may list the site with the old time zone for some seconds.
    const sites = { elements: [{ id: 'other', name: 'Cabin', timezoneIana: 'Asia/Kolkata' }] };
    expect(exchange(TestBed.inject(SiteDataSource).getOnce(), sites).answer?.getFirstSite()?.timezoneIana).toBe(
      timezoneIana,
    );
  });

  it('read a management network without subnet and VLAN', () => {
    // A VLAN of 0 in the reply stands for no VLAN and has to become undefined.
    const { answer } = exchange(TestBed.inject(ManagementNetworkDataSource).getOnce(), { managementVlan: 0 });
    expect(answer).toEqual({ managementSubnet: undefined, vlanId: undefined });
  });

  it('make a new site of the answers of its owner', () => {
    const source = TestBed.inject(InitialSetupWizardDataSource);
    const setup = Object.assign(new InitialSetup(), {
      siteId: 'proposed',
      gatewayId: '',
      siteName: 'Boathouse',
      networkName: 'Lake',
      networkPassword: 'lake-side',
      siteLocation: CountryCode.fromId('DE'),
    });
    // The proposed id goes out as `potentialSiteId`, while the country becomes the
    // `regulatoryDomain`. The time zone is that of the machine that runs the test.
    const { sent, answer } = exchange(source.create(new InitialSetupWizard(setup)), { id: 'new', name: 'Boathouse' });
    const mainNetwork = { kind: 'networkSummary', networkName: 'Lake', isEnabled: true, type: 'employee' };
    expect(sent).toEqual([
      'POST',
      'initialSetup',
      {
        kind: 'initialSetupWizard',
        potentialSiteId: 'proposed',
        siteName: 'Boathouse',
        regulatoryDomain: 'DE',
        timezoneIana: Intl.DateTimeFormat().resolvedOptions().timeZone,
        networkTypesToShow: 'wirelessOnly',
        mainNetwork: {
          ...mainNetwork,
          isWireless: true,
          authentication: 'psk',
          security: 'wpa2',
          preSharedKey: 'lake-side',
        },
      },
    ]);
    expect(answer?.name).toBe('Boathouse');

    // Without a password the main network is neither wireless nor protected by a key. Name, type
    // and `isEnabled` stay as they were, which is why both expectations share `mainNetwork`.
    setup.networkPassword = '';
    expect(new InitialSetupWizard(setup).prepareData()).toHaveProperty('mainNetwork', {
      ...mainNetwork,
      isWireless: false,
      authentication: 'none',
      security: 'open',
    });
  });
});
