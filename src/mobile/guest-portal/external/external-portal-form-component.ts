/*
 * Edits the settings of an external portal in place: ngOnInit copies them into a reactive form,
 * and each later change of a value goes back through write(). The chosen provider and the access
 * mode decide which controls are enabled, and so which ones count for validity. The provider is
 * kept in a signal beside the form, and the authentication servers are edited by a child
 * component, so both are written by methods of their own. Computed values read formEvents to
 * follow the form, and the resulting validity is sent to the parent through validChange.
 */
import { Component, computed, effect, inject, input, type OnInit, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  type ValidationErrors,
  type ValidatorFn,
  Validators,
} from '@angular/forms';
import { ExternalPageSettings } from '@common/guest-portal/external-page-settings';
import { ExternalPortalProvider } from '@common/guest-portal/external-portal-provider';
import { GuestPortalProviderRegion } from '@common/guest-portal/guest-portal-provider-region';
import { GuestPortalUserAccessMode } from '@common/guest-portal/guest-portal-user-access-mode';
import { type SocialLogin } from '@common/guest-portal/social-login';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { CustomValidators } from '@common/validation/custom-validators';
import { AuthenticationServersComponent } from '@mobile/components/authentication-servers/authentication-servers-component';
import { InlineEditListComponent } from '@mobile/components/forms/inline-edit-list-component';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { SystemBrowser } from '@mobile/shell/platform/system-browser';
import { TranslateService } from '@ngx-translate/core';
import { CaptivePortalService } from '../captive-portal-service';
import { SocialLoginSelectorComponent } from './social-login-selector-component';

const { REDIRECT_URL_MAX_LENGTH, SERVER_URL_MAX_LENGTH, SOCIAL_WIFI_IDENTIFIER_MAX_LENGTH } = ExternalPageSettings;

/**
 * Makes a control that starts as an empty string and returns to it on reset, so its value is never
 * null.
 */
const text = (...validators: ValidatorFn[]) => new FormControl('', { nonNullable: true, validators });
/**
 * Returns a list for spreading, so that further validators can stand before or after the common
 * ones.
 */
const typedText = (maxLength: number) => [
  CustomValidators.validateBasicCharsetControl,
  CustomValidators.maxSize(maxLength),
];

/** An empty field doesn't count as a change if there was no text before. */
const keepMissing = (text: string, before: string | null | undefined) => text || (before ? '' : before);

/**
 * The form for a portal of an external provider or on the customer's own server. It changes the settings passed in.
 * Fields that the provider doesn't need are disabled, so that they aren't validated.
 */
@Component({
  selector: 'app-external-portal-form',
  imports: [AuthenticationServersComponent, InlineEditListComponent, SharedModule, SocialLoginSelectorComponent],
  templateUrl: './external-portal-form-component.html',
  styleUrl: './external-portal-form-component.scss',
})
export class ExternalPortalFormComponent implements OnInit {
  /**
   * This object is changed directly, so the parent sees edits without an output. Signals don't
   * notice such changes, which is why the provider has a signal of its own below.
   */
  readonly settings = input.required<ExternalPageSettings>();
  readonly isAdministrator = input.required<boolean>();
  readonly validChange = output<boolean>();
  readonly modifyNasIpSettings = output();

  private readonly captivePortalService = inject(CaptivePortalService);
  private readonly capabilities = inject(CapabilitiesService);
  private readonly popupService = inject(PopupService);
  private readonly translateService = inject(TranslateService);
  private readonly systemBrowser = inject(SystemBrowser);
  /**
   * Undefined while the child isn't rendered; the code that uses it has to allow for that.
   */
  private readonly servers = viewChild(AuthenticationServersComponent);

