import { Directive, inject, signal } from '@angular/core';
import { type ViewWillEnter, type ViewWillLeave } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { type Subscription } from 'rxjs';
import { SecurityService } from '@common/session/security-service';
import { type TextLink } from '@mobile/components/text-with-links-component';
import { LoginService } from '../login-service';

/** Signs in with a one-time password from the authenticator app or from an e-mail. */
@Directive()
export abstract class OneTimePasswordBase implements ViewWillEnter, ViewWillLeave {
  private readonly navController = inject(NavController);
  private readonly loginService = inject(LoginService);
  private readonly securityService = inject(SecurityService);
  private readonly translateService = inject(TranslateService);

  abstract readonly pageName: string;
  /** Translation keys. */
  abstract readonly pageContent: { header: string; description: string; buttonLabel: string };
  abstract readonly linkWithText: { text: string; links: TextLink[] };

  readonly otp = signal('');
  /** Kept after the answer until the page is left, so that another tap doesn't sign in again. */
  private signingIn?: Subscription;

  /** Clears the old code when the user comes back, since codes expire quickly. */
  ionViewWillEnter(): void {
    this.otp.set('');
  }

  ionViewWillLeave(): void {
    this.signingIn?.unsubscribe();
    this.signingIn = undefined;
  }

  /** A text with one link, which opens another page. */
  protected sentenceWithLink(textKey: string, linksKey: string, route: string): { text: string; links: TextLink[] } {
    const [text]: string[] = this.translateService.instant(linksKey);
    return {
      text: this.translateService.instant(textKey),
      links: [{ id: 'link-0', text, onclick: () => void this.navController.navigateForward(route) }],
    };
  }

  continue(): void {
    if (!this.otp() || this.signingIn) {
      return;
    }
    const { username, password } = this.loginService;
    this.signingIn = this.loginService.signIn(username ?? '', password ?? '', this.otp()).subscribe({
      next: () => void this.navController.navigateRoot('/site-list'),
      error: (error: unknown) => {
        this.loginService.errorMessage = this.securityService.translatedSSOErrorStr(error) ?? '';
        void this.navController.navigateRoot('/sign-out');
      },
    });
  }
}
