/*
 * Shows one client, follows its changes, saves a new name on leaving and offers further actions in
 * a menu. The client comes from ClientListService, whose selection is shared with other pages, so
 * the page holds on to the client it was opened with and ignores others. The name field follows
 * the client until the user types. From then on the typed text wins, until it has been saved or is
 * dropped because the page closes. Closing also counts as leaving, so the state of the field must
 * be settled before that.
 */
import { Component, computed, DestroyRef, effect, ErrorHandler, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { type ViewWillLeave } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, filter, tap } from 'rxjs';
import { Client } from '@common/clients/client';
import { ClientDetailsDataSource } from '@common/clients/client-details-data-source';
import { ClientDisconnectedError } from '@common/clients/client-disconnected-error';
import { type Alert } from '@common/monitoring/alert';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { CustomValidators } from '@common/validation/custom-validators';
import { cloneOf } from '@common/vocabulary/clone-of';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { AlertStatusComponent } from '@mobile/components/alert-status-component';
import { goingBack } from '@mobile/components/going-back';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown, whileShown } from '@mobile/components/while-shown';
import { ClientAction, ClientListService } from '@mobile/site-services/client-list-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { ClientConnectionsComponent } from './client-connections-component';

/**
 * The first value is 0, so an id has to be compared and can't be tested for truth.
 */
export enum ClientOverviewAction {
  BLOCK_CLIENT_ACTION = 0,
  RESERVE_IP = 1,
  POWER_CYCLE_PORT = 2,
  ADD_TO_WATCHLIST = 3,
  REMOVE_FROM_WATCHLIST = 4,
}

/** The page about one client: its name, its connections and their quality. */
@Component({
  selector: 'app-client-overview',
  imports: [AlertStatusComponent, ClientConnectionsComponent, SharedModule],
  templateUrl: './client-overview-page.html',
  styleUrl: './client-overview-page.scss',
})
export class ClientOverviewPage implements ViewWillLeave {
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly clientDetailsDataSource = inject(ClientDetailsDataSource);
  private readonly clientListService = inject(ClientListService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly logger = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);
  private readonly translateService = inject(TranslateService);
  private readonly goingBack = goingBack();
  private readonly isShown = isPageShown();
  /**
   * Read once, when the page is created.
   */
  private readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();
  private readonly siteId = inject(SITE_ID);
  private readonly sitePath = sitePath(this.siteId);

  protected readonly clientListPath = `${this.sitePath}/tabs/clients/client-list`;
  protected readonly NAME_MAX_LENGTH = Client.NAME_MAX_LENGTH;

  /**
   * The client that the guard has selected. Kept here, since another client is already selected while its page is being
   * opened.
   */
  private readonly openedClient = this.clientListService.getCurrentClient()!;
  /**
   * A missing client is reported before the filter, which would otherwise swallow it. The filter
   * then lets only the opened client through, so the page keeps its last known state if the client
   * disappears or another one is selected.
   */
  private readonly selectedClient = whileShown(
    this.clientListService.getSelectedClient().pipe(
      tap((client) => client || this.errorHandler.handleError(new ClientDisconnectedError(this.client(), this.siteId))),
      filter((client) => client?.id === this.openedClient.id),
    ),
  );
  /**
   * Never undefined, as the opened client fills the gap until the first answer.
   */
  protected readonly client = computed(() => this.selectedClient() ?? this.openedClient);

  private readonly clientName = new FormControl(this.openedClient.name, {
    nonNullable: true,
    validators: [Validators.required, CustomValidators.maxSize(Client.NAME_MAX_LENGTH)],
  });
  protected readonly clientForm = new FormGroup({ clientName: this.clientName });
  /**
   * The value and the errors of a form control aren't signals. This one changes with each event of
   * the form and makes nameError compute again.
   */
  private readonly nameEvents = toSignal(this.clientForm.events);
  private readonly refusedName = signal<string | undefined>(undefined);
  protected readonly nameError = computed(() => {
    this.nameEvents();
    // The refusal is shown only while the field still holds the refused text. If "Printer" was
    // refused, typing "Printer 2" brings back the ordinary validation, and returning to "Printer"
    // shows the refusal again.
    return this.refusedName() === this.clientName.value
      ? 'client-overview.error-client-name'
      : CustomValidators.getErrorStr(this.clientName.errors);
  });

  protected readonly moreMenuItems = computed((): MoreMenuItem<ClientOverviewAction>[] => {
    const client = this.client();
    const { isGatewayConfigurationSupported, isDhcpIpReservationSupported, isPortPowerCycleSupported } =
      this.capabilitiesService;
    const canReserveIp =
      this.isAdministrator &&
      client.isOnline &&
      client.canReserveIpAddress &&
      isGatewayConfigurationSupported &&
      isDhcpIpReservationSupported;
    // Not offered again while a power cycle is still running.
    const canPowerCycle = isPortPowerCycleSupported && client.isPoweredByPort && !client.isPowerCycling;
    // Each entry holds the condition, the action, the translation key and optional extras. The
    // order here is the order in the menu. The two watchlist entries exclude each other.
    const offers: [boolean, ClientOverviewAction, string, Partial<MoreMenuItem>?][] = [
      [
        this.isAdministrator && client.isWatchlisted,
        ClientOverviewAction.REMOVE_FROM_WATCHLIST,
        'client-overview.more-actions.watchlist-remove',
      ],
      [
        this.isAdministrator && !client.isWatchlisted && this.clientListService.canAddWatchlistClient,
        ClientOverviewAction.ADD_TO_WATCHLIST,
        'client-overview.more-actions.watchlist-add',
      ],
      [client.isWireless, ClientOverviewAction.BLOCK_CLIENT_ACTION, 'client-overview.more-actions.block'],
      [
        canReserveIp,
        ClientOverviewAction.RESERVE_IP,
        'client-overview.reserve-ip',
        { route: this.getReserveIpUrl(), routeOptions: { state: { saveWithButton: true } } },
      ],
      [canPowerCycle, ClientOverviewAction.POWER_CYCLE_PORT, 'client-overview.more-actions.power-cycle'],
    ];
    // The extras are spread first, so they can't replace the id or the label. Entries without
    // extras spread undefined, which adds nothing.
    return offers
      .filter(([isOffered]) => isOffered)
      .map(([, id, label, way]) => ({ ...way, id, label: this.translateService.instant(label) as string }));
  });

