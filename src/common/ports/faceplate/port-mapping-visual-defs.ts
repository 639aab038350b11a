import { type EthernetPort } from '../ethernet-port';
import { EthernetPortTagging } from '../ethernet-port-tagging';
import { PortsVisualDef } from './ports-visual-def';

/** For a setting of each port that a tap changes in place. No port is ever chosen. */
abstract class PortMappingVisualDef extends PortsVisualDef {
  initPortsSelection(): void {}

  override canShowApPortsView(): boolean {
    return false;
  }
}

/** Steps through the ways in which a port can carry a network. */
export class NetworkAssignmentPortsVisualDef extends PortMappingVisualDef {
  protected handlePortSelection({ portNumber }: EthernetPort): void {
    const { portMappings, portMappingsChange } = this.selection.networkAssignment;
    const record = portMappings?.find((mapping) => mapping.portNumber === portNumber);
    if (portMappings && record && record.mapping !== EthernetPortTagging.FORBIDDEN) {
      record.mapping = this.getNextMapping(record.mapping);
      portMappingsChange.emit(portMappings);
    }
  }

  private getNextMapping(mapping: EthernetPortTagging | undefined): EthernetPortTagging {
    const { device, network } = this.selection;
    if (mapping === EthernetPortTagging.ABSENT) {
      return EthernetPortTagging.UNTAGGED;
    }
    const canBeTagged = !network.wiredNetwork?.isManagement || !device?.hasGatewayRole();
    return mapping === EthernetPortTagging.UNTAGGED && canBeTagged
      ? EthernetPortTagging.TAGGED
      : EthernetPortTagging.ABSENT;
  }
}

/** Lets ports follow the PoE schedule, or power them all the time. */
export class PowerSchedulePortAssignmentPortsVisualDef extends PortMappingVisualDef {
  protected handlePortSelection({ portNumber }: EthernetPort): void {
    const { poeSchedulePortMappings, poeSchedulePortMappingsChange } = this.selection.powerSchedule;
    const record = poeSchedulePortMappings?.find((mapping) => mapping.portNumber === portNumber);
    if (poeSchedulePortMappings && record?.isPoeScheduleAllowed) {
      record.usePoeSchedule = !record.usePoeSchedule;
      poeSchedulePortMappingsChange.emit(poeSchedulePortMappings);
    }
  }
}
