/*
 * Reads a site's usage by category as an `ApplicationUsageContainer` and sends the command that
 * blocks or allows a category per network. Unlike the update of the visibility level, the
 * command's result goes back to the caller, who has to handle a failure.
 */
import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { ApplicationUsageContainer } from './application-usage-container';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { ApiApplicationCategoryUsageAction } from '@common/vocabulary/api-enums';
import { type ApplicationCategory } from './application-category';

@Injectable({ providedIn: 'root' })
export class ApplicationsDataSource extends RestDataSource<ApplicationUsageContainer> {
  protected readonly resourcePath = 'applicationCategoryUsage';
  protected readonly objectType = ApplicationUsageContainer;

  /** Blocks a category on some wireless networks and allows it on others, all named by their ids. */
  updateNetworksApplicationBlockStatus(
    blockedNetworkIds: string[],
    unblockedNetworkIds: string[],
    category: ApplicationCategory,
    options?: WriteOptions,
  ): Observable<unknown> {
    // `action` stands after the spread, so the caller's options can't replace it.
    return this.executeAction(
      { networksApplicationBlockStatus: { blockedNetworkIds, unblockedNetworkIds, applicationCategory: category.id } },
      { ...options, action: ApiApplicationCategoryUsageAction.UpdateNetworksApplicationBlockStatus },
    );
  }
}
