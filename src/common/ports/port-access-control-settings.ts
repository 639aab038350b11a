import {
  AuthenticationServerSettings,
  type AuthenticationServerSettingsData,
} from '@common/networks/authentication-server-settings';

/** The RADIUS servers by which switch ports authenticate what is plugged into them. */
export class PortAccessControlSettings extends AuthenticationServerSettings {
  /** The NAS settings don't apply to ports. */
  prepareData(): AuthenticationServerSettingsData & { kind: 'portAccessControlSettings' } {
    return {
      kind: 'portAccessControlSettings',
      isRadiusAccountingEnabled: this.isRadiusAccountingEnabled,
      isSecondaryRadiusServerEnabled: this.isSecondaryRadiusServerEnabled,
      radiusServerPrimary: this.radiusServerPrimary.prepareData(),
      radiusServerSecondary: this.radiusServerSecondary.prepareData(),
    };
  }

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
