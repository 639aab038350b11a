/*
 * Picks the class that runs a ports panel in a given display mode. A table maps each
 * `EthernetPortVisual` to a class, and `getVisualDef` constructs it. Each call makes a new object,
 * but the `PortsSelection` handed in is the caller's own, so values stored there outlast a change
 * of mode.
 */
import { EthernetPortVisual } from './ethernet-port-visual';
import { LinkAggEditPortsVisualDef } from './link-agg-edit-ports-visual-def';
import { LinkAggPortsVisualDef } from './link-agg-ports-visual-def';
import { NetworkAssignmentPortsVisualDef, PowerSchedulePortAssignmentPortsVisualDef } from './port-mapping-visual-defs';
import { PortMirroringEditPortsVisualDef } from './port-mirroring-edit-ports-visual-def';
import { type PortsSelection } from './ports-selection';
import { type PortsVisualDef } from './ports-visual-def';
import { NetworkPortsVisualDef, StatusPortsVisualDef } from './status-ports-visual-def';

type VisualDefClass = new (portVisual: EthernetPortVisual, selection: PortsSelection) => PortsVisualDef;

export class PortsVisualDefFactory {
  /**
   * `Record` makes the compiler demand an entry for every member of the enum, so a new mode can't
   * be left out here.
   */
  private static readonly classes: Record<EthernetPortVisual, VisualDefClass> = {
    [EthernetPortVisual.STATUS]: StatusPortsVisualDef,
    [EthernetPortVisual.LINK_AGG]: LinkAggPortsVisualDef,
    [EthernetPortVisual.NETWORK]: NetworkPortsVisualDef,
    [EthernetPortVisual.LINK_AGG_EDIT]: LinkAggEditPortsVisualDef,
    [EthernetPortVisual.NETWORK_ASSIGNMENT]: NetworkAssignmentPortsVisualDef,
    [EthernetPortVisual.PORT_MIRRORING_EDIT]: PortMirroringEditPortsVisualDef,
    [EthernetPortVisual.POWER_SCHEDULE_PORT_ASSIGNMENT]: PowerSchedulePortAssignmentPortsVisualDef,
  };

  static getVisualDef(portVisual: EthernetPortVisual, selection: PortsSelection): PortsVisualDef {
    return new this.classes[portVisual](portVisual, selection);
  }
}
