/** The number in an input field, which may hold it as text. Undefined if it is no number. */
export function typedNumber(value: number | string | null | undefined): number | undefined {
  const number = value === '' ? NaN : Number(value ?? NaN);
  return Number.isNaN(number) ? undefined : number;
}
