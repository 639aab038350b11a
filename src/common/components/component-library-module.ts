import { ClientsPerTypeCounterComponent } from '@common/components/clients-per-type-counter-component';
import { DeviceStatusDurationTextComponent } from '@common/components/device-status-duration-text-component';
import { DeviceTopologyComponent } from '@common/components/device-topology-component';
import { ReplaceKeyValuePipe } from '@common/components/replace-key-value-pipe';
import { SafeHtmlPipe } from '@common/components/safe-html-pipe';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';

/** The "lib-" components and the text pipes. The imports are by full path, since the compiler repeats them in each page. */
export const ComponentLibraryModule = [
  ClientsPerTypeCounterComponent,
  DeviceStatusDurationTextComponent,
  DeviceTopologyComponent,
  ReplaceKeyValuePipe,
  ReplacePipe,
  SafeHtmlPipe,
] as const;
