/** The steps to add devices to a site. The steps to find devices on the phone are shared with other flows. */
export enum ExtendNetworkStep {
  EXTEND_NETWORK = 'extend_network',
  INTERNAL_SCAN = 'internal_scan',
  DEVICE_ADD = 'device_add',
  DEVICE_ADDED = 'device_added',
  DEVICE_STACK_ADDED = 'device_stack_added',
  WIRELESS = 'wireless',
  DEVICE_LIST = 'device_list',
}
