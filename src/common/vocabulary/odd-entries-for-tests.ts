/** The same record with an entry that is none in each of its lists of records. */
export function withOddEntries<Data>(data: Data): Data {
  return JSON.parse(JSON.stringify(data), (_, value: unknown) =>
    Array.isArray(value) && value.some((entry) => typeof entry === 'object') ? [null, ...value] : value,
  ) as Data;
}
