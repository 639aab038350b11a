/*
 * Turns the user's answers into the body of the request that makes a new site and its main
 * network.
 */
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { type InitialSetup } from './initial-setup';

/** The request that makes a new site. */
export class InitialSetupWizard {
  /**
   * The answers are kept by reference, so the request has their values at the time of
   * prepareData().
   */
  constructor(private readonly setup: Readonly<InitialSetup>) {}

  prepareData(): object {
    // An empty or missing gatewayId is left out of the request altogether, not sent as an empty
    // string.
    const { siteId, gatewayId, siteName, siteLocation, topology, networkName, networkPassword } = this.setup;
    return {
      kind: 'initialSetupWizard',
      potentialSiteId: siteId,
      ...(gatewayId && { gatewayId }),
      siteName,
      mainNetwork: {
        kind: 'networkSummary',
        isWireless: !!networkPassword,
        networkName,
        isEnabled: true,
        type: 'employee',
        ...(networkPassword
          ? { authentication: 'psk', security: 'wpa2', preSharedKey: networkPassword }
          : { authentication: 'none', security: 'open' }),
      },
      regulatoryDomain: siteLocation?.getApiId(),
      timezoneIana: LocaleHelper.getIanaTimezone(),
      networkTypesToShow: topology.getApiId(),
    };
  }
}
