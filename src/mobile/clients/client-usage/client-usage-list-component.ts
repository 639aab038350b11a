import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { defer } from 'rxjs';
import { type ApplicationCategory } from '@common/clients/application-category';
import { type ClientTrafficUsage } from '@common/clients/client-traffic-usage';
import { StatsDataSource } from '@common/clients/stats-data-source';
import { sitePath } from '@common/session/site-path';
import { LongListComponent } from '@mobile/components/long-list-component';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { SITE_ID } from '@mobile/site-services/site-id';

const SUMMARY_SIZE = 5;

/** The clients with the most traffic in a category of applications, in the last 24 hours. */
@Component({
  selector: 'app-client-usage-list',
  imports: [LongListComponent, SharedModule],
  templateUrl: './client-usage-list-component.html',
  styleUrl: './client-usage-list-component.scss',
  host: { '[class.loading]': '!stats()' },
})
export class ClientUsageListComponent {
  /** The SSID of a network, or "allNetworks". Later changes of this and of the category have no effect. */
  readonly networkId = input.required<string>();
  readonly applicationCategory = input<ApplicationCategory>();
  /** Whether to show only the first clients, with a link to all. */
  readonly isSummary = input(false, { transform: booleanAttribute });

  private readonly navController = inject(NavController);
  private readonly statsDataSource = inject(StatsDataSource);
  private readonly sitePath = sitePath(inject(SITE_ID));

  protected readonly stats = whileShown(
    defer(() => {
      // Each time the page is shown, the list is read at once, even if the last answer is only a moment old.
      this.statsDataSource.forceRefresh(false);
      return this.statsDataSource.getClientTrafficUsagePeriodically(this.networkId(), this.applicationCategory());
    }),
  );
  private readonly ranking = computed(
    () =>
      this.stats()
        ?.getAsClientTrafficUsage()
        .sort((one, other) => other.compareTo(one)) ?? [],
  );
  protected readonly clientUsage = computed(() =>
    this.isSummary() ? this.ranking().slice(0, SUMMARY_SIZE) : this.ranking(),
  );
  protected readonly showAllLinkVisible = computed(() => this.clientUsage().length < this.ranking().length);

  protected readonly byId = (_index: number, { clientId }: ClientTrafficUsage): string => clientId;

  protected goToClientOverview(clientId: string): void {
    void this.navController.navigateForward(`${this.sitePath}/clients/client-overview/${encodeURIComponent(clientId)}`);
  }

  protected goToClientTrafficUsage(): void {
    void this.navController.navigateForward(`${this.sitePath}/applications/client-traffic-usage`, {
      state: { networkId: this.networkId(), applicationCategory: this.applicationCategory() },
    });
  }
}
