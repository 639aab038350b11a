import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type EthernetPort } from '../ethernet-port';
import { type PoeSchedulePortMapping } from '../poe-schedule';
import { type TrunkPort } from '../trunk-port';
import { type WiredNetworkPortMapping } from '../wired-network-port-mapping';

/** Tells the page that holds the panel. */
export interface Report<Value> {
  emit(value: Value): void;
}

/** What a ports panel was given, what the user has chosen on it, and whom to tell. The panel shares it with its `PortsVisualDef`. */
export interface PortsSelection {
  device?: Device;
  /** The stack of the device, which then holds the link aggregations. */
  deviceStack?: DeviceStack;
  /** Port 0 is a port too. */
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
  /** Of the form control that the panel is bound to. */
  onChangeCb?: (portNumbers: number[]) => void;
}
