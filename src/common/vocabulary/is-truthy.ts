/** For `filter` of streams and lists: removes missing values, also from the type. */
export const isTruthy = <Value>(value: Value): value is Exclude<Value, null | undefined | false | 0 | ''> => !!value;

export const isNil = (value: unknown): value is null | undefined => value === null || value === undefined;
