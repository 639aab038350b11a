import { Reply } from './http.ts';

interface Past {
  /** When it ended, in milliseconds. */
  end: number;
  answers: Map<string, Reply>;
}

/** Has reads show writes only some time later, as a cloud of many computers does. */
export class Lag {
  /** In milliseconds. */
  duration = 0;
  private past: Past[] = [];
  /** How to answer what was asked since the lag was ordered. */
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

  /** What was written that long ago, or longer, shows from now on. */
  forward(seconds: number): void {
    this.past = this.past.map(({ end, answers }) => ({ end: end - seconds * 1000, answers }));
  }

  /** A copy, since a reply may hold what the site goes on changing. */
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