  constructor() {
    effect(() => {
      const { name } = this.client();
      // Without the check for pristine, the next answer from the cloud would overwrite a name that
      // is being typed. The comparison avoids a reset, and its form events, if nothing has
      // changed.
      if (this.clientName.pristine && this.clientName.value !== name) {
        this.clientName.reset(name);
      }
    });
    inject(DestroyRef).onDestroy(() => {
      // If another client's page is being opened, that client is already selected when this page
      // is destroyed. Clearing without this check would take it away from the new page.
      if (this.clientListService.getCurrentClient()?.id === this.openedClient.id) {
        this.clientListService.clearClient();
      }
    });
  }

  /**
   * Also runs when a further page is opened on top of this one, so a typed name is saved then as
   * well.
   */
  ionViewWillLeave(): void {
    this.updateClientName();
  }

  protected async onMoreActions(event: Event): Promise<void> {
    const item = await this.popupService.choose(event, this.moreMenuItems());
    // Closing the menu without a choice gives undefined and matches no case. The reservation of an
    // address has no case because its entry has a route.
    switch (item?.id) {
      case ClientOverviewAction.BLOCK_CLIENT_ACTION:
        // The page closes without waiting for the outcome of the request. The same goes for the
        // power cycle.
        this.perform(ClientAction.BLOCK);
        this.close();
        break;
      case ClientOverviewAction.POWER_CYCLE_PORT:
        this.perform(ClientAction.POWER_CYCLE);
        this.close();
        break;
      case ClientOverviewAction.ADD_TO_WATCHLIST:
        this.perform(ClientAction.ADD_TO_WATCHLIST);
        break;
      case ClientOverviewAction.REMOVE_FROM_WATCHLIST:
        // Here the page waits for success, since a client that is online stays on view.
        this.perform(ClientAction.REMOVE_FROM_WATCHLIST, () => {
          // An offline client is known only while it is on the watchlist: its page closes, and no typed name is saved.
          if (!this.client().isOnline) {
            // Has to come before the closing: leaving the page saves the field if it is dirty.
            this.clientName.markAsPristine();
            this.close();
          }
        });
        break;
    }
  }

  protected showAlertDetails({ id }: Alert): void {
    void this.navController.navigateForward(`${this.sitePath}/alert-details/${encodeURIComponent(id)}`);
  }

  private perform(action: ClientAction, onSuccess?: () => void): void {
    this.clientListService.performAction(action, this.client()).subscribe(onSuccess);
  }

  private close(): void {
    // The call may come after a request, when the user is already elsewhere. Going back would then
    // leave the wrong page.
    if (this.isShown()) {
      void this.goingBack(this.clientListPath);
    }
  }

  /**
   * Called for each client, even if no reservation is offered, because the list of offers is built
   * completely before it is filtered. It therefore has to cope with a missing network id.
   */
  private getReserveIpUrl(): string {
    const { macAddress, managementIpNetworkId } = this.client();
    const network = `network/network-wired-overview/${encodeURIComponent(managementIpNetworkId ?? '')}`;
    const page = `wired-network-ip-assignment/wired-network-edit-ip-reservation`;
    return `${this.sitePath}/${network}/${page}/${encodeURIComponent(macAddress.getValue())}`;
  }

  private updateClientName(): void {
    const client = this.client();
    const { dirty, valid, value } = this.clientName;
    // Saves only what the user has typed, what passes validation and what differs from the known
    // name.
    if (!dirty || !valid || value === client.name) {
      return;
    }
    // Sends a copy, so that the client shown elsewhere keeps its old name until the cloud has
    // accepted the new one.
    this.clientDetailsDataSource
      .update(Object.assign(cloneOf(client), { name: value }), { siteId: this.siteId, inBackground: true })
      .pipe(
        tap(() => {
          this.logger.debug('Client name successfully saved');
          // Puts the accepted name into the client object itself, so that leaving again before the
          // next answer finds no difference and sends nothing.
          client.name = value;
          this.refusedName.set(undefined);
          // The user may have come back and typed on during the request. If "Desk" was saved while
          // the field already says "Desk 2", the field stays dirty and the next leaving saves
          // "Desk 2".
          if (this.clientName.value === value) {
            this.clientName.markAsPristine();
          }
        }),
        catchError((error) => {
          this.logger.error(`Failed to update client name: ${logText(error)}`);
          // The field keeps its text and stays dirty, so the message can be shown next to it and
          // the next leaving tries again.
          this.refusedName.set(value);
          // Completes the stream, so that the error, which is already logged, doesn't surface as
          // an unhandled one.
          return EMPTY;
        }),
      )
      .subscribe();
  }
}
