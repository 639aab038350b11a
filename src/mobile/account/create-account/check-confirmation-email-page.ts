/*
 * Signs the new user in with the name and password that the sign-up form left in LoginService.
 * This is tried quietly whenever the app becomes active, and openly when the user continues; both
 * go through signIn, which keeps loginInProgress up to date and opens the next page. The mail can
 * also be requested again, which doesn't touch the sign-in.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type ViewWillLeave } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { catchError, filter, finalize, map, type Observable, of, Subscription, switchMap, timeout } from 'rxjs';
import { NotificationSeverity } from '@common/session/abstract-notification-display';
import { HttpConstants } from '@common/session/http-constants';
import { SILENTLY } from '@common/session/resource-reader';
import { SecurityService } from '@common/session/security-service';
import { SSOError } from '@common/session/sso-error';
import { SiteDataSource } from '@common/sites/site-data-source';
import { escapeHtml } from '@common/vocabulary/escape-html';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SharedModule } from '@mobile/components/shared-module';
import { textLinks } from '@mobile/components/text-with-links-component';
import { NotificationDisplayService } from '@mobile/shell/notification-display-service';
import { AppInformation } from '@mobile/shell/platform/app-information';
import { LoginService } from '../login-service';

/** Waits until the new user has opened the link in the confirmation mail, and then signs in. */
@Component({
  selector: 'app-check-confirmation-email',
  imports: [SharedModule],
  templateUrl: './check-confirmation-email-page.html',
})
export class CheckConfirmationEmailPage implements ViewWillLeave {
  private readonly logger = inject(LoggerService);
  private readonly loginService = inject(LoginService);
  private readonly navController = inject(NavController);
  private readonly notificationDisplayService = inject(NotificationDisplayService);
  private readonly securityService = inject(SecurityService);
  private readonly siteDataSource = inject(SiteDataSource);

  /**
   * Copied once on creation, so later changes in LoginService don't affect this page. Without a
   * preceding sign-up both are empty.
   */
  private readonly username = this.loginService.username ?? '';
  private readonly password = this.loginService.password ?? '';
  private readonly countryCode = this.loginService.countryCode;

  /**
   * The user typed this address, so it is escaped before it is put between tags: a "<" in it shows
   * as text.
   */
  protected readonly boldEmail = `<b>${escapeHtml(this.username)}</b>`;
  protected readonly resendLinks = textLinks(inject(TranslateService).instant('confirm-sign-up.links'), () =>
    this.resend(),
  );
  protected readonly loginInProgress = signal(false);
  protected readonly errorMessage = signal('');
  /**
   * EMPTY is already closed, so leaving the page before the first sign-in is harmless.
   */
  private signingIn = Subscription.EMPTY;

  constructor() {
    // Coming back from the mail program makes the app active again, which starts a sign-in. Its
    // failure is ignored, because the user may not have opened the link yet. The filter keeps it
    // from starting while another sign-in is running.
    inject(AppInformation)
      .active$.pipe(
        filter((isActive) => isActive && !this.loginInProgress()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.signIn(of('/site-list'), () => {}));
  }

  ionViewWillLeave(): void {
    // Stops a sign-in that is still running, so that its answer can't navigate away from the page
    // opened meanwhile. This also runs finalize, which resets loginInProgress.
    this.signingIn.unsubscribe();
  }

  protected continue(): void {
    this.signIn(this.findNextPage(), (error) => {
      const text = this.securityService.translatedSSOErrorStr(error) ?? '';
      this.errorMessage.set(text);
      // With ACCOUNT_DISABLED the user stays here, sees the text and can try again. After any
      // other error the text is left in LoginService and the login page opens.
      if (this.securityService.getSSOErrorEnumValue(error) !== SSOError.ACCOUNT_DISABLED) {
        this.loginService.errorMessage = text;
        void this.navController.navigateRoot('/login');
      }
    });
  }

  protected close(): void {
    void this.navController.navigateRoot('/welcome');
  }

  /** A new user can already have sites, if somebody has invited them. */
  private findNextPage(): Observable<string> {
    // Runs after the sign-in, since signIn subscribes to it in switchMap, so the time limit
    // doesn't include the sign-in. No sites lead to /new-site, two sites to /site-list. An error
    // or a timeout also leads to /site-list: by then the user is signed in, and onFailure must not
    // treat this as a failed sign-in.
    return this.siteDataSource.getOnce(SILENTLY).pipe(
      timeout(HttpConstants.REQUEST_SHORT_TIMEOUT_MS),
      map((sites) => (sites.getNbOfSites() ? '/site-list' : '/new-site')),
      catchError(() => of('/site-list')),
    );
  }

  /**
   * The flag is lowered in finalize, and so after a success, an error and an unsubscribe alike.
   * onFailure gets the errors of the sign-in and of nextPage.
   */
  private signIn(nextPage: Observable<string>, onFailure: (error: unknown) => void): void {
    this.loginInProgress.set(true);
    this.signingIn = this.loginService
      .signIn(this.username, this.password)
      .pipe(
        switchMap(() => nextPage),
        finalize(() => this.loginInProgress.set(false)),
      )
      .subscribe({ next: (page) => void this.navController.navigateRoot(page), error: onFailure });
  }

  /** Signing up again makes the service send the mail again. */
  private resend(): void {
    // Read at the click, while the name, password and country are the copies made on creation.
    const { promotionalOffers } = this.loginService;
    this.securityService.signUp(this.username, this.password, this.countryCode, { promotionalOffers }).subscribe({
      next: () => {
        this.tell('confirm-sign-up.resent-success-text', NotificationSeverity.SUCCESS);
        this.logger.info('Confirmation email resent.');
      },
      error: (error: unknown) => {
        this.tell('confirm-sign-up.resent-failure-text', NotificationSeverity.ERROR);
        this.logger.error(`Error: confirmation email resend failed. ${logText(error)}`);
      },
    });
  }

  private tell(messageKey: string, severity: NotificationSeverity): void {
    this.notificationDisplayService.showNotification({ severity, messageKey, delayedHide: true });
  }
}
