import { isDeepEqual } from './deep-equal';
import { isNil } from './is-truthy';

/** A record as the cloud sends it and receives it. */
export type RecordBody = Record<string, unknown>;

/** Members that can identify the records of a list. The first of these that all records have is the key. */
const KEYS = ['id', 'portNumber', 'trunkNumber', 'deviceId', 'networkId', 'macAddress'];

/**
 * Three-way merge: `latest` with every member that differs between `before` and `changed`. Nested records are merged in
 * the same way, and so are lists whose records have a key. `together` has groups of members that depend on each other:
 * if one of them differs, the whole group is taken from `changed`. A nested record in a group is never merged.
 */
export function mergeChanges(
  before: RecordBody,
  changed: RecordBody,
  latest: RecordBody,
  together: readonly string[][] = [],
): RecordBody {
  const isChanged = (name: string) => !isDeepEqual(before[name], changed[name]);
  return Object.fromEntries(
    Object.keys({ ...latest, ...changed }).map((name) => [
      name,
      together.some((names) => names.includes(name) && names.some(isChanged))
        ? changed[name]
        : mergeMember(before[name], changed[name], latest[name], together),
    ]),
  );
}

function mergeMember(before: unknown, changed: unknown, latest: unknown, together: readonly string[][]): unknown {
  if (isDeepEqual(before, changed)) {
    return latest;
  }
  if (isDeepEqual(before, latest)) {
    return changed;
  }
  const lists = [before, changed, latest].map(byKey);
  if (lists.every((list) => list !== undefined)) {
    return mergeLists(lists, together);
  }
  return isRecord(before) && isRecord(changed) && isRecord(latest)
    ? mergeChanges(before, changed, latest, together)
    : changed;
}

function mergeLists(
  [before, changed, latest]: Map<unknown, RecordBody>[],
  together: readonly string[][],
): RecordBody[] {
  return [...new Map([...latest, ...changed]).keys()].flatMap<RecordBody>((key) => {
    const [old, own, current] = [before, changed, latest].map((list) => list.get(key));
    if (own && current) {
      return mergeChanges(old ?? {}, own, current, together);
    }
    // Only one side has the record. If `before` has it, too, the other side has deleted it; else this side has added
    // it.
    return old ? [] : (own ?? current ?? []);
  });
}

export const isRecord = (value: unknown): value is RecordBody =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The records of a list by their key; undefined if the value is no list or its records have no key. */
export function byKey(value: unknown): Map<unknown, RecordBody> | undefined {
  if (!Array.isArray(value) || !value.every(isRecord)) {
    return undefined;
  }
  const name = KEYS.find((key) => value.every((record) => !isNil(record[key])));
  const records = new Map(value.map((record) => [name && record[name], record]));
  return name && records.size === value.length ? records : undefined;
}
