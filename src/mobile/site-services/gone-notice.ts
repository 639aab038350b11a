import { inject, Injectable } from '@angular/core';
import { NotificationSeverity, SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { NavController } from '@ionic/angular/nav-controller';

/** Tells the user that something doesn't exist any more, for example because somebody else has deleted it. */
@Injectable({ providedIn: 'root' })
export class GoneNotice {
  private readonly navController = inject(NavController);
  private readonly notificationDisplay = inject(SilentNotificationDisplay);

  /** Opens the page with the list in which it was, and shows the message there. */
  async showOn(path: string, messageKey: string): Promise<void> {
    await this.navController.navigateBack(path);
    this.show(messageKey);
  }

  /** Shows the message on the current page. */
  show(messageKey: string): void {
    this.notificationDisplay.showNotification({
      severity: NotificationSeverity.WARNING,
      messageKey,
      delayedHide: true,
    });
  }
}
