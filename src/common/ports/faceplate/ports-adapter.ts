import { type DeviceModel } from '@common/devices/device-model';

/** The place of a port. `portIndex` is its position in the `ethernetPorts` of the device. */
export interface RowPosition {
  readonly portIndex: number;
}

export interface PortsColumn {
  /** The ports from top to bottom. */
  readonly rowPositions: readonly RowPosition[];
}

/** Ports that are close together, in columns from left to right. */
export interface PortsGroup {
  readonly columns: readonly PortsColumn[];
}

/**
 * The arrangement of the ports on the front of a device model: copper ports, then those for 10 Gbps, then the SFP
 * slots.
 */
export class PortsAdapter {
  readonly ethernetPortsGroups: PortsGroup[];
  readonly xgtPortsGroup?: PortsGroup;
  readonly sfpPortsGroup?: PortsGroup;
  /** The number of dots in the vents between the SFP slots. */
  readonly sfpBulletsCount: number = 0;
  readonly hasSinglePortRow: boolean;
  /** Whether the SFP slots form a single row, next to the lower row of the other ports. */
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

  /** The ports are numbered down each column, then from left to right. */
  private placePorts(count: number, rows = 1): PortsGroup {
    const columns = Array.from({ length: count / rows }, () => ({
      rowPositions: Array.from({ length: rows }, () => ({ portIndex: this.nextIndex++ })),
    }));
    return { columns };
  }
}
