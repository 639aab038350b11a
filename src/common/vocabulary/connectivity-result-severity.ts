import { type WireValue } from './api-enums';

/** How the result of a connectivity test is marked. */
export const ConnectivityResultSeverity = {
  GOOD: 'GOOD',
  FAIR: 'FAIR',
  POOR: 'POOR',
  UNKNOWN: 'UNKNOWN',
} as const;
export type ConnectivityResultSeverity = WireValue<typeof ConnectivityResultSeverity>;
