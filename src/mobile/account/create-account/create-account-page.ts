/*
 * Collects the data of a new account and sends the sign-up. The entries are kept in LoginService,
 * from which the confirmation page, and this form when it is created again, take them. While a
 * sign-up runs, creating blocks the button and a toast is shown; endSignUp undoes both after an
 * error or when the user leaves. A success goes on to the confirmation page, while most failures
 * lead to the page for a failed registration.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { type ViewWillEnter, type ViewWillLeave } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { Subscription } from 'rxjs';
import { CustomerCountryDataSource } from '@common/account/customer-country-data-source';
import { NotificationSeverity } from '@common/session/abstract-notification-display';
import { SecurityService } from '@common/session/security-service';
import { SSOError } from '@common/session/sso-error';
import { CustomValidators } from '@common/validation/custom-validators';
import { type CountryCode } from '@common/vocabulary/country-code';
import { fromControl } from '@mobile/components/forms/from-control';
import { SharedModule } from '@mobile/components/shared-module';
import { textLinks } from '@mobile/components/text-with-links-component';
import { NotificationDisplayService } from '@mobile/shell/notification-display-service';
import { KeyboardService } from '@mobile/shell/platform/keyboard-service';
import { SystemBrowser } from '@mobile/shell/platform/system-browser';
import { ThemingService } from '@mobile/shell/platform/theming-service';
import { LoginService } from '../login-service';

/**
 * Names the toast both when it is shown and when it is hidden, so the two have to use the same
 * key.
 */
const TOAST_KEY = 'account-create-login.toast-create-account-text';

/** The form in which a new user signs up. */
@Component({
  selector: 'app-create-account',
  imports: [SharedModule],
  templateUrl: './create-account-page.html',
  styleUrl: './create-account-page.scss',
})
export class CreateAccountPage implements ViewWillEnter, ViewWillLeave {
  private readonly customerCountryDataSource = inject(CustomerCountryDataSource);
  private readonly loginService = inject(LoginService);
  private readonly navController = inject(NavController);
  private readonly notificationDisplayService = inject(NotificationDisplayService);
  private readonly securityService = inject(SecurityService);
  private readonly systemBrowser = inject(SystemBrowser);
  private readonly themingService = inject(ThemingService);
  private readonly translateService = inject(TranslateService);

  /**
   * Filled with what LoginService holds, so that earlier entries need not be typed again.
   */
  protected readonly adminUsernameControl = new FormControl(this.loginService.username ?? '', { nonNullable: true });
  protected readonly adminPasswordControl = new FormControl(this.loginService.password ?? '', { nonNullable: true });
  protected readonly adminForm = new FormGroup({
    adminUsernameControl: this.adminUsernameControl,
    adminPasswordControl: this.adminPasswordControl,
  });
  protected readonly maxLengths = {
    email: CustomValidators.EMAIL_MAX_LENGTH,
    password: CustomValidators.PASSWORD_MAX_LENGTH,
  };
  protected readonly minLength = CustomValidators.PASSWORD_MIN_LENGTH;
  protected readonly emailError = fromControl(this.adminUsernameControl, ({ errors }) =>
    CustomValidators.getEmailErrorStr(errors),
  );
  /**
   * The error that concerns only this form comes first, as it has its own text. The others get the
   * common password texts.
   */
  protected readonly passwordError = fromControl(this.adminPasswordControl, ({ errors }) =>
    errors?.[CustomValidators.Errors.INVALID_ADMIN_PASSWORD.id]
      ? 'account-create-login.invalid-password'
      : CustomValidators.getPasswordErrorStr(errors),
  );

  protected readonly termsAccepted = signal(false);
  protected readonly promotionalOffers = signal(false);
  protected readonly countries = signal<CountryCode[]>([]);
  protected readonly selectedCountryCodeId = signal<string | undefined>(undefined);

  protected readonly termsLinks = textLinks(
    this.translateService.instant('account-create-login.links-terms'),
    () => this.openWebPage('terms-url'),
    () => this.openWebPage('privacy-url'),
  );
  protected readonly promoLinks = textLinks(this.translateService.instant('account-create-login.links-promo'), () =>
    this.openWebPage('qel-privacy-url'),
  );
  protected readonly haveAccountLinks = textLinks(
    this.translateService.instant('account-create-login.links-have-account'),
    () => this.signIn(),
  );

