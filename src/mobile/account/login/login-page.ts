/*
 * Signs the user in and leads to the page they asked for, to the one-time password page or to an
 * error message. `login` checks the form, shows a notification and keeps the running request as a
 * subscription, which ends on failure or when the page is left. The address and the password pass
 * to the neighbouring pages through the shared `LoginService`, so they are stored there before
 * navigating. Gestures on the title are collected separately and open the support page.
 */
import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { type ViewWillEnter, type ViewWillLeave } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { Subscription } from 'rxjs';
import { fromControl } from '@mobile/components/forms/from-control';
import { CustomValidators } from '@common/validation/custom-validators';
import { NotificationSeverity } from '@common/session/abstract-notification-display';
import { ConnectivityStatus } from '@common/session/abstract-connectivity-service';
import { isUnanswered } from '@common/session/connectivity-issue-service';
import { SecurityService } from '@common/session/security-service';
import { SSOError } from '@common/session/sso-error';
import { FormDirective } from '@mobile/components/forms/form-directive';
import { SharedModule } from '@mobile/components/shared-module';
import { type TextLink } from '@mobile/components/text-with-links-component';
import { ConnectivityService } from '@mobile/shell/connectivity-service';
import { NotificationDisplayService } from '@mobile/shell/notification-display-service';
import { inAppPath } from '@mobile/shell/in-app-path';
import { ThemingService } from '@mobile/shell/platform/theming-service';
import { LoginService } from '../login-service';
import { type GestureOption, SocialGesturesDirective, type Swipe } from './social-gestures-directive';

type TitleGesture = 'tap' | 'doubleTap' | 'press' | 'left' | 'right';

/** The gestures on the title that open the page for support staff. All of them are needed, in any order. */
const HIDDEN_ENTRY: readonly TitleGesture[] = ['doubleTap', 'press', 'left', 'right'];

/**
 * Both shows and hides the notification, so the two calls must use the same key.
 */
const TOAST_KEY = 'account-create-login.toast-login-text';

/**
 * Ionic can keep this instance while another page is on top, so work that belongs to each visit is
 * in the two view hooks and not in the constructor.
 */
@Component({
  selector: 'app-login',
  imports: [SharedModule, SocialGesturesDirective],
  templateUrl: './login-page.html',
  styles: `
    .sign-up {
      margin-top: 1.2rem;
      text-align: center;
      text-wrap: balance;
    }
  `,
})
export class LoginPage implements ViewWillEnter, ViewWillLeave {
  /** The page to open after the sign-in, from the query of the URL. */
  readonly redirectUrl = input<string>();

  private readonly connectivityService = inject(ConnectivityService);
  private readonly loginService = inject(LoginService);
  private readonly navController = inject(NavController);
  private readonly notificationDisplayService = inject(NotificationDisplayService);
  private readonly securityService = inject(SecurityService);
  private readonly themingService = inject(ThemingService);

  /**
   * Read once, at construction. The service holds null after a successful sign-in, which becomes
   * an empty field here.
   */
  protected readonly adminUsernameControl = new FormControl(this.loginService.username ?? '', { nonNullable: true });
  protected readonly adminPasswordControl = new FormControl(this.loginService.password ?? '', {
    nonNullable: true,
    validators: Validators.required,
  });
  protected readonly adminForm = new FormGroup({
    adminUsernameControl: this.adminUsernameControl,
    adminPasswordControl: this.adminPasswordControl,
  });
  protected readonly loginInProgress = signal(false);
  protected readonly errorMessage = signal('');
  protected readonly gestureOpts: GestureOption[] = [
    { name: 'tap' },
    { name: 'doubleTap' },
    { name: 'press' },
    { name: 'swipe' },
  ];
  protected readonly signUpLinks: TextLink[] = [
    {
      id: 'link-0',
      text: inject(TranslateService).instant('account-create-login.links-sign-up')[0],
      onclick: () => this.signUp(),
    },
  ];
  protected readonly maxLengths = {
    email: CustomValidators.EMAIL_MAX_LENGTH,
    password: CustomValidators.PASSWORD_MAX_LENGTH,
  };

  protected readonly emailError = fromControl(this.adminUsernameControl, ({ errors }) =>
    CustomValidators.getEmailErrorStr(errors),
  );
  protected readonly passwordError = fromControl(this.adminPasswordControl, ({ invalid }) =>
    invalid ? 'custom-validators.password-error.required' : '',
  );

  /**
   * `requireSync` rules out an undefined start value, but throws if the observable doesn't emit at
   * once on subscription.
   */
  private readonly connectivity = toSignal(this.connectivityService.getConnectivityStatus(), { requireSync: true });
  protected readonly isLoginDisabled = computed(
    () => this.loginInProgress() || this.connectivity() === ConnectivityStatus.OFFLINE,
  );

