/*
 * Turns message requests into Ionic toasts and keeps at most one of them open. Each request starts
 * a promise for its toast and hands it the promise of the one before, so quick requests form a
 * chain: the third waits for the second, which waits for the first. Closing a toast also tells the
 * base class and gives back the room that the page left for it.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { AbstractNotificationDisplay, type NotificationContent } from '@common/session/abstract-notification-display';
import { LoggerService } from '@common/vocabulary/logger-service';
import { TranslateService } from '@ngx-translate/core';

/** Shows the app's messages as a toast at the bottom of the screen. */
@Injectable({ providedIn: 'root' })
export class NotificationDisplayService extends AbstractNotificationDisplay {
  private readonly injector = inject(Injector);
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(LoggerService);
  /** The message that was opened last. */
  private toastElement?: Promise<HTMLIonToastElement>;

  protected handleShowNotification(content: NotificationContent): void {
    this.logger.debug(
      `Notification will be shown for "${content.messageKey}". Dismissing all previously shown notifications.`,
    );
    // The old promise is read before the field is overwritten, so the new toast knows which one to
    // close.
    this.toastElement = this.present(content, this.toastElement);
  }

  protected handleHideNotification(): void {
    const toast = this.toastElement;
    if (toast) {
      // Cleared at once, without waiting for the toast to close, so that a second call to hide
      // does nothing.
      this.toastElement = undefined;
      void this.dismiss(toast).then(() => this.logger.debug('Notification dismissed. Clearing reference.'));
      this.notificationDismissed();
    }
  }

  private async present(
    content: NotificationContent,
    previous?: Promise<HTMLIonToastElement>,
  ): Promise<HTMLIonToastElement> {
    const [{ ToastController }, { MessagePlace }] = await Promise.all([
      import('@ionic/angular/toast-controller'),
      import('./message-place'),
    ]);
    // The class comes from a dynamic import, so it can't be injected when the service is built.
    const messagePlace = this.injector.get(MessagePlace);
    await this.dismiss(previous);
    // A duration of 0 keeps the toast open until something closes it.
    const toast = await this.injector.get(ToastController).create({
      message: this.translateService.instant(content.messageKey),
      duration: content.delayedHide ? (content.hideDelay ?? AbstractNotificationDisplay.MESSAGE_HIDE_DELAY) : 0,
      position: 'bottom',
      cssClass: 'notification-message-panel',
      buttons: content.showClose
        ? [{ text: this.translateService.instant('global-common.ok'), side: 'end', role: 'cancel' }]
        : [],
    });
    // Registered before the toast is presented, so that an early dismissal isn't missed.
    void toast.onWillDismiss().then(() => {
      this.logger.debug('Notification will be dismissed. Clearing current message content.');
      this.notificationDismissed(content);
      messagePlace.leaveNoRoom();
    });
    await toast.present();
    messagePlace.leaveRoomFor(toast);
    return toast;
  }

  /** Closes a message, even if it hasn't opened yet. If that fails, the next message must still show. */
  private async dismiss(toast?: Promise<HTMLIonToastElement>): Promise<void> {
    await toast?.then((element) => element.dismiss()).catch(() => false);
  }
}
