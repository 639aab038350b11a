import { ClientsPerTypeCounterComponent } from '@mobile/components/clients-per-type-counter-component';
import { DeviceStatusDurationTextComponent } from '@mobile/components/device-status-duration-text-component';
import { DeviceTopologyComponent } from '@mobile/components/device-topology-component';
import { EthernetPortsPanelComponent } from '@mobile/components/ports/ethernet-ports-panel-component';
import { EthernetPortsViewComponent } from '@mobile/components/ports/ethernet-ports-view-component';
import { NetworkAssignmentPortViewComponent } from '@mobile/components/ports/network-assignment-port-view-component';
import { PowerSchedulePortAssignmentViewComponent } from '@mobile/components/ports/power-schedule-port-assignment-view-component';
import { ReplaceKeyValuePipe } from '@mobile/components/replace-key-value-pipe';
import { SafeHtmlPipe } from '@mobile/components/safe-html-pipe';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';

/**
 * The "lib-" components and the text pipes. They are imported by full path, since the compiler copies the imports into
 * each page.
 */
export const ComponentLibraryModule = [
  ClientsPerTypeCounterComponent,
  DeviceStatusDurationTextComponent,
  DeviceTopologyComponent,
  EthernetPortsPanelComponent,
  EthernetPortsViewComponent,
  NetworkAssignmentPortViewComponent,
  PowerSchedulePortAssignmentViewComponent,
  ReplaceKeyValuePipe,
  ReplacePipe,
  SafeHtmlPipe,
] as const;
