/*
 * Follows the selected client and picks one of its connections, whose position comes from the
 * state of the navigation that opened the page. Each new value of the client becomes a pair of
 * client and connection, and values that lack either are dropped before they reach the signal. A
 * second stream asks whether applications are categorized. A third fills the application service,
 * so that a category's page finds its data there. Opening a category passes both the category and
 * the client in the address.
 */
import { Component, computed, ErrorHandler, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, map, tap } from 'rxjs';
import { ApplicationCategory } from '@common/clients/application-category';
import { ApplicationsConfigDataSource } from '@common/clients/applications-config-data-source';
import { ApplicationsDataSource } from '@common/clients/applications-data-source';
import { type ClientConnection } from '@common/clients/client-connection';
import { type ClientDetails } from '@common/clients/client-details';
import { ClientDisconnectedError } from '@common/clients/client-disconnected-error';
import { sitePath } from '@common/session/site-path';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { ApplicationListComponent } from '@mobile/components/applications/application-list-component';
import { ApplicationPieChartComponent } from '@mobile/components/applications/application-pie-chart-component';
import { SummaryTrafficCounterComponent } from '@mobile/components/applications/summary-traffic-counter-component';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { ApplicationService } from '@mobile/site-services/application-service';
import { ClientListService } from '@mobile/site-services/client-list-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/**
 * Both parts are taken from the same value of the client, so they are always replaced together.
 */
interface Usage {
  client: ClientDetails;
  connection: ClientConnection;
}

/** The traffic of one of a client's connections in the last 24 hours, by application category. */
@Component({
  selector: 'app-client-stats',
  imports: [ApplicationListComponent, ApplicationPieChartComponent, SharedModule, SummaryTrafficCounterComponent],
  templateUrl: './client-stats-page.html',
})
export class ClientStatsPage {
  private readonly applicationService = inject(ApplicationService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly navController = inject(NavController);
  private readonly siteId = inject(SITE_ID);

  /**
   * Route parameters arrive decoded, so the id must be encoded again. An id such as "a/b" becomes
   * "a%2Fb" and stays one segment of the path.
   */
  protected readonly clientPath = `${sitePath(this.siteId)}/clients/client-overview/${encodeURIComponent(
    inject(ActivatedRoute).snapshot.params.id,
  )}`;
  /**
   * The router knows the current navigation only while it is running, so this must be read during
   * construction. If no state was passed, the first connection is used.
   */
  private readonly connectionIndex: number = inject(Router).currentNavigation()?.extras.state?.connectionIndex ?? 0;

  /** Keeps the last data when the client goes offline. */
  protected readonly usage = whileShown(
    inject(ClientListService)
      .getSelectedClient()
      .pipe(
        map((client) => this.toUsage(client)),
        tap((usage) => {
          // An error is reported only if there has been nothing to show so far. If the first value
          // has no connection, the handler is called. If a connection was shown and the next value
          // has none, the old data stay and no error is raised. The callback reads the field it
          // helps to initialize, so it must run only after whileShown has returned.
          if (!usage && !this.usage()) {
            this.errorHandler.handleError(new ClientDisconnectedError(undefined, this.siteId));
          }
        }),
        filter(isTruthy),
      ),
  );
  private readonly applicationsConfig = whileShown(inject(ApplicationsConfigDataSource).getFirstAnswer());
  /**
   * False until the configuration has arrived, as well as when the feature is off.
   */
  protected readonly isApplicationCategorizationEnabled = computed(
    () => !!this.applicationsConfig()?.isApplicationCategorizationEnabled,
  );
  protected readonly nonClickableCategoryIds = [ApplicationCategory.OTHER.id ?? ''];

  constructor() {
    // Read here for the page about a category, which this page can open.
    whileShown(
      inject(ApplicationsDataSource)
        .getFirstAnswer()
        .pipe(tap((container) => this.applicationService.setApplicationContainer(container))),
    );
  }

  /** The address names the client, too. Otherwise, the page about all clients would show if it is open below. */
  protected goToApplicationDetail(categoryId: string): void {
    // The id becomes a matrix parameter of the last segment. Without encoding, a semicolon or
    // slash in it would start another parameter or segment.
    const clientId = encodeURIComponent(this.usage()?.client.id ?? '');
    void this.navController.navigateForward(
      `${sitePath(this.siteId)}/applications/application-details/${encodeURIComponent(categoryId)};clientId=${clientId}`,
    );
  }

  /**
   * The connection is looked up by its position in each new value. With two connections, index 1
   * gives the second, and index 2 gives undefined, so the whole result is undefined.
   */
  private toUsage(client: ClientDetails | undefined): Usage | undefined {
    const connection = client?.clientConnections.at(this.connectionIndex);
    return client && connection && { client, connection };
  }
}
