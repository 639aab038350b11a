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
  /** Both are kept whatever the type is, so the user can switch the type back and forth without losing anything. */
  readonly internalAckPageSettings: InternalAckPageSettings;
  readonly externalPageSettings: ExternalPageSettings;

  constructor(data: GuestPortalSettingsData) {
    this.guestPortalType = GuestPortalType.fromStoredApiId(data.guestPortalType);
    this.internalAckPageSettings = new InternalAckPageSettings(data.internalAckPageSettings);
    this.externalPageSettings = new ExternalPageSettings(data.externalPageSettings);
  }

  /** The editor compares this as JSON text, so the order of the members must not change. */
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
