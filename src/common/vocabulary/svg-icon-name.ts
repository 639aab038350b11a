/**
 * Another name for `string`, so the compiler accepts any text here.
 */
export type SvgIconName = string;
