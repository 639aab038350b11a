/*
 * Holds the editable copy of one RADIUS server with its validation rules. show() loads a server
 * into the controls, the user edits them, and writeTo() puts the result into a server object.
 * Until writeTo() is called, the server stays as it was. The ranges are exported so that error
 * texts name the same limits that the validators check.
 */
import { FormControl, FormGroup } from '@angular/forms';
import { RadiusServer } from '@common/networks/radius-server';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { typedNumber } from '@common/vocabulary/typed-number';

/**
 * A function, since each control needs its own instance. With nonNullable, a reset returns to the
 * empty string instead of null.
 */
const textControl = () => new FormControl('', { nonNullable: true });
/**
 * The value may be a number from show(), a string from typing, or null when empty; writeTo()
 * passes it through typedNumber for that reason.
 */
const numberControl = ([min, max]: readonly [number, number]) =>
  new FormControl<number | string | null>(null, CustomValidators.getRangeValidation(min, max));

/** The minimum and maximum of each number. */
export const radiusServerRanges = {
  timeout: [RadiusServer.RADIUS_SERVER_TIMEOUT_MIN, RadiusServer.RADIUS_SERVER_TIMEOUT_MAX],
  retryCount: [RadiusServer.RADIUS_SERVER_RETRY_COUNT_MIN, RadiusServer.RADIUS_SERVER_RETRY_COUNT_MAX],
  authPort: [RadiusServer.RADIUS_SERVER_AUTH_PORT_MIN, RadiusServer.RADIUS_SERVER_AUTH_PORT_MAX],
  accountingPort: [RadiusServer.RADIUS_SERVER_ACCOUNTING_PORT_MIN, RadiusServer.RADIUS_SERVER_ACCOUNTING_PORT_MAX],
} as const;

/** The form of one RADIUS server. */
export class RadiusServerForm extends FormGroup<{
  serverHost: FormControl<string>;
  sharedSecret: FormControl<string>;
  timeout: FormControl<number | string | null>;
  retryCount: FormControl<number | string | null>;
  authPort: FormControl<number | string | null>;
  accountingPort: FormControl<number | string | null>;
}> {
  /** `byHostname`: whether the devices of the site accept a host name instead of an IP address. */
  constructor(readonly byHostname: boolean) {
    super({
      serverHost: textControl(),
      sharedSecret: textControl(),
      timeout: numberControl(radiusServerRanges.timeout),
      retryCount: numberControl(radiusServerRanges.retryCount),
      authPort: numberControl(radiusServerRanges.authPort),
      accountingPort: numberControl(radiusServerRanges.accountingPort),
    });
    // Has to follow super(), which creates the controls. The rule for the host depends on
    // byHostname, which is fixed for the life of the form.
    NetworkValidators.setRadiusServerValidators(this.controls.serverHost, byHostname);
    NetworkValidators.setRadiusSharedSecret(this.controls.sharedSecret);
  }

  show({ serverHost, sharedSecret, timeout, retryCount, authPort, accountingPort }: RadiusServer): void {
    // setValue throws if a control gets undefined, and the text controls do not take null, so a
    // missing text becomes an empty string.
    const texts = { serverHost: serverHost ?? '', sharedSecret: sharedSecret ?? '' };
    this.setValue({ ...texts, timeout, retryCount, authPort, accountingPort });
  }

  /** Empty number fields are written as their defaults. */
  writeTo(server: RadiusServer): void {
    // Raw values include those of disabled controls, which "value" would leave out. Validity is
    // not checked here, so callers have to check it before writing.
    const { serverHost, sharedSecret, timeout, retryCount, authPort, accountingPort } = this.getRawValue();
    server.copy({
      serverHost,
      sharedSecret,
      timeout: typedNumber(timeout),
      retryCount: typedNumber(retryCount),
      authPort: typedNumber(authPort),
      accountingPort: typedNumber(accountingPort),
    });
  }
}
