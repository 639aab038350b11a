import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type EthernetPort } from '../ethernet-port';
import { type PoeSchedulePortMapping } from '../poe-schedule';
import { type TrunkPort } from '../trunk-port';
import { type WiredNetworkPortMapping } from '../wired-network-port-mapping';

/** An output of the ports panel. */
export interface Report<Value> {
  emit(value: Value): void;
}

/**
 * The inputs and outputs of a ports panel, and the user's selection. The panel shares them with its `PortsVisualDef`.
 */
export interface PortsSelection {
  device?: Device;
  /** The stack that the device belongs to. If there is one, it has the link aggregations. */
  deviceStack?: DeviceStack;
  /** Can be 0. */
  userSelectedPortNumber?: number;
  showSelectedMemberList: boolean;

  readonly linkAgg: { trunkNumber?: number | null };
  readonly network: { wiredNetwork?: WiredNetwork };
  readonly networkAssignment: {
    portMappings?: WiredNetworkPortMapping[];
    readonly portMappingsChange: Report<WiredNetworkPortMapping[]>;
  };
  readonly portMirroring: {
    mirrorDestinationPortNumber?: number | null;
    mirroredPortNumbers?: number[];
    readonly mirroredPortNumbersChange: Report<number[]>;
  };
  readonly powerSchedule: {
    poeSchedulePortMappings?: PoeSchedulePortMapping[];
    readonly poeSchedulePortMappingsChange: Report<PoeSchedulePortMapping[]>;
  };

  readonly selectedPortChange: Report<EthernetPort | undefined>;
  readonly selectedTrunkChange: Report<TrunkPort | undefined>;
  /** The callback of the form control that the panel is bound to. */
  onChangeCb?: (portNumbers: number[]) => void;
}
