interface Due {
  time: number;
  action: () => void;
}

/**
 * The time of one world, in whole seconds since 1970. It stands still while a request is answered. Before the next
 * request, all planned actions that are due by then run in their order. Tests can move the time forward.
 */
export class Clock {
  private time = Math.floor(Date.now() / 1000);
  private ahead = 0;
  private agenda: Due[] = [];

  get now(): number {
    return this.time;
  }

  /**
   * Runs the action after that many seconds. It can't be cancelled, so the action must check whether it still applies.
   */
  after(seconds: number, action: () => void): void {
    this.agenda.push({ time: this.time + seconds, action });
  }

  catchUp(): void {
    const until = Math.floor(Date.now() / 1000) + this.ahead;
    for (;;) {
      const next = this.agenda.reduce<Due | undefined>((a, b) => (a && a.time <= b.time ? a : b), undefined);
      if (!next || next.time > until) break;
      this.agenda.splice(this.agenda.indexOf(next), 1);
      this.time = next.time;
      next.action();
    }
    this.time = until;
  }

  forward(seconds: number): void {
    this.ahead += seconds;
    this.catchUp();
  }
}
