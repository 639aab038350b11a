import { type CountryCode } from '@common/vocabulary/country-code';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { CustomValidators } from '@common/validation/custom-validators';
import { type PotentialSite } from './potential-site';
import { NetworkTopology } from '@common/sites/network-topology';
import { SiteConnectionType } from '@common/sites/site-connection-type';

/** A key of `GlobalCache`: whether the user is setting up a new site. */
export const INIT_SETUP = 'initSetup';

const sizeOf = (text: string) => new TextEncoder().encode(text).length;

/** Removes whole characters from the end until the text fits. */
function shorten(text: string, maxSize: number): string {
  const characters = Array.from(new Intl.Segmenter().segment(text), ({ segment }) => segment);
  while (sizeOf(characters.join('')) > maxSize) {
    characters.pop();
  }
  return characters.join('').trimEnd();
}

/** The user's answers during the set-up of a new site. */
export class InitialSetup {
  topology: NetworkTopology = NetworkTopology.WIRELESS;
  connectionType: SiteConnectionType = SiteConnectionType.PRIVATE;
  networkName = '';
  /** If empty, an open network is made. */
  networkPassword = '';
  siteName = '';
  /** First the id of the site that the cloud proposes, after the set-up that of the new site. */
  siteId = '';
  /** The device that connects the site to the Internet. Empty if the site has another router. */
  gatewayId?: string;
  /** The countries in which the found devices may be used. */
  domainCodes: CountryCode[] = [];
  siteLocation?: CountryCode;

  /**
   * Sets the devices of the new site. If they don't fit the kind of network that the user has planned, the site gets
   * both kinds.
   */
  takeDevicesOf(site: PotentialSite): void {
    this.siteId = site.id;
    this.domainCodes = site.countryList;
    this.gatewayId = this.connectionType === SiteConnectionType.GATEWAY ? (site.deviceList.at(0)?.id ?? '') : '';
    const isOtherThanPlanned = site.hasWirelessCapableDevices
      ? this.topology === NetworkTopology.WIRED
      : this.topology === NetworkTopology.WIRELESS;
    if (isOtherThanPlanned) {
      this.topology = NetworkTopology.WIRELESS_AND_WIRED;
    }
  }

  /** The name that the user has given before. If there is none, it is made of the network's name. */
  getDefaultSiteName(): string {
    const ending = this.networkName && LocaleHelper.getLocaleName().startsWith('en') ? ' Site' : '';
    return this.siteName || shorten(this.networkName, CustomValidators.SITE_NAME_MAX_LENGTH - ending.length) + ending;
  }

  /** The country that the user has chosen before, else that of the phone, else the most likely one. */
  getDefaultCountry(): CountryCode | undefined {
    const find = (id: string) => this.domainCodes.find((country) => country.id === id.toUpperCase());
    const only = this.domainCodes.length === 1 ? this.domainCodes[0] : undefined;
    return find(this.siteLocation?.id ?? '') ?? find(LocaleHelper.getCountryCode()) ?? find('US') ?? only;
  }
}
