/** The steps that a device flow gets while the phone has yet to allow what it needs. */
export enum PermissionStep {
  ENABLE_LOCATION = 'enableLocation',
  ENABLE_BLUETOOTH = 'enableBlueTooth',
}
