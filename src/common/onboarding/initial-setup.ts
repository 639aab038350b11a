import { type CountryCode } from '@common/vocabulary/country-code';
import { NetworkTopology } from '@common/sites/network-topology';
import { SiteConnectionType } from '@common/sites/site-connection-type';

/** Key of `GlobalCache`: whether a new site is being set up. */
export const INIT_SETUP = 'initSetup';

/** What the user answers, step by step, before a new site is created. */
export class InitialSetup {
  topology: NetworkTopology = NetworkTopology.WIRELESS;
  connectionType: SiteConnectionType = SiteConnectionType.PRIVATE;
  networkName = '';
  /** Without one an open wired network is made. */
  networkPassword = '';
  /** Typed in by hand. */
  deviceSerial = '';
  siteName = '';
  /** First that of the site which the cloud proposes, then that of the created one. */
  siteId = '';
  /** Empty for a private connection. */
  gatewayId?: string;
  /** Where the cloud allows the found devices to be used. */
  domainCodes: CountryCode[] = [];
  siteLocation?: CountryCode;
}
