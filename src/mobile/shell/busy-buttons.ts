import { DOCUMENT, inject, Injectable } from '@angular/core';
import { RunningCommands } from '@common/session/running-commands';
import { finalize, mergeAll, takeUntil, tap, timer } from 'rxjs';

/** What is either on or off can be switched back at any time. */
const COMMAND_BUTTONS = 'button:not([aria-pressed]), ion-button, ion-item[button]';

/** Every button, row and menu entry of the app ignores taps while the command runs that its last tap has started. */
@Injectable({ providedIn: 'root' })
export class BusyButtons {
  private readonly document = inject(DOCUMENT);
  private readonly runningCommands = inject(RunningCommands);
  private readonly busy = new WeakSet<Element>();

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
    this.runningCommands.started
      .pipe(
        tap(() => this.busy.add(button)),
        // Until then, whatever starts is the work of this tap.
        takeUntil(timer(0)),
        mergeAll(),
        finalize(() => this.busy.delete(button)),
      )
      .subscribe();
  }
}
