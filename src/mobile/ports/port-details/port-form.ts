/*
 * Builds the form for an Ethernet port and carries values in both directions between that form and
 * the port. A new form holds neutral defaults; showPort then fills it from the port and its access
 * control settings, and showChangesFromBelow later refreshes just the part that sub-pages edit.
 * changePort goes the other way. The RADIUS host and secret are shown and validated here, but
 * changePort doesn't copy them to the port.
 */
import { FormControl, FormGroup, type ValidatorFn } from '@angular/forms';
import { type Device } from '@common/devices/device';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { type PortNetworkMappingValue } from '@common/ports/port';
import { type PortAccessControlSettings } from '@common/ports/port-access-control-settings';
import { PortAuthenticationType } from '@common/ports/port-authentication-type';
import { CustomValidators } from '@common/validation/custom-validators';
import { errorIf } from '@common/validation/form-rules';
import { NetworkValidators } from '@common/validation/network-validators';

/** The data that the validators need. */
interface PortFormContext {
  getNetworks: () => readonly WiredNetwork[];
  /**
   * A getter rather than a value, because differsFromSecondary calls it on each run: the form can
   * exist before the settings have been read, and later runs compare with the current ones.
   */
  getSettings: () => PortAccessControlSettings | undefined;
  isServerByHostnameSupported: boolean;
}

/**
 * Derived from the function, so a control added there is known to the functions below without a
 * second list of fields.
 */
export type PortForm = ReturnType<typeof createPortForm>;

/**
 * With nonNullable, a reset returns a control to its initial value instead of null, so the value
 * types stay free of null.
 */
const field = <Value>(value: Value, validators: ValidatorFn[] = []) =>
  new FormControl(value, { nonNullable: true, validators });

/** The form for a port. The fields for the RADIUS server are the same for all ports. */
export function createPortForm({ getNetworks, getSettings, isServerByHostnameSupported }: PortFormContext) {
  // An empty host never counts as a duplicate, nor does any host while the settings are undefined.
  // The comparison is exact, so 'radius-1' and 'Radius-1' differ. It runs when this control is set
  // or validated again, not when the secondary server changes.
  const differsFromSecondary: ValidatorFn = ({ value }) =>
    errorIf(
      !!value && value === getSettings()?.radiusServerSecondary.serverHost,
      NetworkValidators.Errors.RADIUS_HOST_DUPLICATE_SECONDARY,
    );
  return new FormGroup({
    active: field(true),
    name: field('', CustomValidators.getVirtualPortNameValidation()),
    accessControl: field(false),
    portAuthenticationType: field(PortAuthenticationType.NO_AUTHENTICATION.getId()),
    isMacAuthenticationEnabled: field(false),
    radius: new FormGroup({
      primaryRadiusServerHost: field(
        '',
        NetworkValidators.getRadiusServerValidators(isServerByHostnameSupported, differsFromSecondary),
      ),
      primaryRadiusSharedSecret: field('', NetworkValidators.getRadiusSharedSecret()),
    }),
    securityProtections: field(false),
    usePoeSchedule: field(false),
    portNetworkMapping: field<PortNetworkMappingValue>({ taggedNetworkIdList: [] }, [
      NetworkValidators.portNetworkMappingValidator(getNetworks),
    ]),
  });
}

/** The values that the sub-pages can change. */
const valuesFromBelow = (port: EthernetPort, { radiusServerPrimary }: PortAccessControlSettings) => ({
  usePoeSchedule: port.usePoeSchedule,
  radius: {
    primaryRadiusServerHost: radiusServerPrimary.serverHost ?? '',
    primaryRadiusSharedSecret: radiusServerPrimary.sharedSecret ?? '',
  },
});

/** Updates the form when the user comes back from a sub-page. */
export function showChangesFromBelow(form: PortForm, port: EthernetPort, settings: PortAccessControlSettings): void {
  // patchValue touches just the controls named in the object, so unsaved edits of the name or the
  // networks stay.
  form.patchValue(valuesFromBelow(port, settings));
}

/** Sets all values in one step, since each change of the form is copied to the port. */
export function showPort(
  form: PortForm,
  port: EthernetPort,
  settings: PortAccessControlSettings,
  networks: readonly WiredNetwork[],
): void {
  form.patchValue({
    active: port.isActive,
    name: port.getName(),
    accessControl: port.isAccessControlEnabled,
    portAuthenticationType: port.portAuthenticationType?.getId(),
    isMacAuthenticationEnabled: port.isMacAuthenticationEnabled,
    securityProtections: port.isSecurityProtectionsApplied,
    portNetworkMapping: port.getAdjustedPortNetworkMapping(networks),
    ...valuesFromBelow(port, settings),
  });
}

/**
 * Copies the values of the form to the port. The authentication mode stays unchanged if the device doesn't let the user
 * choose it.
 */
export function changePort(port: EthernetPort, form: PortForm, device: Device): void {
  // Unlike form.value, getRawValue includes disabled controls, so a disabled field doesn't reach
  // the port as undefined.
  const settings = form.getRawValue();
  port.setName(settings.name);
  port.isActive = settings.active;
  port.usePoeSchedule = settings.usePoeSchedule;
  port.isSecurityProtectionsApplied = settings.securityProtections;
  port.setPortNetworkMapping(settings.portNetworkMapping);
  if (device.hasWiredAuthenticationFullSupport()) {
    port.portAuthenticationType = PortAuthenticationType.fromId(settings.portAuthenticationType);
    port.isMacAuthenticationEnabled = settings.isMacAuthenticationEnabled;
  } else if (device.hasWiredPortBaseAuthenticationSupportOnly()) {
    // Here the on/off field decides: accessControl true becomes PORT_BASED, false becomes
    // NO_AUTHENTICATION. The form's portAuthenticationType and MAC setting are ignored.
    port.portAuthenticationType = settings.accessControl
      ? PortAuthenticationType.PORT_BASED
      : PortAuthenticationType.NO_AUTHENTICATION;
    port.isMacAuthenticationEnabled = false;
  }
}
