/** Extra steps of a flow, for permissions that the phone hasn't given yet. */
export enum PermissionStep {
  ENABLE_LOCATION = 'enableLocation',
  ENABLE_BLUETOOTH = 'enableBlueTooth',
}
