/*
 * Holds the RADIUS settings that several kinds of models share, and converts them from and to
 * records. The constructor builds the nested server and NAS IP models even when the record lacks
 * them, so code that uses them needs no null checks. Subclasses call
 * `prepareAuthenticationServerData` to get the shared part of the record they write.
 */
import { ModelBase } from '@common/vocabulary/model-base';
import { NasIpSettings, type NasIpSettingsData } from './nas-ip-settings';
import { RadiusServer, type RadiusServerData } from './radius-server';

export interface AuthenticationServerSettingsData {
  isRadiusAccountingEnabled?: boolean | null;
  radiusServerPrimary?: RadiusServerData | null;
  isSecondaryRadiusServerEnabled?: boolean | null;
  radiusServerSecondary?: RadiusServerData | null;
  radiusNasIdentifier?: string | null;
  radiusNasIpSettings?: NasIpSettingsData | null;
}

/** Base of the models with RADIUS servers. */
export abstract class AuthenticationServerSettings extends ModelBase {
  isRadiusAccountingEnabled: boolean;
  radiusServerPrimary: RadiusServer;
  isSecondaryRadiusServerEnabled: boolean;
  /** Kept while the secondary server is switched off. */
  radiusServerSecondary: RadiusServer;
  radiusNasIdentifier?: string | null;
  radiusNasIpSettings: NasIpSettings;

  /**
   * Without data, both switches are off and the nested models are built from undefined, which
   * leaves their defaults to them.
   */
  constructor(data?: AuthenticationServerSettingsData | null) {
    super();
    this.isRadiusAccountingEnabled = data?.isRadiusAccountingEnabled ?? false;
    this.radiusServerPrimary = new RadiusServer(data?.radiusServerPrimary);
    this.isSecondaryRadiusServerEnabled = data?.isSecondaryRadiusServerEnabled ?? false;
    this.radiusServerSecondary = new RadiusServer(data?.radiusServerSecondary);
    // Stays undefined or null if the record has no identifier; it gets no default, unlike the
    // switches.
    this.radiusNasIdentifier = data?.radiusNasIdentifier;
    this.radiusNasIpSettings = new NasIpSettings(data?.radiusNasIpSettings);
  }

  /**
   * The nested models write themselves through their own `prepareData`. The secondary server is
   * included even when its switch is off, so that its settings aren't lost on a save.
   */
  protected prepareAuthenticationServerData(): AuthenticationServerSettingsData {
    return {
      isRadiusAccountingEnabled: this.isRadiusAccountingEnabled,
      radiusServerPrimary: this.radiusServerPrimary.prepareData(),
      isSecondaryRadiusServerEnabled: this.isSecondaryRadiusServerEnabled,
      radiusServerSecondary: this.radiusServerSecondary.prepareData(),
      radiusNasIdentifier: this.radiusNasIdentifier,
      radiusNasIpSettings: this.radiusNasIpSettings.prepareData(),
    };
  }
}
