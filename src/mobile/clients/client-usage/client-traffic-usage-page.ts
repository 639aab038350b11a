/*
 * Takes the category and the network from the state of the navigation that opens the page, as the
 * usage list's link to all clients passes them. Without that state, the category stays undefined
 * and the filter for all networks applies. Going back is given the applications page as its path.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { type ApplicationCategory } from '@common/clients/application-category';
import { SharedModule } from '@mobile/components/shared-module';
import { goingBack } from '@mobile/components/going-back';
import { sitePath } from '@common/session/site-path';
import { ApplicationService } from '@mobile/site-services/application-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { ClientUsageListComponent } from './client-usage-list-component';

/** All clients with traffic in a category of applications. Those with the most traffic come first. */
@Component({
  selector: 'app-client-traffic-usage',
  imports: [ClientUsageListComponent, SharedModule],
  templateUrl: './client-traffic-usage-page.html',
  styleUrl: './client-traffic-usage-page.scss',
})
export class ClientTrafficUsagePage {
  /**
   * Must be read during construction, since the router forgets the navigation once it has ended.
   * It also has to stay above the two fields whose initializers use it.
   */
  private readonly state = inject(Router).currentNavigation()?.extras.state;
  private readonly goingBack = goingBack();
  protected readonly applicationsPath = `${sitePath(inject(SITE_ID))}/applications`;

  protected readonly applicationCategory: ApplicationCategory | undefined = this.state?.applicationCategory;
  protected readonly networkId: string = this.state?.networkId ?? ApplicationService.ALL_NETWORKS_FILTER;

  protected goBack(): void {
    void this.goingBack(this.applicationsPath);
  }
}
