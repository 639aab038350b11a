import { DOCUMENT, inject, Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, NavigationStart, Router } from '@angular/router';
import { SYSTEM_ERROR } from '@common/session/abstract-connectivity-service';
import { RunningCommands } from '@common/session/running-commands';
import {
  concat,
  defer,
  delay,
  EMPTY,
  filter,
  finalize,
  mergeAll,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { NotificationDisplayService } from './notification-display-service';

/** All buttons but toggles, since the user must be able to switch a toggle back at any time. */
const COMMAND_BUTTONS = 'button:not([aria-pressed]), ion-button, ion-item[button]';

/** Buttons that add an entry to a list. They are never blocked, since the next tap adds another entry. */
const ENTRY_BUTTONS = '[data-adds-entry]';

/** How long the old page can still get taps after the next one has opened. */
const PAGE_CLOSING_MS = 1000;

/** How long a command runs before its button looks disabled. */
const BUSY_LOOK_DELAY_MS = 400;

/**
 * Prevents that a second tap starts a command again: while the command from the last tap on a button, row or menu entry
 * runs, further taps on it are ignored. If another page opens after the command, the button stays blocked until its
 * page has gone, or is open again.
 *
 * A new command also closes the message that an earlier one has failed, since the user tries again.
 */
@Injectable({ providedIn: 'root' })
export class BusyButtons {
  private readonly document = inject(DOCUMENT);
  private readonly notificationDisplayService = inject(NotificationDisplayService);
  private readonly router = inject(Router);
  private readonly runningCommands = inject(RunningCommands);
  private readonly busy = new WeakSet<Element>();

  private readonly pageChange = defer(() =>
    // Waits only for a navigation that has begun before the answer or begins in the same tick, since only that is an
    // effect of the command.
    this.router.currentNavigation()
      ? of(true)
      : this.router.events.pipe(
          takeUntil(timer(0)),
          filter((event) => event instanceof NavigationStart),
        ),
  ).pipe(
    take(1),
    switchMap(() => this.router.events),
    filter((event) => [NavigationEnd, NavigationCancel, NavigationError].some((end) => event instanceof end)),
    take(1),
    filter((event) => event instanceof NavigationEnd),
    delay(PAGE_CLOSING_MS),
  );

  watch(): void {
    this.document.addEventListener('click', (event) => this.onTap(event), { capture: true });
  }

  private onTap(event: Event): void {
    const button = (event.target as Element).closest(COMMAND_BUTTONS);
    if (!button) {
      return;
    }
    if (this.busy.has(button)) {
      event.preventDefault();
      event.stopImmediatePropagation();
      return;
    }
    const commands = this.runningCommands.started.pipe(
      tap(() => {
        if (!button.matches(ENTRY_BUTTONS)) {
          this.busy.add(button);
        }
        this.notificationDisplayService.hideNotification(SYSTEM_ERROR);
      }),
      // Only commands that start in the same tick belong to this tap.
      takeUntil(timer(0)),
      mergeAll(),
    );
    const page = this.router.url;
    const navigationBefore = this.router.currentNavigation()?.id;
    const pageClosing = defer(() => {
      // A navigation that was running before the tap is no effect of the command.
      const isUnrelated = !!navigationBefore && navigationBefore === this.router.currentNavigation()?.id;
      return this.busy.has(button) && !isUnrelated ? this.pageChange : EMPTY;
    }).pipe(
      takeUntil(this.router.events.pipe(filter((event) => event instanceof NavigationEnd && event.url === page))),
    );
    const waiting = timer(BUSY_LOOK_DELAY_MS).subscribe(() => this.showBusy(button));
    concat(commands.pipe(finalize(() => waiting.unsubscribe())), pageClosing)
      .pipe(
        finalize(() => {
          this.busy.delete(button);
          button.ariaBusy = null;
        }),
      )
      .subscribe();
  }

  /** Not while a dialog or menu is open: then the app waits for the user, not for the cloud. */
  private showBusy(button: Element): void {
    if (this.busy.has(button) && !this.document.querySelector('ion-popover')) {
      button.ariaBusy = 'true';
    }
  }
}
