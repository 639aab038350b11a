/*
 * Checks the name and country that InitialSetup proposes, and how the found devices change the
 * planned networks and the router. The language of the phone is a static value shared by the
 * tests, so it is reset after each of them.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { CountryCode } from '@common/vocabulary/country-code';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { NetworkTopology } from '@common/sites/network-topology';
import { SiteConnectionType } from '@common/sites/site-connection-type';
import { InitialSetup } from './initial-setup';
import { PotentialSite } from './potential-site';

const setupOf = (answers: Partial<InitialSetup>) => Object.assign(new InitialSetup(), answers);

afterEach(() => (LocaleHelper.locale = undefined));

describe('what the app proposes for a new site', () => {
  // Names are limited to 32 bytes. With the ending of 5 bytes, 27 are left for the network's name,
  // which cuts the warehouse after the 2 of 25-30. The German name has 43 bytes: the family emoji
  // is one character of 18 bytes and goes as a whole, then the space before it is trimmed.
  it.each([
    ['en-us', 'Warehouse', 'Warehouse Site'],
    ['fr', 'Warehouse', 'Warehouse'],
    ['en-us', '', ''],
    ['en-us', 'The Old Harbour Warehouse 25-30', 'The Old Harbour Warehouse 2 Site'],
    ['de', 'Zur glücklichen Familie 👩‍👩‍👧', 'Zur glücklichen Familie'],
  ])('in "%s", for the network "%s": "%s"', (locale, networkName, siteName) => {
    LocaleHelper.locale = locale;
    expect(setupOf({ networkName }).getDefaultSiteName()).toBe(siteName);
  });

  const { GERMANY, CANADA, US, FRANCE } = {
    GERMANY: CountryCode.fromId('DE')!,
    CANADA: CountryCode.fromId('CA')!,
    US: CountryCode.fromId('US')!,
    FRANCE: CountryCode.fromId('FR')!,
  };

  // The rows follow the order of the search: the earlier choice, the phone, the United States,
  // then a single allowed country. With Canada and France left for a Japanese phone, nothing is
  // proposed. Germany as an earlier choice counts only while it is among the allowed countries.
  it.each([
    ['the country of the phone', 'fr-ca', [CANADA, FRANCE, US], undefined, CANADA],
    ['that of a language without one', 'fr', [CANADA, FRANCE, US], undefined, FRANCE],
    ['the United States', 'ja', [CANADA, US], undefined, US],
    ['the only one', 'ja', [CANADA], undefined, CANADA],
    ['none', 'ja', [CANADA, FRANCE], undefined, undefined],
    ['the one chosen before', 'fr', [FRANCE, GERMANY], GERMANY, GERMANY],
    ['not one that is no longer allowed', 'fr', [FRANCE, CANADA], GERMANY, FRANCE],
  ])('%s', (_, locale, domainCodes, siteLocation, expected) => {
    LocaleHelper.locale = locale;
    expect(setupOf({ domainCodes, siteLocation }).getDefaultCountry()).toBe(expected);
  });
});

describe('the devices of a new site', () => {
  const accessPoint = { id: 'ap', deviceModel: 'TRESSIK' } as const;
  const aSwitch = { id: 'switch', deviceModel: 'BRANTEL_8G_POE_65W' } as const;
  const { WIRELESS, WIRED, WIRELESS_AND_WIRED } = NetworkTopology;

  // A device of the other kind widens the plan to both kinds and never replaces it: an access
  // point turns WIRED into WIRELESS_AND_WIRED.
  it.each([
    [WIRELESS, accessPoint, WIRELESS],
    [WIRELESS, aSwitch, WIRELESS_AND_WIRED],
    [WIRED, accessPoint, WIRELESS_AND_WIRED],
    [WIRED, aSwitch, WIRED],
  ])('decide on its networks (%#)', (topology, device, expected) => {
    // The connection type stays at its default PRIVATE, hence the empty gatewayId in the result.
    const setup = setupOf({ topology });
    setup.takeDevicesOf(new PotentialSite({ id: 'found', devices: [device] }));
    expect([setup.siteId, setup.topology, setup.gatewayId]).toEqual(['found', expected, '']);
  });

  it('have the first one as their router at a modem', () => {
    const setup = setupOf({ connectionType: SiteConnectionType.GATEWAY });
    // With GATEWAY, the first entry of the site's device list becomes the router, whatever kind of
    // device it is.
    setup.takeDevicesOf(new PotentialSite({ id: 'found', devices: [accessPoint, aSwitch] }));
    expect(setup.gatewayId).toBe('ap');
  });
});
