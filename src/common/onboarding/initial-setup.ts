import { type CountryCode } from '@common/vocabulary/country-code';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { CustomValidators } from '@common/validation/custom-validators';
import { type PotentialSite } from './potential-site';
import { NetworkTopology } from '@common/sites/network-topology';
import { SiteConnectionType } from '@common/sites/site-connection-type';

/** Key of `GlobalCache`: whether a new site is being set up. */
export const INIT_SETUP = 'initSetup';

const sizeOf = (text: string) => new TextEncoder().encode(text).length;

/** Takes whole characters from the end until the rest fits. */
function shorten(text: string, maxSize: number): string {
  const characters = Array.from(new Intl.Segmenter().segment(text), ({ segment }) => segment);
  while (sizeOf(characters.join('')) > maxSize) {
    characters.pop();
  }
  return characters.join('').trimEnd();
}

/** What the user answers, step by step, before a new site is created. */
export class InitialSetup {
  topology: NetworkTopology = NetworkTopology.WIRELESS;
  connectionType: SiteConnectionType = SiteConnectionType.PRIVATE;
  networkName = '';
  /** Without one an open wired network is made. */
  networkPassword = '';
  siteName = '';
  /** First that of the site which the cloud proposes, then that of the created one. */
  siteId = '';
  /** Empty for a private connection. */
  gatewayId?: string;
  /** Where the cloud allows the found devices to be used. */
  domainCodes: CountryCode[] = [];
  siteLocation?: CountryCode;

  /** Makes the new site of these devices. What they are decides on its networks, whatever was planned. */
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

  /** After the network, unless the user has named the site already. */
  getDefaultSiteName(): string {
    const ending = this.networkName && LocaleHelper.getLocaleName().startsWith('en') ? ' Site' : '';
    return this.siteName || shorten(this.networkName, CustomValidators.SITE_NAME_MAX_LENGTH - ending.length) + ending;
  }

  /** The one chosen before, that of the phone, or else the most likely one. */
  getDefaultCountry(): CountryCode | undefined {
    const find = (id: string) => this.domainCodes.find((country) => country.id === id.toUpperCase());
    const only = this.domainCodes.length === 1 ? this.domainCodes[0] : undefined;
    return find(this.siteLocation?.id ?? '') ?? find(LocaleHelper.getCountryCode()) ?? find('US') ?? only;
  }
}
