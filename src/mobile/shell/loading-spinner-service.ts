import { DOCUMENT, inject, Injectable } from '@angular/core';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { LoadingController } from '@ionic/angular/loading-controller';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';
import { defer, finalize, type Observable } from 'rxjs';
import { OVERLAY_BACK_BUTTON_PRIORITY } from './platform/back-button-priority';

/** Shows a loading sign that hides the page. There is only one at a time. */
@Injectable({ providedIn: 'root' })
export class LoadingSpinnerService {
  isPresent = false;

  private readonly loadingController = inject(LoadingController);
  private readonly logger = inject(LoggerService);
  private readonly platform = inject(Platform);
  private readonly translateService = inject(TranslateService);
  private readonly body = inject(DOCUMENT).body;
  /** The loading sign that was opened last. */
  private spinner?: Promise<HTMLIonLoadingElement>;

  /**
   * Resolves when the sign is open. It closes after `duration` ms; with 0, only `dismiss` closes it. The page stays
   * visible if the sign closes after a moment, unless `appBackground` is set.
   */
  present(messageKey = '', duration = 30_000, appBackground = false): Promise<HTMLIonLoadingElement> {
    void this.dismiss();
    this.spinner = this.show(messageKey, duration, appBackground);
    return this.spinner;
  }

  /**
   * Shows a sign while `work` runs. Closes only this sign: if another page is on screen by then, it may show a sign of
   * its own.
   */
  cover<Answer>(
    work: Observable<Answer>,
    ...options: Parameters<LoadingSpinnerService['present']>
  ): Observable<Answer> {
    return defer(() => {
      const sign = this.present(...options);
      return work.pipe(finalize(() => void sign.then((overlay) => overlay.dismiss())));
    });
  }

  /** Resolves when the sign has closed, or at once if there is none. */
  async whenGone(): Promise<void> {
    await (await this.spinner)?.onDidDismiss();
  }

  /** Closes the sign, even if it hasn't opened yet. */
  async dismiss(): Promise<boolean> {
    try {
      return (await (await this.spinner)?.dismiss()) ?? true;
    } catch (error) {
      this.logger.error(`Failed to close the loading sign: ${logText(error)}`);
      return false;
    }
  }

  private async show(messageKey: string, duration: number, appBackground: boolean): Promise<HTMLIonLoadingElement> {
    this.isPresent = true;
    this.body.classList.add('content-hidden');
    const overlay = await this.loadingController.create({
      message: messageKey && this.translateService.instant(messageKey),
      duration,
      spinner: null,
      showBackdrop: false,
      animated: false,
      cssClass: appBackground ? ['loading-spinner', 'app-background'] : 'loading-spinner',
    });
    // Without a time limit, the back key is disabled, since the user must not leave the page before the work is done.
    // With one, it also closes the sign, which would hide the previous page.
    const backKey = this.platform.backButton.subscribeWithPriority(OVERLAY_BACK_BUTTON_PRIORITY, (leaveToOthers) => {
      if (duration) {
        void overlay.dismiss();
        leaveToOthers();
      }
    });
    void overlay.onDidDismiss().then(() => {
      backKey.unsubscribe();
      return this.forget(overlay);
    });
    await overlay.present();
    return overlay;
  }

  private async forget(overlay: HTMLIonLoadingElement): Promise<void> {
    if ((await this.spinner) === overlay) {
      this.spinner = undefined;
      this.isPresent = false;
      this.body.classList.remove('content-hidden');
    }
  }
}
