import { computed, inject, Injectable, type WritableSignal } from '@angular/core';
import { type AllowList } from '@common/networks/allow-list';
import { type AllowListClient } from '@common/networks/allow-list-client';
import { AllowListDataSource } from '@common/networks/allow-list-data-source';
import { AllowListStatus } from '@common/networks/allow-list-status';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { type Observable } from 'rxjs';

/** The data and actions of a page that shows the clients of an allow list. Each page provides its own subclass. */
@Injectable()
export abstract class AllowedClientsAllowListBaseService {
  /** The subclass decides where the list is stored. */
  abstract readonly allowList: WritableSignal<AllowList>;
  /** The common start of the keys of all texts of the page, with a full stop at its end. */
  protected abstract readonly baseStringKey: string;

  protected readonly allowListDataSource: AllowListDataSource = inject(AllowListDataSource);
  protected readonly siteId = inject(SITE_ID);
  private readonly selectedSiteService = inject(SelectedSiteService);

  readonly canAddNewClients = computed(
    () => this.hasSlidableItems() && this.allowList().allowListState !== AllowListStatus.MAX_ALLOWED_CLIENTS_REACHED,
  );

  /** Opens the search for new clients. */
  abstract goToExtendAllowList(): void;

  hasSlidableItems(): boolean {
    return this.selectedSiteService.isUserAdministratorOnSite();
  }

  getNoEntries(): string {
    return `${this.baseStringKey}text-allow-list-empty`;
  }

  onRemoveAllowedClient(client: AllowListClient): void {
    this.getRemoveFromAllowListObservable(client).subscribe({
      next: (allowList) => this.allowList.set(allowList),
      error: () => {},
    });
  }

  protected getRemoveFromAllowListObservable({ macAddress }: AllowListClient): Observable<AllowList> {
    return this.allowListDataSource.removeFromAllowList(this.allowList().id, [macAddress.getValue()], {
      siteId: this.siteId,
    });
  }
}
