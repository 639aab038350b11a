import { BaseEnum } from './base-enum';

/** The original of each copy. For the copy of a copy, that is the first record. */
const originals = new WeakMap<object, object>();

/** A copy of a model. A change to the copy doesn't change the model, nor the other way round. */
export function cloneOf<Model extends object>(model: Model): Model {
  const members = Object.entries(model).map(([name, value]) => [name, copyOf(value)]);
  const copy = Object.assign(Object.create(Object.getPrototypeOf(model) as object), Object.fromEntries(members));
  originals.set(copy, originals.get(model) ?? model);
  return copy;
}

/** The record with which a copy is compared to find its changes. */
export const originalOf = (copy: object): object | undefined => originals.get(copy);

/** Replaces the original of a copy, for example after the copy was written. */
export function setOriginal(copy: object, original: object): void {
  originals.set(copy, original);
}

function copyOf(value: unknown): unknown {
  if (typeof value !== 'object' || value === null || value instanceof BaseEnum) {
    return value;
  }
  if (Array.isArray(value)) {
    return value.map(copyOf);
  }
  if (value instanceof Set) {
    return new Set(value);
  }
  if (value instanceof Map) {
    return new Map([...value].map(([key, member]) => [key, copyOf(member)]));
  }
  return 'clone' in value && typeof value.clone === 'function' ? value.clone() : cloneOf(value);
}
