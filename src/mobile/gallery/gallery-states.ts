/*
 * Supplies the state indicators and the application charts with fixed values. The states are taken
 * from the members of the domain types, grouped under a heading each. The traffic figures are
 * chosen to fit together: one total is used for the summary and as the reference of each
 * category's usage.
 */
import { Component } from '@angular/core';
import { ApplicationCategory } from '@common/clients/application-category';
import { ApplicationCategoryUsage } from '@common/clients/application-category-usage';
import { ClientHealth } from '@common/clients/client-health';
import { DeviceOperationalState } from '@common/devices/device-operational-state';
import { AlertSeverity } from '@common/monitoring/alert-severity';
import { SystemHealthLevel } from '@common/monitoring/system-health-level';
import { DataSize } from '@common/vocabulary/data-size';
import { ApplicationListComponent } from '@mobile/components/applications/application-list-component';
import { ApplicationPieChartComponent } from '@mobile/components/applications/application-pie-chart-component';
import { ApplicationPieChartTinyComponent } from '@mobile/components/applications/application-pie-chart-tiny-component';
import { SummaryTrafficCounterComponent } from '@mobile/components/applications/summary-traffic-counter-component';
import { SharedModule } from '@mobile/components/shared-module';

const { GAMING, SHOPPING, STREAMING, WEB } = ApplicationCategory;
/**
 * Must stay the sum of the two amounts below: 10.1e9 + 2.3e9 = 12.4e9. The usages are measured
 * against it as well.
 */
const TOTAL = 12.4e9;

@Component({
  selector: 'app-gallery-states',
  imports: [
    ApplicationListComponent,
    ApplicationPieChartComponent,
    ApplicationPieChartTinyComponent,
    SharedModule,
    SummaryTrafficCounterComponent,
  ],
  templateUrl: './gallery-states.html',
})
export class GalleryStates {
  /**
   * The lists come from the types themselves, so a member added to one of them shows up without a
   * change here.
   */
  protected readonly states = [
    { name: 'Sites', members: SystemHealthLevel.members },
    { name: 'Devices', members: DeviceOperationalState.members },
    { name: 'Clients', members: ClientHealth.members },
    { name: 'Alerts', members: AlertSeverity.members },
    { name: 'Applications', members: ApplicationCategory.members },
  ];

  protected readonly total = TOTAL;
  protected readonly downloaded = new DataSize(10.1e9);
  protected readonly uploaded = new DataSize(2.3e9);
  /**
   * The categories add up to 6e9 + 3.5e9 + 1.2e9 = 10.7e9, which leaves 1.7e9 of the total without
   * a category. Streaming alone has 6 of 12.4, about 48 percent. The last entry covers a category
   * without traffic, and it is the only one with a map, which holds an entry for "Guests".
   */
  protected readonly usages = [
    new ApplicationCategoryUsage(STREAMING, 5e9, 1e9, TOTAL),
    new ApplicationCategoryUsage(WEB, 3e9, 0.5e9, TOTAL),
    new ApplicationCategoryUsage(SHOPPING, 1e9, 0.2e9, TOTAL),
    new ApplicationCategoryUsage(GAMING, 0, 0, TOTAL, new Map([['Guests', true]])),
  ];
}
