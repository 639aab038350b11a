import { Component, Injectable, signal } from '@angular/core';
import { AllowList } from '@common/networks/allow-list';
import { AllowListDataSource } from '@common/networks/allow-list-data-source';
import { NetworksSummaryContainer } from '@common/networks/network-data-source';
import { AllowedClientsAllowListBaseService } from '@mobile/components/allow-lists/allowed-clients-allow-list-base-service';
import { AllowedClientsAllowListComponent } from '@mobile/components/allow-lists/allowed-clients-allow-list-component';
import { ExtendAllowListSearchComponent } from '@mobile/components/allow-lists/extend-allow-list-search-component';
import { ExtendAllowListSearchService } from '@mobile/components/allow-lists/extend-allow-list-search-service';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';
import { first, map, merge, NEVER } from 'rxjs';
import { pollSimulatedSite } from './simulated-site';

/**
 * Both services below refer to this one signal, so the search and the list work on the same state.
 * It sits at module level and therefore outlives the component. Its value is also the fallback if
 * no network has allowed clients.
 */
const allowList = signal(new AllowList({ id: '' }));

/** The allow list of the network "Machines" on the test bench, which is full. */
const fullAllowList$ = pollSimulatedSite(
  'networksSummary',
  NetworksSummaryContainer,
  'bench',
  'workshop@example.com',
).pipe(
  first(),
  map((container) => container.getNetworkList().find((network) => network.allowList?.allowedClients.length)),
  map((network) => network?.allowList ?? allowList()),
);

/**
 * Provided by the component and not in root, so each gallery instance creates its own service
 * around the shared signal.
 */
@Injectable()
class AllowedClients extends AllowedClientsAllowListBaseService {
  readonly allowList = allowList;
  protected readonly baseStringKey = 'wired-port-allow-list.';
  /**
   * Does nothing, so calling it leaves the gallery where it is.
   */
  goToExtendAllowList = () => {};
}

@Injectable()
class Search extends ExtendAllowListSearchService {
  readonly allowList = allowList;
  protected readonly baseStringKey = 'wired-port-allow-list.add-clients.';
  getEntityName = () => 'Machines';
}

/** The clients of an allow list, and the search for new ones. */
@Component({
  selector: 'app-gallery-allow-lists',
  imports: [AllowedClientsAllowListComponent, ExtendAllowListSearchComponent, SharedModule],
  providers: [
    { provide: SITE_ID, useValue: 'bench' },
    {
      provide: AllowListDataSource,
      useValue: { getPeriodicallyNonNull: () => merge(fullAllowList$, NEVER), update: () => fullAllowList$ },
    },
    { provide: AllowedClientsAllowListBaseService, useClass: AllowedClients },
    { provide: ExtendAllowListSearchService, useClass: Search },
  ],
  template: `
    <app-section-separator text="Search for clients" />
    <app-extend-allow-list-search />
    <app-section-separator text="Allowed clients" />
    <app-allowed-clients-allow-list />
  `,
})
export class GalleryAllowLists {}
