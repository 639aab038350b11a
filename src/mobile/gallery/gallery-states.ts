import { Component } from '@angular/core';
import { ApplicationCategory } from '@common/clients/application-category';
import { ClientHealth } from '@common/clients/client-health';
import { DeviceOperationalState } from '@common/devices/device-operational-state';
import { AlertSeverity } from '@common/monitoring/alert-severity';
import { SystemHealthLevel } from '@common/monitoring/system-health-level';
import { SharedModule } from '@mobile/components/shared-module';

@Component({ selector: 'app-gallery-states', imports: [SharedModule], templateUrl: './gallery-states.html' })
export class GalleryStates {
  protected readonly states = [
    { name: 'Sites', members: SystemHealthLevel.members },
    { name: 'Devices', members: DeviceOperationalState.members },
    { name: 'Clients', members: ClientHealth.members },
    { name: 'Alerts', members: AlertSeverity.members },
    { name: 'Applications', members: ApplicationCategory.members },
  ];
}
