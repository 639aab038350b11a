import type { Clock } from '../../clock.ts';

const secondsOpen = 300;

/** The search for new devices by the devices of a site. It ends by itself after a while. */
export class ExtendWindow {
  isOutdoor = false;
  private openedAt?: number;
  private readonly clock: Clock;

  constructor(clock: Clock) {
    this.clock = clock;
  }

  get isOpen(): boolean {
    return this.secondsSinceOpened !== undefined;
  }

  /** Undefined if no search is running. */
  get secondsSinceOpened(): number | undefined {
    const seconds = this.clock.now - (this.openedAt ?? -Infinity);
    return seconds < secondsOpen ? seconds : undefined;
  }

  /**
   * Starts or ends the search. The app repeats the call until it sees the search running, so a repeated call doesn't
   * start it again.
   */
  set(isOpen: boolean, isOutdoor: boolean): void {
    if (!isOpen) this.openedAt = undefined;
    else if (!this.isOpen || isOutdoor !== this.isOutdoor) this.openedAt = this.clock.now;
    this.isOutdoor = isOutdoor;
  }
}
