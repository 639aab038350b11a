import { Injectable } from '@angular/core';

export enum NotificationSeverity {
  NONE = 'none',
  INFORMATION = 'information',
  SUCCESS = 'success',
  WARNING = 'warning',
  ERROR = 'error',
}

export interface NotificationContent {
  severity?: NotificationSeverity;
  /** A translation key or a translated text. */
  messageKey: string;
  /** Whether there is a button to close the message. */
  showClose?: boolean;
  /** Whether the message disappears by itself. Otherwise, it stays until it is closed or replaced. */
  delayedHide?: boolean;
  /** The time in milliseconds until it disappears. The default is `MESSAGE_HIDE_DELAY`. */
  hideDelay?: number;
}

/**
 * Shows short messages, one at a time. A message that is on screen already isn't shown again. A message that can't be
 * closed describes a lasting state: if another message replaces it, it comes back afterwards, until it is hidden.
 */
export abstract class AbstractNotificationDisplay {
  /** How long a page waits after a failed write, so that the user can read the message before the page changes. */
  static readonly DATA_REFRESH_DELAY = 2_000;
  static readonly MESSAGE_HIDE_DELAY = 5_000;

  private current?: NotificationContent;
  private lasting?: NotificationContent;

  showNotification(content: NotificationContent): void {
    if (serializeContent(content) === serializeContent(this.current)) {
      return;
    }
    this.current = content;
    if (!content.showClose && !content.delayedHide) {
      this.lasting = content;
    }
    this.handleShowNotification(content);
  }

  /** Hides the message with this key, or any message if no key is given. */
  hideNotification(messageKey?: string): void {
    if (!messageKey || messageKey === this.lasting?.messageKey) {
      this.lasting = undefined;
    }
    if (!messageKey || !this.current || messageKey === this.current.messageKey) {
      this.handleHideNotification();
    }
  }

  /**
   * Called when a message has disappeared. If it described a lasting state, or replaced such a message, that one is
   * shown again.
   */
  protected notificationDismissed(content = this.current): void {
    if (content === this.current) {
      this.current = undefined;
      if (this.lasting) {
        this.showNotification(this.lasting);
      }
    }
  }

  protected abstract handleShowNotification(content: NotificationContent): void;
  protected abstract handleHideNotification(): void;
}

const serializeContent = (content?: NotificationContent): string => JSON.stringify(content ?? null);

/** Shows no messages. The app replaces it by its own display. */
@Injectable({ providedIn: 'root' })
export class SilentNotificationDisplay extends AbstractNotificationDisplay {
  protected handleShowNotification(): void {}
  protected handleHideNotification(): void {}
}
