import { byKey, isRecord, mergeChanges, type RecordBody } from '@common/vocabulary/merge-changes';

/** In milliseconds: how long replies may still show a record as it was before a write. */
const LAG = 10_000;

interface RecentWrite {
  siteId: string | undefined;
  /** None for what is the only record of its resource. */
  id: string | undefined;
  /** As it was answered last; where that isn't known, the first reply after the write stands for it. */
  before?: RecordBody;
  body: RecordBody;
  /** Its members that make sense only together. */
  together: readonly string[][];
}

interface TimedWrite extends RecentWrite {
  readonly time: number;
  written?: RecordBody;
}

/**
 * The cloud takes some moments to show what was written. Until then it counts as written all the same, so that nothing
 * goes back in time on a page or in the next write; what somebody else has changed since shows at once.
 */
export class RecentWrites {
  private writes: readonly TimedWrite[] = [];

  add(write: RecentWrite): void {
    this.writes = [...this.writes, { ...write, time: Date.now() }];
  }

  clear(): void {
    this.writes = [];
  }

  /** The reply of a resource, or of a part of it, with all that was written. */
  showIn<Reply>(reply: Reply, siteId: string | undefined, isPart: boolean): Reply {
    this.writes = this.writes.filter(({ time }) => Date.now() - time < LAG);
    return this.writes
      .filter((write) => write.siteId === siteId && (write.id !== undefined || !isPart))
      .reduce((shown, write) => this.show(shown, write) as Reply, reply);
  }

  /** The record may stand anywhere. */
  private show(value: unknown, write: TimedWrite): unknown {
    if (Array.isArray(value)) {
      return value.map((member) => this.show(member, write));
    }
    if (typeof value !== 'object' || value === null) {
      return value;
    }
    const record = value as RecordBody;
    if (write.id !== undefined && record['id'] !== write.id) {
      return Object.fromEntries(Object.entries(record).map(([name, member]) => [name, this.show(member, write)]));
    }
    write.before ??= record;
    write.written ??= withBody(write.before, write.body) as RecordBody;
    return mergeChanges(write.before, record, write.written, write.together);
  }
}

/** A reply holds more than what is written, in the rows of lists, too. */
function withBody(answer: unknown, body: unknown): unknown {
  const [stored, written] = [byKey(answer), byKey(body)];
  if (stored && written) {
    return [...written].map(([key, row]) => withBody(stored.get(key), row));
  }
  if (!isRecord(answer) || !isRecord(body)) {
    return body === undefined ? answer : body;
  }
  const members = Object.entries(body).map(([name, member]) => [name, withBody(answer[name], member)]);
  return { ...answer, ...Object.fromEntries(members) };
}

/** Finds a record wherever it stands in a reply. */
export function recordIn(value: unknown, id: string): RecordBody | undefined {
  if (typeof value !== 'object' || value === null) {
    return undefined;
  }
  if ('id' in value && value.id === id) {
    return value as RecordBody;
  }
  for (const member of Object.values(value)) {
    const found = recordIn(member, id);
    if (found) {
      return found;
    }
  }
  return undefined;
}
