import { isIPv4 } from 'node:net';
import { Refusal } from './http.ts';

/**
 * Returns a value from a request as a typed one, or refuses the call. `name` is used in the error message; without it,
 * the value is the whole body.
 */
export type Check<T> = (value: unknown, name?: string) => T;

function check<T>(expected: string, fits: (value: unknown) => value is T): Check<T> {
  return (value, name) => {
    if (fits(value)) return value;
    throw new Refusal(400, { error: `${name} must be ${expected}` });
  };
}

export const text = check('a text', (value) => typeof value === 'string');
export const flag = check('true or false', (value) => typeof value === 'boolean');
/** A number. Also accepts a text with a number, as typed into a field. */
export const number: Check<number> = (value, name) => {
  const sent = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
  if (typeof sent === 'number' && Number.isFinite(sent)) return sent;
  throw new Refusal(400, { error: `${name} must be a number` });
};
export const vlanId: Check<number> = (value, name) => {
  const sent = number(value, name);
  if (Number.isInteger(sent) && sent >= 1 && sent <= 4094) return sent;
  throw new Refusal(400, { error: `${name} must be from 1 to 4094` });
};
export const ipAddress = check('an IP address', (value): value is string => typeof value === 'string' && isIPv4(value));

/** The usual spelling of a MAC address. Requests can use lower case and other separators. */
export function spellMacAddress(sent: string): string {
  return sent.toUpperCase().replaceAll('-', ':');
}

export const macAddress: Check<string> = (value, name) => {
  const sent = spellMacAddress(text(value, name));
  if (/^([\dA-F]{2}:){5}[\dA-F]{2}$/.test(sent)) return sent;
  throw new Refusal(400, { error: `${name} must be a MAC address` });
};

export function oneOf<const T extends string>(values: readonly T[]): Check<T> {
  return check(`one of ${values.join(', ')}`, (value): value is T => values.includes(value as T));
}

export function listOf<T>(element: Check<T>): Check<T[]> {
  return (value, name = 'body') => {
    if (Array.isArray(value)) return value.map((each, index) => element(each, `${name}[${index}]`));
    throw new Refusal(400, { error: `${name} must be a list` });
  };
}

/** An object with any member names. All its values must be of one kind. */
export function mapOf<T>(element: Check<T>): Check<Record<string, T>> {
  return (value, name = 'body') => {
    const entries = Object.entries(membersOf(value, name));
    return Object.fromEntries(entries.map(([key, member]) => [key, element(member, `${name}.${key}`)]));
  };
}

function membersOf(value: unknown, name: string): object {
  if (typeof value === 'object' && value !== null && !Array.isArray(value)) return value;
  throw new Refusal(400, { error: `${name} must be an object` });
}

/** A member that can be missing. Null counts as missing. */
export function optional<T>(element: Check<T>): Check<T | undefined> {
  return (value, name) => (value === undefined || value === null ? undefined : element(value, name));
}

/** A required member that can be null, to clear the stored value. */
export function nullable<T>(element: Check<T>): Check<T | null> {
  return (value, name) => (value === null ? null : element(value, name));
}

type Value<C> = C extends Check<infer T> ? T : never;
/** The type of the object that `record` returns for these members. */
export type Read<S> = { [K in keyof S as undefined extends Value<S[K]> ? never : K]: Value<S[K]> } & {
  [K in keyof S as undefined extends Value<S[K]> ? K : never]?: Value<S[K]>;
};

/** A member that can be missing, or null to clear the stored value. */
export function clearable<T>(element: Check<T>): Check<T | null | undefined> {
  return (value, name) => (value === undefined ? undefined : nullable(element)(value, name));
}

/**
 * An object with these members. Others are dropped. Members that weren't sent are missing in the result, too, so that
 * `Object.assign` can merge it into a stored object.
 */
export function record<S extends Record<string, Check<unknown>>>(members: S): Check<Read<S>> {
  return (value, name = 'body') => {
    const sent = new Map<string, unknown>(Object.entries(membersOf(value, name)));
    const values = Object.entries(members).map(([key, member]) => [key, member(sent.get(key), `${name}.${key}`)]);
    return Object.fromEntries(values.filter(([, member]) => member !== undefined)) as Read<S>;
  };
}

/** The members of a request's body: `const { siteName } = read(body, { siteName: text })`. */
export function read<S extends Record<string, Check<unknown>>>(body: unknown, members: S): Read<S> {
  return record(members)(body);
}
