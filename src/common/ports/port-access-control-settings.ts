/*
 * Adds to the shared RADIUS server settings what ports need: data to send and a comparison by
 * content.
 */
import {
  AuthenticationServerSettings,
  type AuthenticationServerSettingsData,
} from '@common/networks/authentication-server-settings';

/** The RADIUS servers that check the clients and devices at switch ports. */
export class PortAccessControlSettings extends AuthenticationServerSettings {
  /** Without the NAS settings, which ports don't have. */
  prepareData(): AuthenticationServerSettingsData & { kind: 'portAccessControlSettings' } {
    // The fields are listed one by one, so that nothing else from the base class gets into the
    // data. `kind` tells this object from other settings.
    return {
      kind: 'portAccessControlSettings',
      isRadiusAccountingEnabled: this.isRadiusAccountingEnabled,
      isSecondaryRadiusServerEnabled: this.isSecondaryRadiusServerEnabled,
      radiusServerPrimary: this.radiusServerPrimary.prepareData(),
      radiusServerSecondary: this.radiusServerSecondary.prepareData(),
    };
  }

  /**
   * Gives false for null or undefined. The servers are compared with their own `equals`, because
   * `===` would tell apart two objects with the same content.
   */
  equals(other: PortAccessControlSettings | null | undefined): boolean {
    return (
      !!other &&
      this.isRadiusAccountingEnabled === other.isRadiusAccountingEnabled &&
      this.isSecondaryRadiusServerEnabled === other.isSecondaryRadiusServerEnabled &&
      this.radiusServerPrimary.equals(other.radiusServerPrimary) &&
      this.radiusServerSecondary.equals(other.radiusServerSecondary)
    );
  }
}
