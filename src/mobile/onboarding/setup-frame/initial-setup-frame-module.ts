import { SharedModule } from '@mobile/components/shared-module';
import { InitialSetupContentComponent } from './initial-setup-content-component';
import { InitialSetupFooterComponent } from './initial-setup-footer-component';
import { InitialSetupHeaderComponent } from './initial-setup-header-component';

/** The imports for the pages of a flow. */
export const InitialSetupFrameModule = [
  SharedModule,
  InitialSetupContentComponent,
  InitialSetupFooterComponent,
  InitialSetupHeaderComponent,
] as const;
