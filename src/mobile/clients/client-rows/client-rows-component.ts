/*
 * Decides which actions a client's row offers and passes the chosen one to the client list
 * service. The conditions combine the state of the client, the kind of list, the user's rights and
 * what the site supports. They are evaluated anew for each client, except for the rights, which
 * are read once when the component is created.
 */
import { booleanAttribute, Component, inject, input, signal } from '@angular/core';
import { type IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { type ClientListItem } from '@common/clients/client-list-item';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { LongListComponent } from '@mobile/components/long-list-component';
import { SharedModule } from '@mobile/components/shared-module';
import { ClientAction, ClientListService } from '@mobile/site-services/client-list-service';
import { ClientListRowItemComponent } from './client-list-row-item-component';

/** A list of clients. A row can be slid open to show actions for the client. */
@Component({
  selector: 'app-client-rows',
  imports: [ClientListRowItemComponent, LongListComponent, SharedModule],
  templateUrl: './client-rows-component.html',
})
export class ClientRowsComponent {
  readonly clients = input.required<ClientListItem[]>();
  /** Whether the list is the watchlist. Then the action removes a client from it instead of adding it. */
  readonly isWatchlist = input(false, { transform: booleanAttribute });

  private readonly clientListService = inject(ClientListService);
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();

  /**
   * A template can reach only members of its class, so the enum is made one.
   */
  protected readonly ClientAction = ClientAction;
  protected readonly isClientNavigationInProgress = signal(false);

  /**
   * The key is the id and not the index, so a client keeps its key when a new array puts it at
   * another position.
   */
  protected readonly byId = (_index: number, { id }: ClientListItem): string => id;

  /**
   * A user who isn't an administrator gets false from both watchlist checks, so the last condition
   * decides. A wired client with isPowerCycling true then can't be slid open, whatever isBlocked
   * says. A wireless one is held shut by isBlocked alone.
   */
  protected showItemSliding(client: ClientListItem): boolean {
    return (
      this.showAddWatchlistButton(client) ||
      this.showRemoveWatchlistButton() ||
      (client.isWired ? !client.isPowerCycling : !client.isBlocked)
    );
  }

  protected showAddWatchlistButton({ isWatchlisted }: ClientListItem): boolean {
    return this.isAdministrator && !isWatchlisted && this.clientListService.canAddWatchlistClient;
  }

  protected showRemoveWatchlistButton(): boolean {
    return this.isAdministrator && this.isWatchlist();
  }

  protected showPowerCycleButton({ isWired, isPoweredByPort, isPowerCycling }: ClientListItem): boolean {
    return isWired && isPoweredByPort && !isPowerCycling && this.capabilitiesService.isPortPowerCycleSupported;
  }

  /**
   * The action starts without waiting for the row to finish closing.
   */
  protected perform(action: ClientAction, client: ClientListItem, row: IonItemSliding): void {
    void row.close();
    this.clientListService.performAction(action, client).subscribe();
  }
}
