import { type SiteConnectionType } from '@common/sites/site-connection-type';
import { type DiscoveredDevice } from './discovered-device';

/** Asks which sites the devices that were found can form. */
export class PotentialSiteRequest {
  constructor(
    private readonly detectedDevices: DiscoveredDevice[],
    private readonly siteConnectionType: SiteConnectionType,
  ) {}

  prepareData(): object {
    return {
      kind: 'potentialSiteRequest',
      detectedDevices: this.detectedDevices.map((device) => device.prepareData()),
      // the country is chosen later, among those that the answer names
      regulatoryDomain: null,
      siteConnectionType: this.siteConnectionType.getApiId(),
    };
  }
}
