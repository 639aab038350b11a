/** The settings and the state of the spanning tree, which prevents loops between the switches. */
export class SpanningTree {
  useRstp = true;
  basePriority = 32768;
  changes = 0;
  changedAt?: number;

  /** Called when a switch is added, removed or gets another priority: the tree changes then. */
  noteChange(now: number): void {
    this.changes++;
    this.changedAt = now;
  }
}
