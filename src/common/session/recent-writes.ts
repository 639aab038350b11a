import { isDeepEqual } from '@common/vocabulary/deep-equal';
import { byKey, isRecord, mergeChanges, type RecordBody } from '@common/vocabulary/merge-changes';

/** How long replies of the cloud may still show a record as it was before a write. */
const CLOUD_LAG_MS = 10_000;

interface RecentWrite {
  siteId: string | undefined;
  /** Undefined where the resource is a single record. */
  id: string | undefined;
  /** The record before the write. If unknown, the first reply after the write is taken for it. */
  before?: RecordBody;
  body: RecordBody;
  /** The reply to the write. If it is the whole record, it counts in place of the body, whose members may have other names. */
  answer?: unknown;
  /** Its members that make sense only together. */
  together: readonly string[][];
}

interface TimedWrite extends RecentWrite {
  readonly time: number;
  written?: RecordBody;
  /** A reply has shown it. From then on, what differs from it was changed by somebody else. */
  isShown?: boolean;
}

/**
 * The cloud may answer old records for some seconds after a write. Until then the write is merged into each reply, so that
 * neither a page nor the next write falls back to the old values. What others change meanwhile shows at once.
 */
export class RecentWrites {
  private writes: readonly TimedWrite[] = [];

  add(write: RecentWrite): void {
    this.writes = [...this.writes, { ...write, time: Date.now() }];
  }

  clear(): void {
    this.writes = [];
  }

  /**
   * Merges the recent writes into a reply. `isPart`: it was read from a sub-path of the resource. `isNew`: it has just
   * come, so a write that it shows needs no merging any more.
   */
  showIn<Reply>(reply: Reply, siteId: string | undefined, isPart: boolean, isNew = true): Reply {
    this.writes = this.writes.filter(({ time, isShown }) => Date.now() - time < CLOUD_LAG_MS && !isShown);
    return this.writes
      .filter((write) => write.siteId === siteId && (write.id !== undefined || !isPart))
      .reduce((shown, write) => {
        const merged = this.show(shown, write) as Reply;
        write.isShown = isNew && isUnchanged(recordOf(shown, write), recordOf(merged, write));
        return merged;
      }, reply);
  }

  /** Looks for the record at any depth of the reply. */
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
    const { id, answer } = write;
    const isWhole = id !== undefined && isRecord(answer) && answer['id'] === id;
    write.written ??= (isWhole ? answer : withBody(write.before, write.body)) as RecordBody;
    return mergeChanges(write.before, record, write.written, write.together);
  }
}

const recordOf = (reply: unknown, { id }: RecentWrite): unknown => (id === undefined ? reply : recordIn(reply, id));

/** Whether merging has changed nothing that was answered. */
const isUnchanged = (answered: unknown, merged: unknown): boolean =>
  answered !== undefined && isDeepEqual(withBody(merged, answered), merged);

/** Lays the written members over the answered record, which has more of them; in the rows of lists, too. */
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
