/** The steps to replace a device. */
export enum ReplaceDeviceStep {
  REPLACE_DEVICE = 'replaceDevice',
  /**
   * The same value as in the set-up of a site: the pages that ask for permissions go back to the step with this name.
   */
  REPLACE_ADD_NEW_DEVICE = 'addDevice',
  REPLACE_DEVICE_CONFIGURATION = 'replaceDeviceConfiguration',
  REPLACE_DEVICE_CONFIGURED = 'replaceDeviceConfigured',
  INVENTORY_DEVICE_LIST = 'inventoryDeviceList',
}
