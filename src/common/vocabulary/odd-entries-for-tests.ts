/** A copy of a record in which each list of records begins with null. */
export function withOddEntries<Data>(data: Data): Data {
  return JSON.parse(JSON.stringify(data), (_, value: unknown) =>
    Array.isArray(value) && value.some((entry) => typeof entry === 'object') ? [null, ...value] : value,
  ) as Data;
}
