import { isNil } from './is-truthy';

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** Records member by member, lists in order, everything else by value. A member that is null is as good as absent. */
export function isDeepEqual(one: unknown, other: unknown): boolean {
  if (Object.is(one, other) || (isNil(one) && isNil(other))) {
    return true;
  }
  if (!isObject(one) || !isObject(other) || Array.isArray(one) !== Array.isArray(other)) {
    return false;
  }
  return Object.keys({ ...one, ...other }).every((key) => isDeepEqual(one[key], other[key]));
}
