/*
 * Shows the preferences that its base class loads and saves, and adds a link to the privacy page.
 */
import { Component, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SharedModule } from '@mobile/components/shared-module';
import { textLinks } from '@mobile/components/text-with-links-component';
import { SystemBrowser } from '@mobile/shell/platform/system-browser';
import { CommunicationPreferencesBase } from '../communication-preferences-base';

@Component({
  selector: 'app-communication-preferences',
  imports: [SharedModule],
  templateUrl: './communication-preferences-page.html',
})
export class CommunicationPreferencesPage extends CommunicationPreferencesBase {
  private readonly systemBrowser = inject(SystemBrowser);
  private readonly translateService = inject(TranslateService);

  protected readonly pageName = 'communication-preferences';
  /**
   * The link text is translated once, when the page is created, but the address at each click. The
   * initializer uses translateService, so it has to stay below that field.
   */
  protected readonly privacyLinks = textLinks(
    this.translateService.instant('communication-preferences.link-privacy'),
    () => this.systemBrowser.open(this.translateService.instant('qel-privacy-url')),
  );
}