  private readonly form = viewChild.required(FormDirective);
  /**
   * A set, so repeating a gesture neither helps nor harms.
   */
  private readonly gesturesMade = new Set<TitleGesture>();
  /**
   * Starts as a closed subscription, so `endSignIn` can be called before any sign-in has been
   * made.
   */
  private signingIn = Subscription.EMPTY;

  constructor() {
    CustomValidators.setEmailValidation(this.adminUsernameControl);
  }

  ionViewWillEnter(): void {
    this.themingService.enableDarkTheme();
    // The text stays in the service until `login` clears it.
    if (this.loginService.errorMessage) {
      this.errorMessage.set(this.loginService.errorMessage);
    }
  }

  /** Stops waiting, so that a late answer doesn't take the user away from another page. */
  ionViewWillLeave(): void {
    this.endSignIn();
  }

  protected login(): void {
    if (!this.form().verify()) {
      return;
    }
    this.loginService.errorMessage = '';
    // A second request would replace `signingIn`, and the first could no longer be stopped.
    if (this.loginInProgress()) {
      return;
    }
    this.errorMessage.set('');
    this.loginInProgress.set(true);
    this.notificationDisplayService.showNotification({
      severity: NotificationSeverity.INFORMATION,
      messageKey: TOAST_KEY,
      showClose: false,
      delayedHide: true,
    });
    const { adminUsernameControl: username, adminPasswordControl: password } = this.adminForm.getRawValue();
    this.signingIn = this.loginService.signIn(username, password).subscribe({
      // `loginInProgress` stays true, so the button remains disabled while the next page opens;
      // leaving this page then resets it through `ionViewWillLeave`.
      next: () => void this.openNextPage(),
      error: (error: unknown) => {
        // Comes first, so that the form is usable again and the notification gone when the failure
        // is shown.
        this.endSignIn();
        this.showFailure(error);
      },
    });
  }

  protected forgotPassword(): void {
    // Has to happen before the navigation, because the next page reads the address when it is
    // constructed. An invalid address leaves the stored one as it is.
    if (this.adminUsernameControl.valid) {
      this.loginService.username = this.adminUsernameControl.value;
    }
    void this.navController.navigateForward('/forget-password');
  }

  protected swiped({ dirX, swipeType }: Swipe): void {
    // Counts only swipes with a horizontal direction, and only while they are moving.
    if (dirX && swipeType === 'moving') {
      this.gestureMade(dirX);
    }
  }

  /**
   * `doubleTap`, `press`, `left`, `left`, `right` opens the page at the last gesture; a `tap` in
   * between changes nothing. The set is then emptied, so all four are needed again the next time.
   */
  protected gestureMade(gesture: TitleGesture): void {
    this.gesturesMade.add(gesture);
    if (HIDDEN_ENTRY.every((needed) => this.gesturesMade.has(needed))) {
      this.gesturesMade.clear();
      void this.navController.navigateForward('/debug-and-support');
    }
  }

  /**
   * An invalid address keeps the password from being passed on too. `replaceUrl` puts the new page
   * in place of this one in the browser history.
   */
  private signUp(): void {
    if (this.adminUsernameControl.valid) {
      this.rememberCredentials();
    }
    void this.navController.navigateForward('/create-account', { replaceUrl: true });
  }

  /**
   * Both stay in memory until a sign-in through `LoginService` succeeds, which clears them.
   */
  private rememberCredentials(): void {
    this.loginService.username = this.adminUsernameControl.value;
    this.loginService.password = this.adminPasswordControl.value;
  }

  /**
   * Can be called repeatedly and when nothing is running, as it is after a failure and again on
   * leaving the page.
   */
  private endSignIn(): void {
    this.signingIn.unsubscribe();
    this.loginInProgress.set(false);
    this.notificationDisplayService.hideNotification(TOAST_KEY);
  }

  private async openNextPage(): Promise<void> {
    const redirectUrl = this.redirectUrl();
    // `navigateRoot` gives a falsy result if the router doesn't complete the navigation, for
    // example because a guard refuses it; the site list is opened then, as it is without a
    // `redirectUrl`.
    if (!redirectUrl || !(await this.navController.navigateRoot(inAppPath(redirectUrl)))) {
      await this.navController.navigateRoot('/site-list');
    }
  }

  private showFailure(error: unknown): void {
    const kind = this.securityService.getSSOErrorEnumValue(error);
    // Not shown as an error: the account needs a one-time password, so the credentials are kept
    // for the next page, which can pass them to `signIn` along with the code.
    if (kind === SSOError.INVALID_OTP) {
      this.rememberCredentials();
      void this.navController.navigateForward('/one-time-password');
      return;
    }
    // Without an answer the connection itself may be the cause, so its state is checked as well;
    // the message below is set in either case.
    if (isUnanswered(error)) {
      this.connectivityService.verifyHealthStatus();
    }
    this.errorMessage.set(this.securityService.translatedSSOErrorStr(error) ?? '');
  }
}
