/*
 * Supplies the texts for signing in with a code sent by e-mail, while the inherited class does the
 * signing in, and links back to the page for the app's code.
 */
import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { OneTimePasswordBase } from './one-time-password-base';

@Component({
  selector: 'app-one-time-password-email',
  imports: [SharedModule],
  templateUrl: './one-time-password-page.html',
})
export class OneTimePasswordEmailPage extends OneTimePasswordBase {
  readonly pageName = 'app-one-time-password-email';
  readonly pageContent = {
    header: 'one-time-password.header',
    description: 'one-time-password-email.description',
    buttonLabel: 'one-time-password.button-label',
  };
  /**
   * Can be called here because the fields of the base class, including its translation service,
   * are set before these.
   */
  readonly linkWithText = this.sentenceWithLink(
    'one-time-password-email.start-over-description',
    'one-time-password-email.start-over-description-links',
    '/one-time-password',
  );
}
