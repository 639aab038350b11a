/*
 * Gives access to the support web pages and to the code for technical support. Each time the page
 * is entered, its state is reset and the active codes of a signed-in user are loaded; if there is
 * one, it is shown. Only when the loaded list is empty can a new code be requested, which is then
 * shown and scrolled into view.
 */
import { afterRenderEffect, Component, computed, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { type ViewDidEnter } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { filter, switchMap } from 'rxjs';
import { type TechSupportCode } from '@common/account/user-account';
import { UsersDataSource } from '@common/account/users-data-source';
import { SecurityService } from '@common/session/security-service';
import { SecurityTokenService } from '@common/session/security-token-service';
import { SharedModule } from '@mobile/components/shared-module';
import { SystemBrowser } from '@mobile/shell/platform/system-browser';

const INFO_EXPIRY_KEY = 'technical-support.support-id.expiration-text';
const INFO_ALREADY_ACTIVE_IDS_KEY = 'technical-support.support-id.active-ids-already-exist';

/** Shows how to reach technical support, and generates the code that lets support see the user's sites. */
@Component({
  selector: 'app-help-and-support',
  imports: [SharedModule],
  templateUrl: './help-and-support-page.html',
  styleUrl: './help-and-support-page.scss',
})
export class HelpAndSupportPage implements ViewDidEnter {
  private readonly securityService = inject(SecurityService);
  private readonly securityTokenService = inject(SecurityTokenService);
  private readonly systemBrowser = inject(SystemBrowser);
  private readonly translateService = inject(TranslateService);
  private readonly usersDataSource = inject(UsersDataSource);

  protected readonly pageName = 'help-support';
  protected readonly techSupportId = signal<string | undefined>(undefined);
  protected readonly techSupportIdInfoTextKey = signal(INFO_EXPIRY_KEY);
  /**
   * While the list is undefined, the comparison with 0 is false and the button stays off. An empty
   * list turns it on, and one or more codes keep it off. `supportIdRequested` is needed because
   * generating a code doesn't change the list.
   */
  protected readonly isSupportIdButtonActive = computed(
    () => !this.supportIdRequested() && this.activeTechSupportIds()?.length === 0,
  );

  private readonly answer = viewChild.required<ElementRef<HTMLElement>>('answer');
  /** Whether a code has been generated since the page was opened. */
  private readonly supportIdRequested = signal(false);
  /** Undefined until the account has been read, and for users who aren't signed in. */
  private readonly activeTechSupportIds = signal<TechSupportCode[] | undefined>(undefined);

  constructor() {
    // Runs after rendering, so the code set in the same step as `supportIdRequested` already takes
    // up its space when the page scrolls.
    afterRenderEffect(() => {
      if (this.supportIdRequested()) {
        this.answer().nativeElement.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
      }
    });
  }

  /**
   * Ionic can keep a page alive while another one covers it, so the reset is done at each entry
   * and not in the constructor.
   */
  ionViewDidEnter(): void {
    this.supportIdRequested.set(false);
    this.activeTechSupportIds.set(undefined);
    this.loadActiveTechSupportIds();
  }

  protected openHelp(): void {
    this.openWebPage('online-help-url');
  }

  protected openCommunity(): void {
    this.openWebPage('community-url');
  }

  protected openSupport(): void {
    this.openWebPage('support-url');
  }

  protected generateTechSupportId(): void {
    this.usersDataSource.generateTechSupportId({ siteOwnerEmail: this.securityService.getCurrentUser() }).subscribe({
      next: ({ code }) => {
        this.supportIdRequested.set(true);
        this.show(code, INFO_EXPIRY_KEY);
      },
      // After a failure `supportIdRequested` is still false, so the user can try again.
      error: () => {},
    });
  }

  private loadActiveTechSupportIds(): void {
    // Without a refresh token `filter` lets nothing through: the account isn't requested and the
    // list stays undefined.
    this.securityTokenService
      .getRefreshToken()
      .pipe(
        filter(Boolean),
        switchMap(() => this.usersDataSource.getOnce()),
      )
      .subscribe({
        next: ({ techSupportCodes }) => {
          this.activeTechSupportIds.set(techSupportCodes);
          // For an empty list the code is undefined, which also removes a code left from an
          // earlier visit.
          this.show(techSupportCodes[0]?.code, INFO_ALREADY_ACTIVE_IDS_KEY);
        },
        error: () => {},
      });
  }

  /**
   * Sets the code and its explanation together, so that a new code isn't described as an existing
   * one or the other way round.
   */
  private show(code: string | undefined, infoTextKey: string): void {
    this.techSupportId.set(code);
    this.techSupportIdInfoTextKey.set(infoTextKey);
  }

  private openWebPage(addressKey: string): void {
    // The addresses are translations, so each language can lead to a page of its own.
    this.systemBrowser.open(this.translateService.instant(addressKey));
  }
}
