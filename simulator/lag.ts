import { Reply } from './http.ts';

interface Past {
  /** When this state was replaced, in milliseconds. */
  end: number;
  answers: Map<string, Reply>;
}

/** Shows writes to later reads only after a delay, as a cloud of many computers does. */
export class Lag {
  /** In milliseconds. */
  duration = 0;
  private past: Past[] = [];
  /**
   * The calls read since the delay was ordered. Before each write, their answers are kept, to be shown during the
   * delay.
   */
  private readonly reads = new Map<string, () => Reply>();

  read(address: string, answer: () => Reply): Reply {
    if (this.duration === 0) return answer();
    this.reads.set(address, answer);
    const recent = this.past.filter(({ end }) => end > Date.now() - this.duration);
    return recent.find(({ answers }) => answers.has(address))?.answers.get(address) ?? answer();
  }

  write(carryOut: () => Reply): Reply {
    if (this.duration === 0) return carryOut();
    const answers = new Map([...this.reads].flatMap(([address, answer]) => this.keep(address, answer)));
    const reply = carryOut();
    this.past = [...this.past.filter(({ end }) => end > Date.now() - this.duration), { end: Date.now(), answers }];
    return reply;
  }

  /** Moves the time forward: writes that are older than the delay then become visible. */
  forward(seconds: number): void {
    this.past = this.past.map(({ end, answers }) => ({ end: end - seconds * 1000, answers }));
  }

  /** Copies the reply, since it may contain objects that change later. */
  private keep(address: string, answer: () => Reply): [string, Reply][] {
    try {
      const { status, body, headers } = answer();
      return [[address, new Reply(status, structuredClone(body), headers)]];
    } catch {
      this.reads.delete(address);
      return [];
    }
  }
}
