import type { Clock } from '../../clock.ts';

const secondsOpen = 300;

/** The time in which the devices of a site look for new ones. */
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

  /** None while it is closed. */
  get secondsSinceOpened(): number | undefined {
    const seconds = this.clock.now - (this.openedAt ?? -Infinity);
    return seconds < secondsOpen ? seconds : undefined;
  }

  /** The app asks again and again until it sees the window open. */
  set(isOpen: boolean, isOutdoor: boolean): void {
    if (!isOpen) this.openedAt = undefined;
    else if (!this.isOpen || isOutdoor !== this.isOutdoor) this.openedAt = this.clock.now;
    this.isOutdoor = isOutdoor;
  }
}
