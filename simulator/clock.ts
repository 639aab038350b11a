interface Due {
  time: number;
  action: () => void;
}

/** The time of one world, in whole seconds since 1970. Tests can put it forward; what falls due happens in its order. */
export class Clock {
  private ahead = 0;
  private standsAt?: number;
  private agenda: Due[] = [];

  get now(): number {
    return this.standsAt ?? Math.floor(Date.now() / 1000) + this.ahead;
  }

  /** Does something once that many seconds have passed. There is no way to take it back: look whether it still applies. */
  after(seconds: number, action: () => void): void {
    this.agenda.push({ time: this.now + seconds, action });
  }

  /** Lets everything happen that is due by now. The frame calls it before each request. */
  catchUp(): void {
    const until = this.now;
    for (;;) {
      const next = this.agenda.reduce<Due | undefined>((a, b) => (a && a.time <= b.time ? a : b), undefined);
      if (!next || next.time > until) break;
      this.agenda.splice(this.agenda.indexOf(next), 1);
      this.standsAt = next.time;
      try {
        next.action();
      } finally {
        this.standsAt = undefined;
      }
    }
  }

  forward(seconds: number): void {
    this.ahead += seconds;
    this.catchUp();
  }
}
