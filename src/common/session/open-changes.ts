import { defer, type Observable, Subject, tap } from 'rxjs';
import { isDeepEqual } from '@common/vocabulary/deep-equal';
import { isNil } from '@common/vocabulary/is-truthy';
import { byKey, isRecord, mergeChanges, type RecordBody } from '@common/vocabulary/merge-changes';

/** How long the cloud may still answer with the old record after a write. */
export const CLOUD_LAG_MS = 10_000;

/** Where a reply was read: the site, and whether from a sub-path of the resource. */
export interface Place {
  siteId: string | undefined;
  isPart: boolean;
}

/**
 * A change of one record. `before` and `after` are what the user has changed, with the names and values that are written.
 * `stored` and `answer` are the record in the cloud before and after the write, as replies show it.
 */
export interface Change {
  siteId: string | undefined;
  /** Undefined if the resource is a single record. */
  id: string | undefined;
  /** If it is undefined, all members of `after` count as changed. */
  before?: RecordBody;
  after: RecordBody;
  /** Groups of members that depend on each other. */
  together?: readonly string[][];
  /** If it is unknown, the first reply after the write is used. */
  stored?: RecordBody;
  /** Used only if it is the whole record. Missing if the record is written through another resource. */
  answer?: unknown;
}

interface OpenChange extends Change {
  /** When the write succeeded. */
  time?: number;
  /** Whether the record is added to lists that don't have it yet. */
  isNew?: boolean;
  /** Whether the record is removed from lists that still have it. */
  isDeleted?: boolean;
}

/**
 * The changes of the user to the records of one resource. A change is open from the user's tap until the cloud shows
 * it, which can be seconds after the write. While it is open, it is merged into all replies, so that neither pages nor
 * the next write use the old values.
 */
export class OpenChanges {
  /** Emits when a change is opened, written or dropped. The latest replies must then be merged again. */
  readonly updated = new Subject<void>();
  /** The records that this user has deleted or is deleting. No message is needed when they are gone. */
  readonly deletedIds = new Set<string | undefined>();
  private changes: readonly OpenChange[] = [];

  /** Opens a change when `write` is subscribed. If the write ends without an answer, the change is dropped. */
  showDuring<Answer>(change: Change, write: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      const open: OpenChange = change;
      const end = () => {
        if (!open.time) {
          this.changes = this.changes.filter((other) => other !== open);
          this.updated.next();
        }
      };
      this.changes = [...this.changes, open];
      this.updated.next();
      return write.pipe(
        tap({
          next: () => {
            open.time = Date.now();
            this.updateWaiting(open);
            this.updated.next();
          },
          // Drops the change before the subscriber is informed, who then sees the current record.
          error: end,
          complete: end,
          unsubscribe: end,
        }),
      );
    });
  }

  /** For commands whose effect on a record is known. */
  showWritten(change: Change): void {
    this.add(change);
  }

  /** For commands whose answer is the changed or new record. */
  showAnswer(siteId: string | undefined, answer: unknown, isNew = false): void {
    if (isRecord(answer) && typeof answer['id'] === 'string') {
      this.add({ siteId, id: answer['id'], after: {}, answer, isNew });
    }
  }

  showDeleted(siteId: string | undefined, id: string): void {
    this.add({ siteId, id, after: {}, isDeleted: true });
  }

  clear(): void {
    this.changes = [];
    this.deletedIds.clear();
  }

  /** Merges the open changes into a reply. With `areWritten`, only those that the cloud has accepted. */
  showIn<Reply>(reply: Reply, place: Place, areWritten = false): Reply {
    return this.changesFor(place)
      .filter(({ time }) => time || !areWritten)
      .reduce((shown, change) => show(shown, change) as Reply, reply);
  }

  /**
   * Closes the changes that a new reply shows, and those that make no difference to it any more, since later ones have
   * replaced them. If a later reply has other values, somebody else has changed them.
   */
  closeShownIn(reply: unknown, place: Place): void {
    const closed = new Set<OpenChange>();
    // With the earlier changes in it. Otherwise, an old reply would seem to show a change that takes them back.
    let shown = reply;
    for (const change of this.changesFor(place).filter(({ time }) => time)) {
      const { id, before, after, stored, isDeleted } = change;
      const record = (id === undefined ? shown : recordIn(shown, id)) as RecordBody | undefined;
      shown = show(shown, change);
      const isShown = () =>
        (hasMembers(after) && isShownIn(record, before, after) && isReadAsWritten(change, { ...stored, ...record })) ||
        (isAnswered(change) && isShownIn(record, change.stored, change.answer));
      const isReplaced = () => isDeepEqual(merge(record!, change), record);
      if (isDeleted ? !record && !place.isPart : record && (isShown() || isReplaced())) {
        closed.add(change);
      }
    }
    this.changes = this.changes.filter((change) => !closed.has(change));
  }

  /**
   * Older changes of the record may still wait for the cloud. They get the new values, since they would undo this change
   * when they are written after it.
   */
  private updateWaiting(written: OpenChange): void {
    const { siteId, id, before = {}, after, together } = written;
    for (const older of this.changes.slice(0, this.changes.indexOf(written))) {
      if (!older.time && older.siteId === siteId && older.id === id) {
        const latest = mergeChanges(before, after, older.after, together);
        older.after = Object.fromEntries(Object.keys(older.after).map((name) => [name, latest[name]]));
      }
    }
  }

  private add(change: OpenChange): void {
    this.changes = [...this.changes, { ...change, time: Date.now() }];
    this.updated.next();
  }

  private changesFor({ siteId, isPart }: Place): readonly OpenChange[] {
    this.changes = this.changes.filter(({ time }) => !time || Date.now() - time < CLOUD_LAG_MS);
    return this.changes.filter((change) => change.siteId === siteId && (change.id !== undefined || !isPart));
  }
}

