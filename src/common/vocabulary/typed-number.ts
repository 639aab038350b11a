/** A number that an input field may have turned into text; none for what is no number. */
export function typedNumber(value: number | string | null | undefined): number | undefined {
  const number = value === '' ? NaN : Number(value ?? NaN);
  return Number.isNaN(number) ? undefined : number;
}
