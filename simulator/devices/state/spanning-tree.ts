/** How the switches of a site avoid loops. */
export class SpanningTree {
  useRstp = true;
  basePriority = 32768;
  changes = 0;
  changedAt?: number;

  /** The switches find their tree anew when one of them comes, goes or gets another priority. */
  noteChange(now: number): void {
    this.changes++;
    this.changedAt = now;
  }
}
