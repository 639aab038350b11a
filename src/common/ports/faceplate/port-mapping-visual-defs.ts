import { type EthernetPort } from '../ethernet-port';
import { EthernetPortTagging } from '../ethernet-port-tagging';
import { PortsVisualDef } from './ports-visual-def';

/** Base of the display modes in which a tap changes a setting of the port. Ports can't be selected. */
abstract class PortMappingVisualDef extends PortsVisualDef {
  initPortsSelection(): void {}

  override canShowApPortsView(): boolean {
    return false;
  }
}

/** A tap switches to the next way in which the port can carry the network. */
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

/** A tap switches whether the port follows the PoE schedule or always has power. */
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
