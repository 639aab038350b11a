/*
 * Supplies the texts for signing in with a code from the authenticator app, while the inherited
 * class does the signing in, and links to the recovery page.
 */
import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { OneTimePasswordBase } from './one-time-password-base';

@Component({
  selector: 'app-one-time-password',
  imports: [SharedModule],
  templateUrl: './one-time-password-page.html',
})
export class SignInOneTimePasswordPage extends OneTimePasswordBase {
  readonly pageName = 'app-one-time-password';
  readonly pageContent = {
    header: 'one-time-password.header',
    description: 'one-time-password.description',
    buttonLabel: 'one-time-password.button-label',
  };
  /**
   * Built once, when the page is created, so the translations must be loaded by then.
   */
  readonly linkWithText = this.sentenceWithLink(
    'one-time-password.recover-email-description',
    'one-time-password.recover-email-description-links',
    '/recovery-email',
  );
}
