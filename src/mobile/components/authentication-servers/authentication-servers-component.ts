/*
 * Edits RADIUS settings in a reactive form. An effect copies the settings passed in to the form,
 * and `writeTo` copies the values back when the page asks for them. In between, the form is the
 * only source of truth: its events are turned into a signal, from which validity, changes and
 * values are computed. Whenever a switch or the settings change, the fields that don't apply have
 * to be disabled again, because they would otherwise take part in the validation.
 */
import {
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { outputFromObservable, toSignal } from '@angular/core/rxjs-interop';
import { type AbstractControl, FormControl, FormGroup } from '@angular/forms';
import { type AuthenticationServerSettings } from '@common/networks/authentication-server-settings';
import { NasIpOriginMode } from '@common/networks/nas-ip-origin-mode';
import { type NasIpSettings } from '@common/networks/nas-ip-settings';
import { RadiusServer } from '@common/networks/radius-server';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { SharedModule } from '@mobile/components/shared-module';
import { RadiusServerFieldsComponent } from './radius-server-fields-component';
import { RadiusServerForm } from './radius-server-form';

/**
 * Leaves the view time to be redrawn for the new state of the switch before the scrolling starts.
 */
const SCROLL_DELAY_MS = 200;

/**
 * The form for the RADIUS servers that authenticate the clients of a wireless network or of the switch ports. The page
 * passes the settings in, and calls `writeTo` to get the user's changes if the form isn't `isInvalid`.
 */
@Component({
  selector: 'app-authentication-servers',
  imports: [RadiusServerFieldsComponent, SharedModule],
  templateUrl: './authentication-servers-component.html',
  styles: ':host { display: block; }',
})
export class AuthenticationServersComponent {
  /**
   * Compared by reference: another object fills the form again, but changes inside the same object
   * go unnoticed.
   */
  readonly radiusSettings = input.required<AuthenticationServerSettings>();
  /** The settings to show if the user has changed them on a page of their own, but not saved them yet. */
  readonly nasIpSettings = input<NasIpSettings>();
  /** Ports have no such attributes. */
  readonly showNetworkAccessAttributes = input(false, { transform: booleanAttribute });
  readonly foldsParameters = input(false, { transform: booleanAttribute });
  readonly modifyNasIpSettings = output();

  private readonly capabilities = inject(CapabilitiesService);
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();
  protected readonly isGatewayConfigurationSupported = this.capabilities.isGatewayConfigurationSupported;
  protected readonly nasIdentifierMaxLength = RadiusServer.RADIUS_SERVER_NAS_IDENTIFIER_MAX_LENGTH;
  protected readonly isMoreOptionsExpanded = signal(false);

  protected readonly primary = new RadiusServerForm(this.capabilities.isRadiusServerByHostnameSupported);
  protected readonly secondary = new RadiusServerForm(this.capabilities.isRadiusServerByHostnameSupported);
  /** Fields of features that are switched off are disabled, so that they don't make the form invalid. */
  protected readonly authenticationServersForm = new FormGroup({
    isRadiusAccountingEnabled: new FormControl(false, { nonNullable: true }),
    primary: this.primary,
    isSecondaryRadiusServerEnabled: new FormControl(false, { nonNullable: true }),
    secondary: this.secondary,
    radiusNasIdentifier: new FormControl('', { nonNullable: true }),
  });
  /**
   * Also emits when the form is filled from the settings or fields are enabled or disabled, not
   * just when the user types.
   */
  readonly changed = outputFromObservable(this.authenticationServersForm.valueChanges);
  /**
   * The state of a form isn't a signal. The computed values below read this one only to be
   * calculated again after each form event.
   */
  private readonly formEvents = toSignal(this.authenticationServersForm.events);
  readonly isInvalid = computed(() => {
    this.formEvents();
    return this.authenticationServersForm.invalid;
  });
  /** Whether the user has changed something that would be lost. */
  readonly isChanged = computed(() => {
    this.formEvents();
    // Filling the form with `patchValue` doesn't make it dirty, so freshly loaded settings don't
    // count as a change.
    return this.authenticationServersForm.dirty;
  });
  protected readonly values = computed(() => {
    this.formEvents();
    // Unlike `value`, the raw value includes disabled controls, so entries for a switched-off
    // secondary server aren't dropped.
    return this.authenticationServersForm.getRawValue();
  });
  protected readonly nasDescriptiveLabel = computed(() => {
    // Unsaved settings from the other page take precedence over the stored ones.
    const { nasIpAddress, useNasIpAddress } = this.nasIpSettings() ?? this.radiusSettings().radiusNasIpSettings;
    const isOfSite = useNasIpAddress && !this.isGatewayConfigurationSupported;
    // The address is shown only if it is in use, gateway configuration isn't supported and it
    // isn't empty. In all other cases, the text for the device's own IP appears.
    return (isOfSite && nasIpAddress) || NasIpOriginMode.DEVICE_IP.getDescription();
  });

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private scrollTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.scrollTimer));
    const { RADIUS_HOST_DUPLICATE_PRIMARY, RADIUS_HOST_DUPLICATE_SECONDARY } = NetworkValidators.Errors;
    const [primaryHost, secondaryHost] = [this.primary.controls.serverHost, this.secondary.controls.serverHost];
    // Each host is compared with the other one, and the error names the server that has the same
    // host. New validators take effect only with the next validity update, which
    // `checkOnlyWhatIsShown` triggers for the primary host.
    primaryHost.setAsyncValidators(
      CustomValidators.getDuplicateValueValidationAsync(secondaryHost, RADIUS_HOST_DUPLICATE_SECONDARY),
    );
    secondaryHost.setAsyncValidators(
      CustomValidators.getDuplicateValueValidationAsync(primaryHost, RADIUS_HOST_DUPLICATE_PRIMARY),
    );
    effect(() => {
      const settings = this.radiusSettings();
      // Only `radiusSettings` may trigger the effect. If signals read while the form is being
      // filled were tracked as well, a later change to them could overwrite the user's input.
      untracked(() => this.show(settings));
    });
  }

  /**
   * Changes the given object in place.
   */
  writeTo(settings: AuthenticationServerSettings): void {
    const { isRadiusAccountingEnabled, isSecondaryRadiusServerEnabled, radiusNasIdentifier } = this.values();
    // If there was no identifier and the field is empty, nothing is written.
    const hasIdentifier = radiusNasIdentifier || settings.radiusNasIdentifier;
    // An emptied field overwrites an old identifier with an empty string. If both are empty, the
    // spread adds nothing and the property stays untouched.
    Object.assign(settings, {
      isRadiusAccountingEnabled,
      isSecondaryRadiusServerEnabled,
      ...(hasIdentifier && { radiusNasIdentifier }),
    });
    this.primary.writeTo(settings.radiusServerPrimary);
    this.secondary.writeTo(settings.radiusServerSecondary);
  }

  /**
   * The order counts: enabling a group enables all of its controls. With the secondary server on
   * and accounting off, the first call enables its accounting port and the second disables it
   * again.
   */
  protected checkOnlyWhatIsShown(): void {
    const { isRadiusAccountingEnabled, isSecondaryRadiusServerEnabled } = this.authenticationServersForm.getRawValue();
    const enable = (control: AbstractControl, isShown: boolean) => control[isShown ? 'enable' : 'disable']();
    enable(this.secondary, isSecondaryRadiusServerEnabled);
    // Needs both conditions, because enabling a single control would make the disabled group
    // around it count as enabled again.
    enable(this.secondary.controls.accountingPort, isSecondaryRadiusServerEnabled && isRadiusAccountingEnabled);
    enable(this.primary.controls.accountingPort, isRadiusAccountingEnabled);
    // The duplicate check of this host depends on the secondary one, whose change of state doesn't
    // validate this control by itself.
    this.primary.controls.serverHost.updateValueAndValidity();
  }

  protected onSecondaryRadiusServerStateChanged(isOn: boolean): void {
    this.checkOnlyWhatIsShown();
    // Cancels a scroll that is still waiting, so that switching on and quickly off again doesn't
    // move the page.
    clearTimeout(this.scrollTimer);
    if (isOn) {
      const toggle = this.element.querySelector('#network-overview-secondary-radius-server-enabled-toggle');
      this.scrollTimer = setTimeout(() => toggle?.scrollIntoView({ behavior: 'smooth' }), SCROLL_DELAY_MS);
    }
  }

  protected onNasIp(): void {
    // With invalid entries, the user stays on the form and the parent hears nothing.
    if (!this.isInvalid()) {
      this.modifyNasIpSettings.emit();
    }
  }

  private show(settings: AuthenticationServerSettings): void {
    this.authenticationServersForm.patchValue({
      isRadiusAccountingEnabled: settings.isRadiusAccountingEnabled,
      isSecondaryRadiusServerEnabled: settings.isSecondaryRadiusServerEnabled,
      radiusNasIdentifier: settings.radiusNasIdentifier ?? '',
    });
    this.primary.show(settings.radiusServerPrimary);
    this.secondary.show(settings.radiusServerSecondary);
    // Has to come last, since it reads the two switches from the form that was filled above.
    this.checkOnlyWhatIsShown();
  }
}
