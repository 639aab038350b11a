import { Refusal } from './route.ts';

/** Turns a value that a client sent into a typed one, or refuses the call. */
export type Check<T> = (value: unknown, name: string) => T;

function check<T>(expected: string, fits: (value: unknown) => value is T): Check<T> {
  return (value, name) => {
    if (fits(value)) return value;
    throw new Refusal(400, { error: `${name} must be ${expected}` });
  };
}

export const text = check('a text', (value) => typeof value === 'string');
export const flag = check('true or false', (value) => typeof value === 'boolean');
export const number = check('a number', (value) => typeof value === 'number');

export function oneOf<const T extends string>(values: readonly T[]): Check<T> {
  return check(`one of ${values.join(', ')}`, (value): value is T => values.includes(value as T));
}

export function listOf<T>(element: Check<T>): Check<T[]> {
  return (value, name) => {
    if (Array.isArray(value)) return value.map((each, index) => element(each, `${name}[${index}]`));
    throw new Refusal(400, { error: `${name} must be a list` });
  };
}

/** A member that may be missing. Null counts as missing. */
export function optional<T>(element: Check<T>): Check<T | undefined> {
  return (value, name) => (value === undefined || value === null ? undefined : element(value, name));
}

/** A member that null clears and that otherwise must be there. */
export function nullable<T>(element: Check<T>): Check<T | null> {
  return (value, name) => (value === null ? null : element(value, name));
}

type Read<S> = { [K in keyof S]: S[K] extends Check<infer T> ? T : never };

/** An object with these members; others are dropped. */
export function record<S extends Record<string, Check<unknown>>>(members: S): Check<Read<S>> {
  return (value, name) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) {
      throw new Refusal(400, { error: `${name} must be an object` });
    }
    const sent = new Map(Object.entries(value));
    return Object.fromEntries(
      Object.entries(members).map(([key, member]) => [key, member(sent.get(key), `${name}.${key}`)]),
    ) as Read<S>;
  };
}

/** The members of a request's body: `const { siteName } = read(body, { siteName: text })`. */
export function read<S extends Record<string, Check<unknown>>>(body: unknown, members: S): Read<S> {
  return record(members)(body, 'body');
}
