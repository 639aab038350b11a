import { DOCUMENT, inject, Injectable } from '@angular/core';
import { LoadingController } from '@ionic/angular/loading-controller';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';
import { OVERLAY_BACK_BUTTON_PRIORITY } from './platform/back-button-priority';

/** The overlay that hides the page while something is being fetched or done. One shows at a time. */
@Injectable({ providedIn: 'root' })
export class LoadingSpinnerService {
  isPresent = false;

  private readonly loadingController = inject(LoadingController);
  private readonly platform = inject(Platform);
  private readonly translateService = inject(TranslateService);
  private readonly body = inject(DOCUMENT).body;
  /** The overlay last asked for, once it is on screen. */
  private spinner?: Promise<HTMLIonLoadingElement>;

  /**
   * Resolves once the overlay is there. It goes by itself after `duration` ms; with 0 it stays until it is dismissed. What
   * takes but a moment never hides the page, unless the overlay brings the background of the app with it.
   */
  present(messageKey = '', duration = 30_000, appBackground = false): Promise<HTMLIonLoadingElement> {
    void this.dismiss();
    this.spinner = this.show(messageKey, duration, appBackground);
    return this.spinner;
  }

  /** Resolves at once when there is no overlay, nor one on its way. */
  async whenGone(): Promise<void> {
    await (await this.spinner)?.onDidDismiss();
  }

  /** Closes the overlay, also one that is still on its way to the screen. */
  async dismiss(): Promise<boolean> {
    try {
      return (await (await this.spinner)?.dismiss()) ?? true;
    } catch (error) {
      console.error('ERROR:', error);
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
    // Nobody leaves the page, unseen, whose work isn't done.
    const backKey = duration
      ? undefined
      : this.platform.backButton.subscribeWithPriority(OVERLAY_BACK_BUTTON_PRIORITY, () => {});
    void overlay.onDidDismiss().then(() => {
      backKey?.unsubscribe();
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
