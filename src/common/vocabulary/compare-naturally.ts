/** Orders texts as people do, whatever their letter case: "Port 2" before "port 10". */
export const compareNaturally = new Intl.Collator(undefined, { numeric: true, sensitivity: 'base' }).compare;
