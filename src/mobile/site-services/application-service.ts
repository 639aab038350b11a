import { Injectable, signal } from '@angular/core';
import { StatsDataSource } from '@common/clients/stats-data-source';
import { type ApplicationUsageContainer } from '@common/clients/application-usage-container';

/** The application usage that the pages of applications hand each other. */
@Injectable()
export class ApplicationService {
  /** In place of the name of a network. */
  static readonly ALL_NETWORKS_FILTER = StatsDataSource.ALL_NETWORKS;

  private readonly applicationContainer = signal<ApplicationUsageContainer | undefined>(undefined);

  getApplicationContainer(): ApplicationUsageContainer | undefined {
    return this.applicationContainer();
  }

  setApplicationContainer(container: ApplicationUsageContainer): void {
    this.applicationContainer.set(container);
  }
}