function show(reply: unknown, change: OpenChange): unknown {
  const { id, answer, isNew, isDeleted } = change;
  const shown = replaceIn(reply, id, (record) => (isDeleted ? undefined : merge(record, change)));
  const rows = isNew && isRecord(shown) ? shown['elements'] : undefined;
  return Array.isArray(rows) && !recordIn(rows, id!)
    ? { ...(shown as RecordBody), elements: [...rows, answer] }
    : shown;
}

function merge(record: RecordBody, change: OpenChange): RecordBody {
  const { before, after, together, time } = change;
  const changed = (old: RecordBody) => mergeChanges(laidOver(old, before), laidOver(old, after), old, together);
  if (!time) {
    return changed(record);
  }
  // What others have changed since the write is newer. Nested records that have a group of their own are merged all the
  // same, since late replies can have new counters in them beside the old settings.
  const stored = (change.stored ??= record);
  const groups = together?.filter((names) => names.length > 1);
  return mergeChanges(stored, record, isAnswered(change) ? change.answer : changed(stored), groups);
}

/** Whether the write was answered with the whole record. */
const isAnswered = (change: OpenChange): change is OpenChange & { answer: RecordBody } =>
  change.id !== undefined && isRecord(change.answer) && change.answer['id'] === change.id;

/**
 * Whether the reply has members of the same names as were written. If it has other members instead, only the answer to
 * the write tells which values they get.
 */
const isReadAsWritten = ({ before, after }: Change, reply: RecordBody): boolean =>
  Object.keys(after).every((name) => name in reply || isDeepEqual(before?.[name], after[name]));

const hasMembers = (record: RecordBody): boolean => Object.keys(record).length > 0;

/** The record with the written members in place of its own, also in the rows of lists. The others stay as they are. */
const laidOver = (answer: RecordBody, written: RecordBody | undefined): RecordBody =>
  layOver(answer, written) as RecordBody;

function layOver(answer: unknown, written: unknown): unknown {
  const [rows, writtenRows] = [byKey(answer), byKey(written)];
  if (rows && writtenRows) {
    return [...writtenRows].map(([key, row]) => layOver(rows.get(key), row));
  }
  if (!isRecord(answer) || !isRecord(written)) {
    return written === undefined ? answer : written;
  }
  const members = Object.entries(written).map(([name, member]) => [name, layOver(answer[name], member)]);
  return { ...answer, ...Object.fromEntries(members) };
}

/**
 * Whether the members that were changed have their new values in a record that was read. The other members are ignored,
 * since times and counters change by themselves.
 */
function isShownIn(record: unknown, before: unknown, after: unknown): boolean {
  if (isDeepEqual(before, after)) {
    return true;
  }
  const [rows, rowsBefore, rowsAfter] = [byKey(record), byKey(before), byKey(after)];
  if (rows && rowsAfter) {
    return [...new Set([...rowsAfter.keys(), ...(rowsBefore?.keys() ?? [])])].every((key) =>
      rowsAfter.has(key)
        ? rows.has(key) && isShownIn(rows.get(key), rowsBefore?.get(key), rowsAfter.get(key))
        : !rows.has(key),
    );
  }
  if (isRecord(record) && isRecord(after)) {
    const old = isRecord(before) ? before : {};
    return Object.keys({ ...old, ...after }).every(
      (name) => name === 'kind' || isShownIn(record[name], old[name], after[name]),
    );
  }
  // The cloud may leave out what is off or empty.
  return isDeepEqual(record, after) || (isNil(record) && (!after || (Array.isArray(after) && after.length === 0)));
}

/**
 * Replaces the record with this id anywhere in a reply, or removes it from its list. Without an id, replaces the reply
 * itself. A reply without the record is returned unchanged.
 */
function replaceIn(
  value: unknown,
  id: string | undefined,
  replace: (record: RecordBody) => RecordBody | undefined,
): unknown {
  if (typeof value !== 'object' || value === null) {
    return value;
  }
  if (Array.isArray(value)) {
    const rows = value.map((row) => replaceIn(row, id, replace));
    return rows.some((row, index) => row !== value[index]) ? rows.filter((row) => row !== undefined) : value;
  }
  const record = value as RecordBody;
  if (id === undefined || record['id'] === id) {
    return replace(record);
  }
  const members = Object.entries(record).map(([name, member]) => [name, replaceIn(member, id, replace)]);
  return members.some(([name, member]) => member !== record[name as string]) ? Object.fromEntries(members) : value;
}

/** Finds the record with this id anywhere in a reply. */
export function recordIn(value: unknown, id: string): RecordBody | undefined {
  let found: RecordBody | undefined;
  replaceIn(value, id, (record) => (found ??= record));
  return found;
}
