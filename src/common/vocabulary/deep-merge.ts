/** Decides what a member becomes; `undefined` leaves it to the merge. */
export type MergeCustomizer = (held: unknown, incoming: unknown) => unknown;

type PlainRecord = Record<string, unknown>;

const isRecord = (value: unknown): value is PlainRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * One new record out of several: later ones win, records within records are merged, and a member whose value is absent
 * leaves what is there. The result shares nothing with its sources.
 */
export function deepMerge(customizer: MergeCustomizer, ...sources: object[]): PlainRecord {
  const result: PlainRecord = {};
  for (const source of sources) {
    mergeInto(result, source as PlainRecord, customizer);
  }
  return result;
}

function mergeInto(target: PlainRecord, source: PlainRecord, customizer: MergeCustomizer): void {
  for (const [key, incoming] of Object.entries(source)) {
    if (incoming === undefined || key === '__proto__') {
      continue;
    }
    const held = target[key];
    const chosen = customizer(held, incoming);
    if (chosen !== undefined) {
      target[key] = structuredClone(chosen);
    } else if (isRecord(incoming)) {
      const merged = isRecord(held) ? held : {};
      mergeInto(merged, incoming, customizer);
      target[key] = merged;
    } else {
      target[key] = structuredClone(incoming);
    }
  }
}
