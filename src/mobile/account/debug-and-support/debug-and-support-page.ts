/*
 * Lets the user pick a cloud environment or type a custom configuration, and sends the support
 * package by mail. The constructor fills the signals with fixed texts in a browser, or
 * asynchronously from the services on a device. Each editable value has an original next to it,
 * and comparing the two tells whether there are unsaved changes. Applying clears the session
 * tokens before it stores the choice; both applying and discarding end on the sign-in page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';
import { SecurityTokenService } from '@common/session/security-token-service';
import { escapeHtml } from '@common/vocabulary/escape-html';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { EnvironmentConfigService } from '@mobile/shell/environment-config-service';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { AppInformation } from '@mobile/shell/platform/app-information';
import { PlatformService } from '@mobile/shell/platform/platform-service';
import { SupportPackageService } from '@mobile/shell/platform/support-package-service';

/**
 * Has to equal the id of the environment that takes its settings from the typed text, because
 * `isCustom` compares the selected id with it.
 */
const CUSTOM = 'custom';

/**
 * A page for support staff and testers, in English only: it chooses the cloud that the app uses, and e-mails the log
 * files.
 */
@Component({
  selector: 'app-debug-and-support',
  imports: [SharedModule],
  templateUrl: './debug-and-support-page.html',
  styleUrl: './debug-and-support-page.scss',
})
export class DebugAndSupportPage {
  private readonly appInformation = inject(AppInformation);
  private readonly configService = inject(EnvironmentConfigService);
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly logger = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);
  private readonly platformService = inject(PlatformService);
  private readonly securityTokenService = inject(SecurityTokenService);
  private readonly supportPackage = inject(SupportPackageService);

  /**
   * The environment id is also the radio value, so `debugOverride` can be handed to
   * `saveEnvironment` without a lookup.
   */
  protected readonly radioItems = this.configService
    .getAvailableEnvironments()
    .map(({ id, label }): RadioItem => ({ id, value: id, label }));
  protected readonly debugOverride = signal('');
  protected readonly debugOverrideText = signal('');
  protected readonly version = signal('');
  protected readonly emailTo = signal('');
  protected readonly emailSubject = signal('');

  private readonly originalDebugOverride = signal('');
  private readonly originalDebugOverrideText = signal('');
  protected readonly isCustom = computed(() => this.debugOverride() === CUSTOM);
  /**
   * An edited text counts only while the custom environment is selected. With `custom` and the
   * text `a` loaded, typing `b` gives true; with another environment loaded and still selected, a
   * different text gives false.
   */
  protected readonly unsavedChangesPresent = computed(
    () =>
      this.debugOverride() !== this.originalDebugOverride() ||
      (this.isCustom() && this.debugOverrideText() !== this.originalDebugOverrideText()),
  );

  constructor() {
    if (this.platformService.isMobileOnBrowser) {
      this.version.set('Version not available, running out of the web');
      this.showChoice(this.configService.getDefaultEnvironment().id, 'Storage not available for this platform');
    } else {
      // Neither call is awaited, so the page first appears with empty values and each part fills
      // in when its answer arrives.
      void this.readVersion();
      void this.readChoice();
    }
  }

  /**
   * The order matters: if clearing the tokens or saving the environment fails, the method ends
   * there and the page stays open.
   */
  protected async applyChanges(): Promise<void> {
    // The tokens of this cloud must not be sent to the next one.
    await firstValueFrom(this.securityTokenService.clearTokens());
    if (this.platformService.isMobileOnDevice) {
      await this.configService.saveEnvironment(this.debugOverride());
    }
    if (this.isCustom()) {
      await this.saveConfigText();
    }
    this.leave();
  }

  protected discardChanges(): void {
    this.leave();
  }

  protected async sendEmail(): Promise<void> {
    await this.loadingSpinnerService.present();
    try {
      await this.composeEmail();
      await this.loadingSpinnerService.dismiss();
    } catch (error) {
      this.logger.error(`No e-mail to support: ${logText(error)}`);
      // Dismissed in both branches instead of in a `finally` block, which would run only after the
      // awaited `ask` below has settled and so leave the spinner up along with the popup.
      await this.loadingSpinnerService.dismiss();
      await this.popupService.ask({
        message: 'No e-mail program could be opened. Set one up on this phone, then send again.',
        buttonItems: [{ text: 'popup-confirm.button-ok' }],
      });
    }
  }

  private async composeEmail(): Promise<void> {
    // Splits a string such as `base64:log.zip//UEsD` into the name `log.zip` and the data `UEsD`.
    // The first group is lazy and ends at the first `//`, so a later `//`, which base64 data can
    // contain, stays in the data. If the string has another form, `exec` returns null and the
    // destructuring throws, which `sendEmail` catches.
    const [, name, path] = /^base64:(.*?)\/\/(.*)$/.exec(await this.supportPackage.getSupportPackage('support'))!;
    // Imported here, so the plug-in is loaded only when a mail is about to be written.
    const { EmailComposer } = await import('capacitor-email-composer');
    // Android always answers that there is an account. On an iPhone, opening a missing mail program would crash the
    // app.
    if (!(await EmailComposer.hasAccount()).hasAccount) {
      throw new Error('No account is set up.');
    }
    // The body is HTML, so the subject is escaped before it is used there; the subject line itself
    // takes the plain text.
    await EmailComposer.open({
      to: [this.emailTo()],
      attachments: [{ type: 'base64', name, path }],
      subject: this.emailSubject(),
      body: escapeHtml(this.emailSubject()),
      isHtml: true,
    });
  }

  /**
   * Logs a failure instead of passing it on, so `applyChanges` goes on to leave the page.
   */
  private async saveConfigText(): Promise<void> {
    try {
      const result = await this.configService.saveConfigText(this.debugOverrideText());
      this.logger.info(`Saved debug config: ${JSON.stringify(result)}`);
    } catch (error) {
      this.logger.error(`Error saving debug config: ${logText(error)}`);
    }
  }

  private async readVersion(): Promise<void> {
    try {
      this.version.set(await this.appInformation.getVersionAndBuild());
    } catch (error) {
      this.logger.error(`Could not retrieve version code for mobile page: ${logText(error)}`);
    }
  }

  private async readChoice(): Promise<void> {
    // Waits for both values, so the selection and its text appear together. If either read fails,
    // neither is shown.
    const [{ id }, text] = await Promise.all([this.configService.getEnvironment(), this.configService.getConfigText()]);
    this.showChoice(id, text);
  }

  /**
   * Sets the originals and the editable values alike, so `unsavedChangesPresent` is false right
   * afterwards.
   */
  private showChoice(environmentId: string, text: string): void {
    this.originalDebugOverride.set(environmentId);
    this.debugOverride.set(environmentId);
    this.originalDebugOverrideText.set(text);
    this.debugOverrideText.set(text);
  }

  private leave(): void {
    void this.navController.navigateBack('/login');
  }
}
