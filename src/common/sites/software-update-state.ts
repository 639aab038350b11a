/** What a page knows of an update since it was opened. */
export enum SoftwareUpdateState {
  /** None has been seen. */
  INIT,
  UPDATING,
  UPDATE_COMPLETE,
}
