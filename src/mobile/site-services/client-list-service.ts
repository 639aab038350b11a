import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { ClientBlacklistDataSource } from '@common/clients/client-blacklist-data-source';
import { ClientDetailsDataSource } from '@common/clients/client-details-data-source';
import { ClientSummaryDataSource } from '@common/clients/client-summary-data-source';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { BlockedClient } from '@common/clients/blocked-client';
import { type ClientContainer } from '@common/clients/client-container';
import { type ClientDetails } from '@common/clients/client-details';
import { type ClientListItem } from '@common/clients/client-list-item';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { httpStatusOf } from '@common/session/connectivity-issue-service';
import { HttpConstants } from '@common/session/http-constants';
import { sitePath } from '@common/session/site-path';
import { type ListFilter } from '@common/vocabulary/list-filter';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { type NavigationTabItem } from '@mobile/components/navigation-tabs-component';
import { TranslateService } from '@ngx-translate/core';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  EMPTY,
  filter,
  finalize,
  type Observable,
  Subscription,
  tap,
} from 'rxjs';
import { SITE_ID } from './site-id';

export enum ClientListTab {
  CONNECTED = 0,
  BLOCKED = 1,
  WATCHLISTED = 2,
}

export enum ClientAction {
  BLOCK = 0,
  POWER_CYCLE = 1,
  ADD_TO_WATCHLIST = 2,
  REMOVE_FROM_WATCHLIST = 3,
}

export interface ClientFilter {
  filter: ListFilter<ClientListItem>;
  /** The title of the list with this filter: a translation key or a complete text. */
  label: string;
}

const MESSAGE_DURATION_MS = 3000;

/**
 * The clients of the open site, and the client whose page is open. Reads them again and again between `startPolling`
 * and `stopPolling`. Templates and `computed` that use them are updated by themselves.
 */
@Injectable()
export class ClientListService {
  private readonly clientBlacklistDataSource = inject(ClientBlacklistDataSource);
  private readonly clientSummaryDataSource = inject(ClientSummaryDataSource);
  private readonly clientDetailsDataSource = inject(ClientDetailsDataSource);
  private readonly inventoryDataSource = inject(InventoryDataSource);
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly logger = inject(LoggerService);
  private readonly notificationDisplay = inject(SilentNotificationDisplay);
  private readonly translateService = inject(TranslateService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly destroyRef = inject(DestroyRef);
  private readonly tabsPath = `${sitePath(inject(SITE_ID))}/tabs/clients`;

  private readonly clients = signal<ClientContainer | undefined>(undefined);
  private readonly blockedClients = signal<BlockedClient[]>([]);
  private readonly heldFilter = signal<ClientFilter | undefined>(undefined);
  private readonly heldWatchlistFilter = signal<ClientFilter | undefined>(undefined);
  private readonly shownClients = computed(() => applyFilter(this.clients()?.getSortedClientList(), this.heldFilter()));
  private readonly shownWatchlist = computed(() =>
    applyFilter(this.clients()?.getSortedClientsWatchlisted(), this.heldWatchlistFilter()),
  );
  private readonly hasRoomOnWatchlist = computed(
    () => !!this.clients()?.canAddWatchlistClient(this.capabilitiesService.maxWatchlistClientNumber),
  );
  private readonly tabs = computed((): NavigationTabItem[] => [
    this.toTab(ClientListTab.CONNECTED, 'kob-client', 'client-list', this.clientList),
    this.toTab(ClientListTab.WATCHLISTED, 'kob-client-watchlist', 'client-watchlist', this.clientsWatchlisted),
    this.toTab(ClientListTab.BLOCKED, 'kob-client-blocked', 'block-client-list', this.blockedList),
  ]);

  private readonly selectedClient = new BehaviorSubject<ClientDetails | undefined>(undefined);
  private readonly currentClient = toSignal(this.selectedClient, { requireSync: true });
  /** Already set while the client is being read. */
  private currentClientId?: string;
  private polling = Subscription.EMPTY;

  /** Whether the clients have been read. */
  get clientListReady(): boolean {
    return !!this.clients();
  }

  /** The clients that are online and pass the filter. */
  get clientList(): ClientListItem[] {
    return this.shownClients();
  }

  get clientsWatchlisted(): ClientListItem[] {
    return this.shownWatchlist();
  }

  get blockedList(): BlockedClient[] {
    return this.blockedClients();
  }

  get clientFilter(): ClientFilter | undefined {
    return this.heldFilter();
  }

  get clientWatchlistFilter(): ClientFilter | undefined {
    return this.heldWatchlistFilter();
  }

  get canAddWatchlistClient(): boolean {
    return this.hasRoomOnWatchlist();
  }

  /** The tabs of the client pages, each with the number of its clients. */
  get topNavigationTabs(): NavigationTabItem[] {
    return this.tabs();
  }

  startPolling(): void {
    this.stopPolling();
    this.polling = combineLatest([
      this.clientBlacklistDataSource.getPeriodicallyNonNull(),
      this.clientSummaryDataSource.getPeriodicallyNonNull(),
    ])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([{ sortedBlacklistedClient }, clients]) => {
        this.blockedClients.set(sortedBlacklistedClient);
        this.clients.set(clients);
        this.refreshSelectedClient();
      });
  }

