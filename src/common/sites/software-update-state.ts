/** What a page has seen of a software update since it was opened. */
export enum SoftwareUpdateState {
  /** No update so far. */
  INIT,
  UPDATING,
  UPDATE_COMPLETE,
}
