import { SharedModule } from '@mobile/components/shared-module';
import { InitialSetupHeaderComponent } from '../setup-frame/initial-setup-header-component';
import { DetectedDeviceRadioBlockSelectionComponent } from './detected-device-radio-block-selection-component';
import { DeviceListComponent } from './device-list-component';

/** The imports for the template of the pages that find devices. */
export const AddNewDevicesPageModule = [
  SharedModule,
  DetectedDeviceRadioBlockSelectionComponent,
  DeviceListComponent,
  InitialSetupHeaderComponent,
] as const;
