import { type ApiGuestPortalType } from '@common/vocabulary/api-enums';
import { GuestPortalType } from './guest-portal-type';
import { ExternalPageSettings, type ExternalPageSettingsData } from './external-page-settings';
import { InternalAckPageSettings, type InternalAckPageSettingsData } from './internal-ack-page-settings';

export interface GuestPortalSettingsData {
  guestPortalType?: ApiGuestPortalType;
  internalAckPageSettings?: InternalAckPageSettingsData | null;
  externalPageSettings?: ExternalPageSettingsData | null;
}

/** What the guests of a site see before they reach the internet. */
export class GuestPortalSettings {
  guestPortalType?: GuestPortalType;
  /** Both pages are kept whatever the type, so that switching it and back loses nothing. */
  readonly internalAckPageSettings: InternalAckPageSettings;
  readonly externalPageSettings: ExternalPageSettings;

  constructor(data: GuestPortalSettingsData) {
    this.guestPortalType = GuestPortalType.fromStoredApiId(data.guestPortalType);
    this.internalAckPageSettings = new InternalAckPageSettings(data.internalAckPageSettings);
    this.externalPageSettings = new ExternalPageSettings(data.externalPageSettings);
  }

  /** The editor compares the text of this body: its members keep their order. */
  prepareData(): GuestPortalSettingsData & { kind: 'guestPortalSettings' } {
    return {
      kind: 'guestPortalSettings',
      guestPortalType: this.guestPortalType?.getApiId(),
      ...(this.guestPortalType === GuestPortalType.INTERNAL_ACKNOWLEDGED && {
        internalAckPageSettings: this.internalAckPageSettings.prepareData(),
      }),
      ...(this.guestPortalType === GuestPortalType.EXTERNAL && {
        externalPageSettings: this.externalPageSettings.prepareData(),
      }),
    };
  }
}
