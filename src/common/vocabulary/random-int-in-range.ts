/** A whole number from `lowest` to `highest`, both included. */
export const randomIntInRange = (lowest: number, highest: number): number =>
  Math.floor(Math.random() * (highest - lowest + 1)) + lowest;