  protected readonly customProvider = ExternalPortalProvider.CUSTOM;
  protected readonly availableProviders = ExternalPortalProvider.members.filter((one) => one !== this.customProvider);
  /**
   * If this is false, a custom portal always requires authentication, whatever the access mode in
   * the form says.
   */
  protected readonly canChooseAccess = this.capabilities.isExternalCaptivePortalAuthTypeSupported;
  protected readonly maxDomains = this.capabilities.maxGuestPortalAllowedDomainsCount;
  protected readonly domainMaxLength = CustomValidators.DOMAIN_NAME_MAX_LENGTH;
  protected readonly maxLengths = {
    identifier: SOCIAL_WIFI_IDENTIFIER_MAX_LENGTH,
    serverUrl: SERVER_URL_MAX_LENGTH,
    redirectUrl: REDIRECT_URL_MAX_LENGTH,
  };
  protected readonly accessModes: RadioItem<GuestPortalUserAccessMode>[] = GuestPortalUserAccessMode.members.map(
    (mode) => ({ id: mode.getId()!, value: mode, label: mode.getStr(), descriptiveLabel: mode.getDescription() }),
  );

  /**
   * There are two controls for the one server URL, because the rules differ: with authentication
   * any address that validateUrl accepts will do, without it only HTTP. At most one of them is
   * enabled at a time, and write() picks the one that fits.
   */
  protected readonly form = new FormGroup({
    region: text(Validators.required),
    socialWifiIdentifier: text(Validators.required, ...typedText(SOCIAL_WIFI_IDENTIFIER_MAX_LENGTH)),
    guestPortalUserAccessMode: new FormControl(GuestPortalUserAccessMode.USER_AUTHENTICATION, { nonNullable: true }),
    serverUrlUserAuthenticated: text(
      Validators.required,
      ...typedText(SERVER_URL_MAX_LENGTH),
      CustomValidators.validateUrl,
    ),
    // A portal without authentication must use HTTP.
    serverUrlGuestPortalAck: text(
      Validators.required,
      ...typedText(SERVER_URL_MAX_LENGTH),
      CustomValidators.validateHttpOnlyUrl,
    ),
    redirectUrl: text(...typedText(REDIRECT_URL_MAX_LENGTH), CustomValidators.validateUrl),
    socialLogins: new FormControl<SocialLogin[]>([], { nonNullable: true }),
    whitelistedDomains: new FormControl<string[]>([], { nonNullable: true }),
  });
  /**
   * The state of a reactive form isn't made of signals. A computed value that reads the form calls
   * this first, or it would keep its old result after the form changed.
   */
  private readonly formEvents = toSignal(this.form.events);
  protected readonly errors = computed(() => {
    this.formEvents();
    const { controls } = this.form;
    return Object.fromEntries(
      Object.entries(controls).map(([name, { errors }]) => [name, CustomValidators.getErrorStr(errors)]),
    ) as Record<keyof typeof controls, string>;
  });

  /** Changed by the page for the NAS IP address, while this form stays open. */
  protected readonly nasIpSettings = computed(
    () => this.captivePortalService.getGuestPortalSettings()?.externalPageSettings.radiusNasIpSettings,
  );
  /**
   * Null means that no provider has been chosen, and the form isn't valid then.
   */
  protected readonly provider = signal<ExternalPortalProvider | null>(null);
  protected readonly isCustom = computed(() => this.provider() === this.customProvider);
  /**
   * True only for the custom provider. With a choice of access, the mode decides; for example, a
   * custom portal in a mode without authentication gives false, but the same mode gives true where
   * canChooseAccess is false.
   */
  protected readonly authenticates = computed(() => {
    this.formEvents();
    const { guestPortalUserAccessMode } = this.form.getRawValue();
    return this.isCustom() && (!this.canChooseAccess || guestPortalUserAccessMode.isAuthenticationRequired());
  });
  protected readonly regions = computed(() => this.provider()?.getRegions() ?? []);
  protected readonly regionTitle = computed(() => {
    if (this.provider() === ExternalPortalProvider.AISLELABS) {
      return 'guest-portal.external.preferred-servers-label';
    }
    return this.isAdministrator() ? 'guest-portal.external.select-region-label' : 'guest-portal.external.region-label';
  });
  protected readonly isAsianRegionSelected = computed(() => {
    this.formEvents();
    return !!GuestPortalProviderRegion.fromId(this.form.getRawValue().region)?.isAsianRegion();
  });
  /**
   * While authentication is needed, a missing servers component counts as invalid: isInvalid()
   * then yields undefined, which is not false. Only a clear false from the child lets the form
   * pass.
   */
  private readonly isValid = computed(() => {
    this.formEvents();
    return !!this.provider() && this.form.valid && !(this.authenticates() && this.servers()?.isInvalid() !== false);
  });

