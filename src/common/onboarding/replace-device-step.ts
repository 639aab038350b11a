/** The steps in which a new device takes the place of an old one. */
export enum ReplaceDeviceStep {
  REPLACE_DEVICE = 'replaceDevice',
  /** Named as in the set-up of a site, since the pages that ask for a permission lead back there. */
  REPLACE_ADD_NEW_DEVICE = 'addDevice',
  REPLACE_DEVICE_CONFIGURATION = 'replaceDeviceConfiguration',
  REPLACE_DEVICE_CONFIGURED = 'replaceDeviceConfigured',
  INVENTORY_DEVICE_LIST = 'inventoryDeviceList',
}
