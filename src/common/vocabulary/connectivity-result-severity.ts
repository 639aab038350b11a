/** How the result of a connectivity test is marked. */
export enum ConnectivityResultSeverity {
  GOOD = 'GOOD',
  FAIR = 'FAIR',
  POOR = 'POOR',
  UNKNOWN = 'UNKNOWN',
}
