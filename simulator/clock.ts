interface Due {
  time: number;
  action: () => void;
}

/**
 * The time of one world, in whole seconds since 1970. It stands still while a request is answered, and moves on between
 * requests, when everything that has fallen due happens in its order. Tests can put it forward.
 */
export class Clock {
  private time = Math.floor(Date.now() / 1000);
  private ahead = 0;
  private agenda: Due[] = [];

  get now(): number {
    return this.time;
  }

  /** Does something once that many seconds have passed. There is no way to take it back: look whether it still applies. */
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
