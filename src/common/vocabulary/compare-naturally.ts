let collator: Intl.Collator | undefined;

/** Orders texts as people do, whatever their letter case: "Port 2" before "port 10". */
export function compareNaturally(one: string, other: string): number {
  // Not before it is needed: the browser loads much for it.
  collator ??= new Intl.Collator(undefined, { numeric: true, sensitivity: 'base' });
  return collator.compare(one, other);
}
