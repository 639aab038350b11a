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
  /** A translation key or a text already translated. */
  messageKey: string;
  /** A button closes the message. */
  showClose?: boolean;
  /** The message goes by itself; otherwise it stays until it is closed or replaced. */
  delayedHide?: boolean;
  /** After how many milliseconds it does, if not after `MESSAGE_HIDE_DELAY`. */
  hideDelay?: number;
}

/**
 * Short messages about what happened, one at a time. The same message is not shown again while it is on screen. One that
 * can't be closed tells how things are: it comes back after those that took its place, until it is hidden.
 */
export abstract class AbstractNotificationDisplay {
  /** How long a page waits after a failed write, so that the message is seen before the page changes. */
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

  /** With a key it hides that message only. */
  hideNotification(messageKey?: string): void {
    if (!messageKey || messageKey === this.lasting?.messageKey) {
      this.lasting = undefined;
    }
    if (!messageKey || !this.current || messageKey === this.current.messageKey) {
      this.handleHideNotification();
    }
  }

  /** Forgets a message that leaves the screen, unless another one has taken its place. */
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

/** What the core library shows its messages through; the app puts its own display in its place. */
@Injectable({ providedIn: 'root' })
export class SilentNotificationDisplay extends AbstractNotificationDisplay {
  protected handleShowNotification(): void {}
  protected handleHideNotification(): void {}
}
