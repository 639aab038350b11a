import { isDeepEqual } from './deep-equal';
import { isNil } from './is-truthy';

/** A record as it is sent and answered. */
export type RecordBody = Record<string, unknown>;

/** By which of them the records of a list are told apart. */
const KEYS = ['id', 'portNumber', 'trunkNumber', 'deviceId', 'networkId', 'macAddress'];

/**
 * Puts into the latest state of a record what was changed in a copy of an earlier one. Records in lists are merged one by
 * one, and so are those in another record if nothing else of it was changed, if it has a kind of its own, if it holds
 * switches only or if `together` has groups for all of its members; any other value changes as a whole. Of members that
 * stand `together`, all go with the one that was changed.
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
  return isRecord(before) &&
    isRecord(changed) &&
    isRecord(latest) &&
    ('kind' in latest || areSwitches(latest) || isGrouped(latest, together) || areOnlyRecordsChanged(before, changed))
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
    // On one side only: it is new there, or has been taken out on the other.
    return old ? [] : (own ?? current ?? []);
  });
}

export const isRecord = (value: unknown): value is RecordBody =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const isGrouped = (record: RecordBody, groups: readonly string[][]): boolean =>
  Object.keys(record).every((name) => groups.some((names) => names.includes(name)));

const areSwitches = (record: RecordBody): boolean => Object.values(record).every((value) => typeof value === 'boolean');

const areOnlyRecordsChanged = (before: RecordBody, changed: RecordBody): boolean =>
  Object.keys({ ...before, ...changed }).every(
    (name) =>
      isDeepEqual(before[name], changed[name]) ||
      [before[name], changed[name]].every((value) => isNil(value) || isRecord(value) || byKey(value)),
  );

/** None when it is no list of records that can be told apart. */
export function byKey(value: unknown): Map<unknown, RecordBody> | undefined {
  if (!Array.isArray(value) || !value.every(isRecord)) {
    return undefined;
  }
  const name = KEYS.find((key) => value.every((record) => !isNil(record[key])));
  const records = new Map(value.map((record) => [name && record[name], record]));
  return name && records.size === value.length ? records : undefined;
}
