/**
 * The display modes of a ports panel: what it shows, and what a tap on a port does. The values are also style classes.
 */
export enum EthernetPortVisual {
  STATUS = 'status-visual',
  LINK_AGG = 'link-agg-visual',
  NETWORK = 'network-visual',
  LINK_AGG_EDIT = 'link-agg-edit-visual',
  NETWORK_ASSIGNMENT = 'network-assignment',
  PORT_MIRRORING_EDIT = 'port-mirroring-edit',
  POWER_SCHEDULE_PORT_ASSIGNMENT = 'power-schedule-port-assignment',
}
