/** Lets only present values through a stream or out of a list, with the type to match. */
export const isTruthy = <Value>(value: Value): value is Exclude<Value, null | undefined | false | 0 | ''> => !!value;

export const isNil = (value: unknown): value is null | undefined => value === null || value === undefined;
