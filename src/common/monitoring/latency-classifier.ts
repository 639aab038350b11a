/** Response times in milliseconds. */
export enum LatencyThreshold {
  LATENCY_MEDIUM_MS = 150,
  LATENCY_HIGH_MS = 400,
}

/**
 * The three ranges have no gap and no overlap: 149 is good, 150 and 399 are fair, 400 is bad.
 */
export class LatencyClassifier {
  static isGood(ms: number): boolean {
    return ms < LatencyThreshold.LATENCY_MEDIUM_MS;
  }

  static isFair(ms: number): boolean {
    // What is left between the two limits, so a changed threshold needs no change here.
    return !this.isGood(ms) && !this.isBad(ms);
  }

  static isBad(ms: number): boolean {
    return ms >= LatencyThreshold.LATENCY_HIGH_MS;
  }
}
