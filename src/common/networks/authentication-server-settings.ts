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

/** Base of every model whose clients may be authenticated by RADIUS servers. */
export abstract class AuthenticationServerSettings extends ModelBase {
  isRadiusAccountingEnabled: boolean;
  radiusServerPrimary: RadiusServer;
  isSecondaryRadiusServerEnabled: boolean;
  /** Also there while it is switched off. */
  radiusServerSecondary: RadiusServer;
  radiusNasIdentifier?: string | null;
  radiusNasIpSettings: NasIpSettings;

  constructor(data?: AuthenticationServerSettingsData | null) {
    super();
    this.isRadiusAccountingEnabled = data?.isRadiusAccountingEnabled ?? false;
    this.radiusServerPrimary = new RadiusServer(data?.radiusServerPrimary);
    this.isSecondaryRadiusServerEnabled = data?.isSecondaryRadiusServerEnabled ?? false;
    this.radiusServerSecondary = new RadiusServer(data?.radiusServerSecondary);
    this.radiusNasIdentifier = data?.radiusNasIdentifier;
    this.radiusNasIpSettings = new NasIpSettings(data?.radiusNasIpSettings);
  }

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
