import { type SiteConnectionType } from '@common/sites/site-connection-type';
import { type DiscoveredDevice } from './discovered-device';

/** Asks the cloud which sites the found devices can form. */
export class PotentialSiteRequest {
  constructor(
    private readonly detectedDevices: DiscoveredDevice[],
    private readonly siteConnectionType: SiteConnectionType,
  ) {}

  prepareData(): object {
    return {
      kind: 'potentialSiteRequest',
      detectedDevices: this.detectedDevices.map((device) => device.prepareData()),
      // The user chooses the country later, from those in the reply.
      regulatoryDomain: null,
      siteConnectionType: this.siteConnectionType.getApiId(),
    };
  }
}
