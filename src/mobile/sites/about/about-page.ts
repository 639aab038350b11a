/*
 * Shows the version of the running app and opens its legal documents in the system browser. The
 * constructor starts a lookup that fills a signal later, so the version is empty at first. A
 * document's address is translated only when it is opened, so it follows the language in use at
 * that moment.
 */
import { Component, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { sitePath } from '@common/session/site-path';
import { SharedModule } from '@mobile/components/shared-module';
import { AppInformation } from '@mobile/shell/platform/app-information';
import { PlatformService } from '@mobile/shell/platform/platform-service';
import { SystemBrowser } from '@mobile/shell/platform/system-browser';
import { SITE_ID } from '@mobile/site-services/site-id';

/** The version of the app and its legal documents. */
@Component({
  selector: 'app-about',
  imports: [SharedModule],
  templateUrl: './about-page.html',
})
export class AboutPage {
  private readonly translateService = inject(TranslateService);
  private readonly platformService = inject(PlatformService);
  private readonly appInformation = inject(AppInformation);
  private readonly systemBrowser = inject(SystemBrowser);
  private readonly logger = inject(LoggerService);

  /** The page that the back button opens if this one was opened from outside the app. */
  protected readonly homePath = `${sitePath(inject(SITE_ID))}/home`;

  /** The titles and addresses are translation keys, since both depend on the language. */
  protected readonly documents = [
    { title: 'about.link-end-user-license', address: 'terms-url' },
    { title: 'about.link-data-privacy-policy', address: 'privacy-url' },
  ];
  protected readonly mobileAppVersion = signal('');

  constructor() {
    // The constructor can't wait for the result. A rejected lookup is caught inside the method, so
    // nothing is left unhandled here.
    void this.showVersion();
  }

  protected open(address: string): void {
    // If the current language has no entry for the key, instant returns the key itself, and that
    // text goes to the browser.
    this.systemBrowser.open(this.translateService.instant(address));
  }

  private async showVersion(): Promise<void> {
    // In a browser the app information isn't asked at all, and a fixed text takes the place of the
    // version.
    if (this.platformService.isMobileOnBrowser) {
      this.mobileAppVersion.set('No version while running from the browser!');
      return;
    }
    try {
      this.mobileAppVersion.set(await this.appInformation.getVersion());
    } catch (error) {
      // The signal keeps its empty text after a failure, and the rest of the page goes on working.
      this.logger.error(`Could not retrieve version code for mobile page: ${logText(error)}`);
    }
  }
}
