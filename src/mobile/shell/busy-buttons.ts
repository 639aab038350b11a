import { DOCUMENT, inject, Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, NavigationStart, Router } from '@angular/router';
import { RunningCommands } from '@common/session/running-commands';
import { concat, defer, delay, EMPTY, filter, finalize, mergeAll, switchMap, take, takeUntil, tap, timer } from 'rxjs';

/** What is either on or off can be switched back at any time. */
const COMMAND_BUTTONS = 'button:not([aria-pressed]), ion-button, ion-item[button]';

/** In milliseconds: how long a page may still take taps after the app has gone on to another one. */
const FAREWELL = 1000;

/**
 * Every button, row and menu entry of the app ignores taps while the command runs that its last tap has started. Where
 * the answer leads to another page, that lasts until the page has gone, or is there again.
 */
@Injectable({ providedIn: 'root' })
export class BusyButtons {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly runningCommands = inject(RunningCommands);
  private readonly busy = new WeakSet<Element>();

  private readonly pageChange = this.router.events.pipe(
    // Only what the answer itself leads to.
    takeUntil(timer(0)),
    filter((event) => event instanceof NavigationStart),
    take(1),
    switchMap(() => this.router.events),
    filter((event) => [NavigationEnd, NavigationCancel, NavigationError].some((end) => event instanceof end)),
    take(1),
    filter((event) => event instanceof NavigationEnd),
    delay(FAREWELL),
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
      tap(() => this.busy.add(button)),
      // Until then, whatever starts is the work of this tap.
      takeUntil(timer(0)),
      mergeAll(),
    );
    const page = this.router.url;
    const farewell = defer(() => (this.busy.has(button) ? this.pageChange : EMPTY)).pipe(
      takeUntil(this.router.events.pipe(filter((event) => event instanceof NavigationEnd && event.url === page))),
    );
    concat(commands, farewell)
      .pipe(finalize(() => this.busy.delete(button)))
      .subscribe();
  }
}
