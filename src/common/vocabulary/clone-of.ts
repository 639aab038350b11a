import { BaseEnum } from './base-enum';

/** A copy of a model as it is now. Whatever is changed in one, the other stays as it is. */
export function cloneOf<Model extends object>(model: Model): Model {
  const members = Object.entries(model).map(([name, value]) => [name, copyOf(value)]);
  return Object.assign(Object.create(Object.getPrototypeOf(model) as object), Object.fromEntries(members));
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