  constructor() {
    effect(() => this.validChange.emit(this.isValid()));
    // Subscribed here because takeUntilDestroyed() without an argument needs an injection context.
    // Changes made with emitEvent: false don't arrive, so they don't touch the settings.
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.write());
  }

  /**
   * Runs here rather than in the constructor, since a required input can't be read there. The
   * saved URL goes into both address controls, but an address that isn't HTTP is replaced by the
   * bare scheme in the control for portals without authentication.
   */
  ngOnInit(): void {
    const settings = this.settings();
    const { isAuthenticationRequired, provider, region, serverUrl } = settings;
    this.provider.set(provider);
    const shown = {
      region: region?.getId() ?? '',
      socialWifiIdentifier: settings.socialWifiIdentifier ?? '',
      guestPortalUserAccessMode: GuestPortalUserAccessMode.fromIsAuthenticationRequiredValue(isAuthenticationRequired),
      serverUrlUserAuthenticated: serverUrl,
      serverUrlGuestPortalAck: serverUrl.startsWith('http://') ? serverUrl : 'http://',
      redirectUrl: settings.redirectUrl ?? '',
      socialLogins: settings.socialLogins,
      whitelistedDomains: settings.whitelistedDomains,
    };
    // setValue needs a key for each control, so a new control must be added to the object above as
    // well. Without emitEvent: false, merely opening the form would write to the settings.
    this.form.setValue(shown, { emitEvent: false });
    this.checkOnlyWhatIsShown();
  }

  /**
   * The order matters: regions() depends on the provider signal, and setting the region triggers
   * write(), which asks isCustom(). The provider itself isn't a control, so it is stored here. The
   * first region is preselected, or an empty text if there are none. A value set by code doesn't
   * make the form dirty, hence the explicit call.
   */
  protected onProviderSelected(provider: ExternalPortalProvider | null): void {
    this.provider.set(provider);
    this.settings().provider = provider;
    this.form.controls.region.setValue(this.regions()[0]?.getId() ?? '');
    this.form.markAsDirty();
    this.checkOnlyWhatIsShown();
  }

  /**
   * Call this after each change of provider or access mode. A custom portal with authentication,
   * for instance, gets the redirect URL and serverUrlUserAuthenticated enabled and
   * serverUrlGuestPortalAck disabled. Without a provider, all five controls are disabled.
   */
  protected checkOnlyWhatIsShown(): void {
    const { region, socialWifiIdentifier, serverUrlUserAuthenticated, serverUrlGuestPortalAck, redirectUrl } =
      this.form.controls;
    // Switching several controls would otherwise emit value changes and run write() in between,
    // while only some of them are up to date.
    const enable = (control: AbstractControl, isShown: boolean) =>
      control[isShown ? 'enable' : 'disable']({ emitEvent: false });
    enable(region, this.regions().length > 0);
    enable(socialWifiIdentifier, !!this.provider()?.uniqueIdentifierRequired());
    enable(redirectUrl, this.isCustom());
    enable(serverUrlUserAuthenticated, this.authenticates());
    enable(serverUrlGuestPortalAck, this.isCustom() && !this.authenticates());
    // Makes the form emit an event for its observers, without changing a value.
    this.form.markAsTouched();
  }

  /** Shows errors of the new address field at once, since the back button is already a cross because of them. */
  protected onAccessModeChanged(): void {
    // Must come first: a disabled control is never invalid, so the filter below finds only the
    // address field that is now shown.
    this.checkOnlyWhatIsShown();
    const { serverUrlUserAuthenticated, serverUrlGuestPortalAck } = this.form.controls;
    [serverUrlUserAuthenticated, serverUrlGuestPortalAck]
      .filter(({ invalid }) => invalid)
      .forEach((control) => control.markAsDirty());
  }

  /**
   * The servers aren't part of the form, so a change to them doesn't reach write() through
   * valueChanges. An unchanged list leaves the settings alone.
   */
  protected writeServers(): void {
    const servers = this.servers();
    if (servers?.isChanged()) {
      servers.writeTo(this.settings());
      this.write();
    }
  }

  protected async onShowSocialWifiIdentifierHelp(): Promise<void> {
    await this.popupService.ask({
      title: 'guest-portal.external.social-wifi-identifier-label',
      message: 'guest-portal.external.social-wifi-identifier-aislelabs-help',
      buttonItems: [
        {
          text: 'popup-confirm.button-help',
          // The address of the help page is itself a translated text, looked up when the button is
          // pressed, so it can differ by language.
          handler: () => {
            const url = 'guest-portal.external.social-wifi-identifier-aislelabs-url';
            this.systemBrowser.open(this.translateService.instant(url) as string);
          },
        },
        { text: 'popup-confirm.button-ok' },
      ],
    });
  }

  /** Created again after each change: when a social login is switched off, its domains can be entered again. */
  protected readonly domainValidator = computed((): ValidatorFn => {
    this.formEvents();
    return (control) => this.validateDomain(control);
  });

  /**
   * The first error wins: a malformed name, then a domain already in the list, then one that a
   * selected social login brings with it. An empty field is no error. Logins without an entry in
   * the domain map add nothing.
   */
  private validateDomain(control: AbstractControl): ValidationErrors | null {
    const { DUPLICATE_DOMAIN_NAME, OVERLAP_DOMAIN_NAME } = CustomValidators.Errors;
    const domain = control.value as string;
    const { socialLogins, whitelistedDomains } = this.form.getRawValue();
    if (!domain) {
      return null;
    }
    const ofLogins = socialLogins.flatMap((login) => this.settings().socialLoginDomainsMap?.[login.getApiId()!] ?? []);
    return (
      CustomValidators.validateDomainName(control) ??
      (whitelistedDomains.includes(domain) ? { [DUPLICATE_DOMAIN_NAME.id]: true } : null) ??
      (ofLogins.includes(domain) ? { [OVERLAP_DOMAIN_NAME.id]: true } : null)
    );
  }

  /**
   * Reads raw values, so disabled controls are written too and hidden input isn't lost. The four
   * values taken out by name need converting or exist only in the form; the rest go to the
   * settings under their own names.
   */
  private write(): void {
    const { guestPortalUserAccessMode, region, serverUrlUserAuthenticated, serverUrlGuestPortalAck, ...others } =
      this.form.getRawValue();
    // For other providers the access mode isn't affected by canChooseAccess, so the value loaded
    // from the settings is kept.
    const isAuthenticationRequired = this.isCustom()
      ? this.authenticates()
      : guestPortalUserAccessMode.isAuthenticationRequired();
    const { redirectUrl, socialWifiIdentifier } = this.settings();
    // Later sources win, so the last object overrides the plain values in others. If redirectUrl
    // was null and the field is empty, it stays null; if it had text and was cleared, it becomes
    // an empty string. An id without a matching region is stored as null.
    Object.assign(this.settings(), others, {
      redirectUrl: keepMissing(others.redirectUrl, redirectUrl),
      socialWifiIdentifier: keepMissing(others.socialWifiIdentifier, socialWifiIdentifier),
      region: GuestPortalProviderRegion.fromId(region) ?? null,
      isAuthenticationRequired,
      serverUrl: isAuthenticationRequired ? serverUrlUserAuthenticated : serverUrlGuestPortalAck,
    });
  }
}
