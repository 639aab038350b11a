/** Such as "12.5 ms". Not rounded. */
export function formatLatency(ms: number | undefined | null): string | undefined {
  if (typeof ms !== 'number') {
    return undefined;
  }
  return ms < 1 ? '< 1 ms' : `${ms} ms`;
}
