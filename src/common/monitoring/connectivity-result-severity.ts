/** How pages mark the result of a connectivity test. */
export enum ConnectivityResultSeverity {
  GOOD = 'GOOD',
  FAIR = 'FAIR',
  POOR = 'POOR',
  UNKNOWN = 'UNKNOWN',
}

/** The style class of each severity. */
export const testResultSeverities = [
  { severityEnum: ConnectivityResultSeverity.UNKNOWN, severityClass: 'connectivity-result-unknown' },
  { severityEnum: ConnectivityResultSeverity.GOOD, severityClass: 'connectivity-result-good' },
  { severityEnum: ConnectivityResultSeverity.FAIR, severityClass: 'connectivity-result-fair' },
  { severityEnum: ConnectivityResultSeverity.POOR, severityClass: 'connectivity-result-poor' },
] as const;
