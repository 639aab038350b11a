import { isNil } from './is-truthy';

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/**
 * Compares records by their members, lists by their elements in order, everything else by value. A member that is null
 * equals a missing one.
 */
export function isDeepEqual(one: unknown, other: unknown): boolean {
  if (Object.is(one, other) || (isNil(one) && isNil(other))) {
    return true;
  }
  if (!isObject(one) || !isObject(other) || Array.isArray(one) !== Array.isArray(other)) {
    return false;
  }
  return Object.keys({ ...one, ...other }).every((key) => isDeepEqual(one[key], other[key]));
}