  stopPolling(): void {
    this.polling.unsubscribe();
  }

  setFiltering(clientFilter: ClientFilter): void {
    this.heldFilter.set(clientFilter);
    this.clientSummaryDataSource.forceRefresh(false);
  }

  setWatchlistFiltering(clientFilter: ClientFilter): void {
    this.heldWatchlistFilter.set(clientFilter);
    this.clientSummaryDataSource.forceRefresh(false);
  }

  resetFiltering(): void {
    this.heldFilter.set(undefined);
    this.heldWatchlistFilter.set(undefined);
    this.clientSummaryDataSource.forceRefresh(false);
  }

  getCurrentClient(): ClientDetails | undefined {
    return this.currentClient();
  }

  getSelectedClient(): Observable<ClientDetails | undefined> {
    return this.selectedClient.asObservable();
  }

  setSelectedClient(client: ClientDetails | undefined): void {
    this.currentClientId = client?.id;
    this.selectedClient.next(client);
  }

  /**
   * Emits undefined if the client doesn't exist any more. Completes without a value if the client can't be read, or if
   * another one was selected meanwhile.
   */
  setSelectedClientById(id: string): Observable<ClientDetails | undefined> {
    this.currentClientId = id;
    return this.clientDetailsDataSource.getClientDetailsWithNull(id).pipe(
      filter(() => id === this.currentClientId),
      tap((client) => client && this.setSelectedClient(client)),
      // Also runs if the user has cancelled the navigation.
      finalize(() => {
        if (id === this.currentClientId) {
          this.currentClientId = this.selectedClient.value?.id;
        }
      }),
    );
  }

  clearClient(): void {
    this.setSelectedClient(undefined);
  }

  /**
   * Completes without a value after a failure, which has been shown already. If the client doesn't exist any more, it
   * is deselected.
   */
  performAction(action: ClientAction, client: ClientListItem | ClientDetails): Observable<unknown> {
    const { command, toastKey, errorText } = this.prepare(action, client);
    const message = this.replacePipe.transform(this.translateService.instant(toastKey) as string, {
      clientName: client.name,
    });
    return command.pipe(
      tap(() => client.name && this.tell(message)),
      catchError((error) => {
        this.logger.error(`${errorText} : ${logText(error)}`);
        if (client.id === this.currentClientId && httpStatusOf(error) === HttpConstants.HTTP_STATUS_NOT_FOUND) {
          this.clearClient();
        }
        return EMPTY;
      }),
    );
  }

  private refreshSelectedClient(): void {
    const id = this.selectedClient.value?.id;
    // Otherwise another client is being read at the moment.
    if (id && id === this.currentClientId) {
      this.setSelectedClientById(id).pipe(takeUntilDestroyed(this.destroyRef)).subscribe();
    }
  }

  private prepare(
    action: ClientAction,
    client: ClientListItem | ClientDetails,
  ): { command: Observable<unknown>; toastKey: string; errorText: string } {
    switch (action) {
      case ClientAction.BLOCK:
        return {
          command: this.clientSummaryDataSource.showSetting(
            client.id,
            { isBlacklisted: true },
            this.clientBlacklistDataSource.create(
              new BlockedClient({ macAddress: client.macAddress.getFormattedStr() }),
            ),
          ),
          toastKey: 'clients-list.toast-blocked',
          errorText: 'Failed to block client',
        };
      case ClientAction.POWER_CYCLE:
        return {
          command: this.clientSummaryDataSource.showSetting(
            client.id,
            { connectedToPorts: [{ portNumber: client.portNumber!, isPowerCycling: true }] },
            this.inventoryDataSource.powerCyclePort(client.deviceId!, client.portNumber!),
          ),
          toastKey: 'clients-list.toast-power-cycling',
          errorText: 'Failed to power cycle the port of client',
        };
      case ClientAction.ADD_TO_WATCHLIST:
        return {
          command: this.clientDetailsDataSource.addClientToWatchlist(client.id),
          toastKey: 'clients-list.toast-watchlist.add',
          errorText: 'Failed to add client to watchlist',
        };
      case ClientAction.REMOVE_FROM_WATCHLIST:
        return {
          command: this.clientDetailsDataSource.removeClientFromWatchlist(client.id),
          toastKey: 'clients-list.toast-watchlist.remove',
          errorText: 'Failed to remove client from watchlist',
        };
    }
  }

  private tell(messageKey: string): void {
    this.notificationDisplay.showNotification({ messageKey, delayedHide: true, hideDelay: MESSAGE_DURATION_MS });
  }

  private toTab(tab: ClientListTab, iconClass: string, page: string, list: unknown[]): NavigationTabItem {
    const count = this.translateService.instant('clients-list.popup-selected-list.label') as string;
    return {
      id: `${tab}`,
      text: this.clientListReady ? this.replacePipe.transform(count, { clientCount: list.length }) : '',
      label: this.translateService.instant(`clients-list.tabs.${page}`),
      iconClass,
      route: `${this.tabsPath}/${page}`,
    };
  }
}

const applyFilter = (clients: ClientListItem[] = [], clientFilter: ClientFilter | undefined): ClientListItem[] =>
  clientFilter?.filter.applyFilter(clients) ?? clients;