  protected readonly errorMessage = signal('');
  protected readonly keyboardShown = toSignal(inject(KeyboardService).keyboardShown);
  /** Stays true after a success: the account exists then, and only waits for the confirmation by mail. */
  private readonly creating = signal(false);
  private readonly isInvalid = fromControl(this.adminForm, ({ invalid }) => invalid);
  /**
   * A valid form isn't enough: with the terms not accepted, or with a sign-up running, the button
   * stays disabled. The country plays no part in it.
   */
  protected readonly isButtonDisabled = computed(() => this.isInvalid() || this.creating() || !this.termsAccepted());
  /**
   * Closed from the start, so that leaving the page without a sign-up ends nothing.
   */
  private signingUp = Subscription.EMPTY;

  constructor() {
    CustomValidators.setEmailValidation(this.adminUsernameControl);
    CustomValidators.setPasswordValidation(this.adminPasswordControl);
    // Offers the countries and preselects the user's own, if there is one.
    this.customerCountryDataSource.getOnce().subscribe({
      next: (country) => {
        this.countries.set(country.getSupportedCountryCodesSorted());
        this.selectedCountryCodeId.set(country.getCountryCode()?.getId());
      },
      // A failure leaves the list empty and the country undefined, and the user can still sign up.
      // Without this handler RxJS would report the error as unhandled.
      error: () => {},
    });
  }

  /**
   * Done on each entry and not in the constructor, because Ionic can show a page again without
   * creating it anew.
   */
  ionViewWillEnter(): void {
    this.themingService.enableDarkTheme();
  }

  /** Stops waiting, so that a late answer doesn't take the user away from another page. */
  ionViewWillLeave(): void {
    // Open means that no final answer has come yet. After a completed sign-up it is closed, so
    // creating keeps its value and the button stays disabled.
    if (!this.signingUp.closed) {
      this.endSignUp();
    }
  }

  protected createAccount(): void {
    // Cleared before the check, so that an old error disappears even if nothing is sent.
    this.errorMessage.set('');
    // Keeps a second call from sending another sign-up while the first one is running.
    if (this.isButtonDisabled()) {
      return;
    }
    const { adminUsernameControl: username, adminPasswordControl: password } = this.adminForm.getRawValue();
    const promotionalOffers = this.promotionalOffers();
    const countryCode = this.selectedCountryCodeId();
    // Stored before the request is sent: the confirmation page reads these values when it is
    // created, and needs them to sign in and to have the mail sent again.
    Object.assign(this.loginService, { username, password, promotionalOffers, countryCode });
    this.creating.set(true);
    this.notificationDisplayService.showNotification({
      severity: NotificationSeverity.INFORMATION,
      messageKey: TOAST_KEY,
    });
    // The subscription is kept so that ionViewWillLeave can end it. The toast has to be hidden on
    // each way out: here after a success, and in endSignUp otherwise.
    this.signingUp = this.securityService.signUp(username, password, countryCode, { promotionalOffers }).subscribe({
      next: () => {
        this.notificationDisplayService.hideNotification(TOAST_KEY);
        void this.navController.navigateForward('/check-confirmation-email');
      },
      error: (error: unknown) => {
        this.endSignUp();
        this.errorMessage.set(this.securityService.translatedSSOErrorStr(error) ?? '');
        // If the account exists already, the user stays on the form with the message and can go to
        // the login page. Other errors open a page of their own, from which the user can come back
        // and try again.
        if (this.securityService.getSSOErrorEnumValue(error) !== SSOError.ACCOUNT_ALREADY_EXIST) {
          void this.navController.navigateForward('/registration-failed');
        }
      },
    });
  }

  private signIn(): void {
    // Hands the entries to the login page only if the address is valid; the password goes along
    // even if it breaks the rules. Otherwise LoginService keeps what it had.
    if (this.adminUsernameControl.valid) {
      this.loginService.username = this.adminUsernameControl.value;
      this.loginService.password = this.adminPasswordControl.value;
    }
    // With replaceUrl the login page takes the place of this form in the browser history.
    void this.navController.navigateForward('/login', { replaceUrl: true });
  }

  /**
   * The address is itself a translated text, so it can differ by language.
   */
  private openWebPage(addressKey: string): void {
    this.systemBrowser.open(this.translateService.instant(addressKey));
  }

  /**
   * Not called after a success, since it would enable the button again.
   */
  private endSignUp(): void {
    this.signingUp.unsubscribe();
    this.creating.set(false);
    this.notificationDisplayService.hideNotification(TOAST_KEY);
  }
}
