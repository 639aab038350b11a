import { BaseEnum } from './base-enum';

/** Of each copy, the record that it was made from: copies of copies have that of the first. */
const originals = new WeakMap<object, object>();

/** A copy of a model as it is now. Whatever is changed in one, the other stays as it is. */
export function cloneOf<Model extends object>(model: Model): Model {
  const members = Object.entries(model).map(([name, value]) => [name, copyOf(value)]);
  const copy = Object.assign(Object.create(Object.getPrototypeOf(model) as object), Object.fromEntries(members));
  originals.set(copy, originals.get(model) ?? model);
  return copy;
}

/** What a copy was like before it was changed. */
export const originalOf = (copy: object): object | undefined => originals.get(copy);

/** From now on, this counts as what the copy was like before. */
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
