let collator: Intl.Collator | undefined;

/** Compares texts without regard to letter case, and numbers in them by value: "Port 2" comes before "port 10". */
export function compareNaturally(one: string, other: string): number {
  // Made at the first use: the browser has to load much data for it.
  collator ??= new Intl.Collator(undefined, { numeric: true, sensitivity: 'base' });
  return collator.compare(one, other);
}
