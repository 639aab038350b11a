import { Injectable, signal } from '@angular/core';
import { StatsDataSource } from '@common/clients/stats-data-source';
import { ApplicationCategory } from '@common/clients/application-category';
import { type ApplicationCategoryUsage } from '@common/clients/application-category-usage';
import { type ApplicationUsageContainer } from '@common/clients/application-usage-container';
import { type DataSize } from '@common/vocabulary/data-size';

interface NetworkUsage {
  transferred: DataSize;
  downloaded: DataSize;
  uploaded: DataSize;
  /** The most used first, and what is blocked last. */
  categories: ApplicationCategoryUsage[];
}

/** The application usage that the pages of applications hand each other. */
@Injectable()
export class ApplicationService {
  /** In place of the name of a network. */
  static readonly ALL_NETWORKS_FILTER = StatsDataSource.ALL_NETWORKS;

  private readonly applicationContainer = signal<ApplicationUsageContainer | undefined>(undefined);

  getApplicationContainer(): ApplicationUsageContainer | undefined {
    return this.applicationContainer();
  }

  /** While the cloud has nothing to tell, what it told before stays. */
  setApplicationContainer(container: ApplicationUsageContainer): void {
    if (!container.isPendingAvailability()) {
      this.applicationContainer.set(container);
    }
  }

  /** Of one network, named by its SSID, or of all; none before the first answer. */
  getUsageOn(networkFilter: string): NetworkUsage | undefined {
    const container = this.applicationContainer();
    if (!container) {
      return undefined;
    }
    if (networkFilter === ApplicationService.ALL_NETWORKS_FILTER) {
      return {
        transferred: container.getTotalDataTransferredAllNetworks(),
        downloaded: container.getTotalDataDownloadedAllNetworks(),
        uploaded: container.getTotalDataUploadedAllNetworks(),
        categories: container.getApplicationUsageSortedListAllNetworks(),
      };
    }
    const categories = container
      .getApplicationUsageSortedList(networkFilter)
      .filter((usage) => usage.getApplicationCategory() !== ApplicationCategory.WIRED);
    categories.forEach((usage) => usage.setApplicationStatus(networkFilter));
    return {
      transferred: container.getTotalDataTransferred(networkFilter),
      downloaded: container.getTotalDataDownloaded(networkFilter),
      uploaded: container.getTotalDataUploaded(networkFilter),
      categories,
    };
  }

  /** The usage of one category. */
  getCategoryOn(
    networkFilter: string,
    category: ApplicationCategory | undefined,
  ): ApplicationCategoryUsage | undefined {
    const container = this.applicationContainer();
    return networkFilter === ApplicationService.ALL_NETWORKS_FILTER
      ? container?.getApplication(category)
      : container?.getApplicationByNetwork(category, networkFilter);
  }
}
