import type { SvgIconName } from './svg-icon-name';

/** The names of the pictures for each health, by size. */
export const healthIcons = {
  good: { small: 'health_small_good', medium: 'health_medium_good' },
  fair: { small: 'health_small_fair', medium: 'health_medium_fair' },
  poor: { small: 'health_small_poor', medium: 'health_medium_poor' },
  unknown: { small: 'health_small_unknown', medium: 'health_medium_unknown' },
} as const satisfies Record<string, Record<'small' | 'medium', SvgIconName>>;
