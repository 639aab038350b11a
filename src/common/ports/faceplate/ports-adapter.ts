import { type DeviceModel } from '@common/devices/device-model';

/** A place for a port: its position in the device's `ethernetPorts`. */
export interface RowPosition {
  readonly portIndex: number;
}

export interface PortsColumn {
  /** From top to bottom. */
  readonly rowPositions: readonly RowPosition[];
}

/** Ports that stand close together, in columns from left to right. */
export interface PortsGroup {
  readonly columns: readonly PortsColumn[];
}

/** Where the ports of a device model stand on its front: copper ports, then those for 10 Gbps, then the fibre slots. */
export class PortsAdapter {
  readonly ethernetPortsGroups: PortsGroup[];
  readonly xgtPortsGroup?: PortsGroup;
  readonly sfpPortsGroup?: PortsGroup;
  /** How many dots the vents between the fibre slots have. */
  readonly sfpBulletsCount: number = 0;
  readonly hasSinglePortRow: boolean;
  /** The fibre slots form one row, beside the lower one of the other ports. */
  readonly showSfpPortsOnBottom: boolean = false;
  readonly showSfpPortColumnSeparator: boolean;
  private nextIndex = 0;

  constructor(deviceModel: DeviceModel) {
    const model = deviceModel.getMemberItem();
    const { ethernetPortsGroupTemplates: templates, sfpPortRows = 1 } = model;
    const hasPorts = templates.length > 0;
    this.hasSinglePortRow = templates.every(({ rows }) => rows === 1);
    this.showSfpPortColumnSeparator = !deviceModel.sfpPortHideSeparator;

    this.ethernetPortsGroups = templates.map(({ columns, rows }) => this.placePorts(columns * rows, rows));
    if (hasPorts && model.xgtPortsCount) {
      this.xgtPortsGroup = this.placePorts(model.xgtPortsCount, model.xgtPortRows);
    }
    if (hasPorts && model.sfpPortsCount) {
      this.sfpPortsGroup = this.placePorts(model.sfpPortsCount, sfpPortRows);
      this.sfpBulletsCount = this.hasSinglePortRow ? 4 : sfpPortRows > 1 ? 9 : 5;
      this.showSfpPortsOnBottom = sfpPortRows === 1 && !this.hasSinglePortRow;
    }
  }

  /** Numbers run down each column, as on the device. */
  private placePorts(count: number, rows = 1): PortsGroup {
    const columns = Array.from({ length: count / rows }, () => ({
      rowPositions: Array.from({ length: rows }, () => ({ portIndex: this.nextIndex++ })),
    }));
    return { columns };
  }
}
