import { inject, Injectable } from '@angular/core';
import { NotificationSeverity, SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { NavController } from '@ionic/angular/nav-controller';

/** For who looks for something that is no longer there, or had it open when somebody else removed it. */
@Injectable({ providedIn: 'root' })
export class GoneNotice {
  private readonly navController = inject(NavController);
  private readonly notificationDisplay = inject(SilentNotificationDisplay);

  /** Leads to the page where it stood among others, and says there why. */
  async showOn(path: string, messageKey: string): Promise<void> {
    await this.navController.navigateBack(path);
    this.notificationDisplay.showNotification({
      severity: NotificationSeverity.WARNING,
      messageKey,
      delayedHide: true,
    });
  }
}
