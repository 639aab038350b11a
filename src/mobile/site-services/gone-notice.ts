import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NotificationSeverity, SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { PageStack } from '@mobile/shell/page-stack';

/** Tells the user that something doesn't exist any more, for example because somebody else has deleted it. */
@Injectable({ providedIn: 'root' })
export class GoneNotice {
  private readonly notificationDisplay = inject(SilentNotificationDisplay);
  private readonly pageStack = inject(PageStack);
  private readonly router = inject(Router);

  /**
   * For the guard of a page about something that doesn't exist any more. The user stays on the page with the tapped
   * link. If the site has no page open, or if the way back to the refused page fails, `list` opens instead.
   */
  async showAtLink(list: string, messageKey: string): Promise<void> {
    const site = list.split('/', 3).join('/');
    if (this.pageStack.isGoingBack || !this.router.url.startsWith(`${site}/`)) {
      await this.showOn(list, messageKey);
    } else {
      this.show(messageKey);
    }
  }

  /** Opens the page with the list in which it was, and shows the message there. */
  async showOn(path: string, messageKey: string): Promise<void> {
    await this.pageStack.navigateBack(path);
    this.show(messageKey);
  }

  private show(messageKey: string): void {
    this.notificationDisplay.showNotification({
      severity: NotificationSeverity.WARNING,
      messageKey,
      delayedHide: true,
    });
  }
}
