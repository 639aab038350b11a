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
  /** Sorted by traffic, the most used first. Blocked ones come last. */
  categories: ApplicationCategoryUsage[];
}

/** The traffic of applications, which several pages share. */
@Injectable()
export class ApplicationService {
  /** Used instead of the name of a network. */
  static readonly ALL_NETWORKS_FILTER = StatsDataSource.ALL_NETWORKS;

  private readonly applicationContainer = signal<ApplicationUsageContainer | undefined>(undefined);

  getApplicationContainer(): ApplicationUsageContainer | undefined {
    return this.applicationContainer();
  }

  /** Ignores an answer in which the cloud has no figures yet. */
  setApplicationContainer(container: ApplicationUsageContainer): void {
    if (!container.isPendingAvailability()) {
      this.applicationContainer.set(container);
    }
  }

  /** `networkFilter`: the SSID of a network, or `ALL_NETWORKS_FILTER`. Undefined before the first answer. */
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

  /** The traffic of one category. `networkFilter` as in `getUsageOn`. */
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
