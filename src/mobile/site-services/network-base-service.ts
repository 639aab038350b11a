import { type DestroyRef, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { WiredNetworkDataSource } from '@common/networks/wired-network-data-source';
import { type SharedServiceGroup } from '@common/networks/shared-service-group';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type WiredNetworkContainer } from '@common/networks/wired-network-container';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { untilShown } from '@common/vocabulary/until-shown';
import { SILENTLY } from '@common/session/resource-reader';
import { type RestDataSource } from '@common/session/rest-data-source';
import { RunningCommands } from '@common/session/running-commands';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { PopupService } from '@mobile/components/popups/popup-service';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { catchError, filter, firstValueFrom, map, type Observable, of, switchMap, tap, throwError } from 'rxjs';
import { NetworkService } from './network-service';
import { SITE_ID } from './site-id';

export enum NetworkMoreAction {
  DELETE = 0,
}

/** Whether each service of other networks is shared with this network, by the id of the service. */
const sharingOf = (network?: WiredNetwork | WirelessNetwork): Map<string, boolean> =>
  new Map(network?.otherNetworkSharedServices.map(({ id, isShared }) => [id, isShared]));

/** The editor of one network. Its pages change a clone, which is compared with the original to find the changes. */
export abstract class NetworkBaseService<Network extends WiredNetwork | WirelessNetwork> {
  protected readonly capabilities = inject(CapabilitiesService);
  protected readonly networkService = inject(NetworkService);
  protected readonly wiredNetworkDataSource = inject(WiredNetworkDataSource);
  protected readonly popupService = inject(PopupService);
  private readonly runningCommands = inject(RunningCommands);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly loggerService = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);
  private readonly translateService = inject(TranslateService);
  protected readonly siteId = inject(SITE_ID);

  /** The data source that writes the network. */
  protected abstract readonly networkConfigDataSource: Pick<RestDataSource<unknown>, 'create' | 'update' | 'delete'>;

  /** The path of the editor's first page. The other pages are below it. */
  protected abstract readonly overviewPage: string;

  /** Whether the first page shows its menu with more actions. */
  isMoreActions = false;

  private readonly savedNetwork = signal<Network | undefined>(undefined, { equal: () => false });
  private readonly networkUnderEdit = signal<Network | undefined>(undefined, { equal: () => false });
  private openOverview?: DestroyRef;

  /** Whether `networks` has the new network. One with the same name may belong to another user. */
  protected abstract isIn(networks: WiredNetworkContainer): boolean;

  /** The id of the wired network through which shared services are written. */
  abstract get wiredNetworkId(): string | null | undefined;

  get overviewPath(): string {
    const { id } = this.originalNetwork;
    return `${sitePath(this.siteId)}/network/${this.overviewPage}${id ? `/${encodeURIComponent(id)}` : ''}`;
  }

  /** The network in the cloud. */
  get originalNetwork(): Network {
    return this.savedNetwork()!;
  }

  set originalNetwork(network: Network) {
    this.savedNetwork.set(network);
  }

  /** The clone that the pages change. After a change, assign it again to update the templates. */
  get network(): Network {
    return this.networkUnderEdit()!;
  }

  set network(network: Network) {
    this.networkUnderEdit.set(network);
  }

  /**
   * Called by the overview page with its own `DestroyRef`. Some of the pages that it opens aren't below it in the
   * routes, so on the way back the guard runs again. As long as the overview page exists, the guard must not replace
   * the network that the user is editing.
   */
  keepNetworkFor(overviewPage: DestroyRef): void {
    this.openOverview = overviewPage;
  }

  hasChanges(): boolean {
    return !this.originalNetwork.isEqual(this.network);
  }

  /**
   * Writes the network, or makes it if it is new. When this ends, all pages show the new state: a written network shows
   * at once, and after a new one the list is read again. If it fails, the page can be closed, too.
   */
  saveNetwork({ inBackground = false } = {}): Observable<unknown> {
    const { id } = this.originalNetwork;
    const options = { siteId: this.siteId, inBackground };
    const write = id
      ? this.networkConfigDataSource.update(this.network, options)
      : this.networkConfigDataSource.create(this.network, { ...options, findOutcome: () => this.findNewNetwork() });
    return write.pipe(
      switchMap((answer) => (id ? of(answer) : this.readNewNetwork())),
      tap(() => this.capabilities.forceRefresh()),
      catchError((error) => {
        this.loggerService.error(`Network Configuration error: ${logText(error)}`);
        // The network may have been deleted.
        this.networkService.forceRefresh();
        return throwError(() => error);
      }),
    );
  }

  hasSharedServicesChanged(groups: SharedServiceGroup[]): boolean {
    const known = sharingOf(this.originalNetwork);
    return groups.some(({ id, isShared }) => isShared !== !!known.get(id));
  }

  /**
   * Shared services are written by a command of their own, all groups together. Groups that the user hasn't changed are
   * written as the cloud has them by then.
   */
  updateSharedServices(groups: SharedServiceGroup[]): void {
    const { originalNetwork, network, siteId, wiredNetworkId } = this;
    if (!wiredNetworkId || !this.hasSharedServicesChanged(groups)) {
      return;
    }
    const before = originalNetwork.otherNetworkSharedServices;
    const known = sharingOf(originalNetwork);
    const unchanged = groups.filter(({ id, isShared }) => isShared === !!known.get(id));
    const take = (services: SharedServiceGroup[]) => {
      originalNetwork.otherNetworkSharedServices = services;
      network.otherNetworkSharedServices = services.map((group) => group.clone());
    };
    const retake = (services: SharedServiceGroup[]) => {
      // Otherwise the user has made another choice meanwhile.
      if (originalNetwork.otherNetworkSharedServices === groups) {
        take(services);
      }
    };
    const readSharing = this.wiredNetworkDataSource
      .readRecord(originalNetwork, { siteId })
      .pipe(map((stored) => sharingOf(stored?.model as Network | undefined)));
    const findOutcome = () =>
      readSharing.pipe(filter((latest) => groups.every(({ id, isShared }) => isShared === !!latest.get(id))));
    const write = readSharing.pipe(
      catchError(() => of(known)),
      switchMap((latest) => {
        unchanged.forEach((group) => (group.isShared = latest.get(group.id) ?? group.isShared));
        retake(groups);
        const options = { siteId, inBackground: true, findOutcome };
        return this.wiredNetworkDataSource.updateSharedServiceList(wiredNetworkId, groups, options);
      }),
    );
    take(groups);
    const command = this.runningCommands.inTurn(`shared services of ${siteId}/${wiredNetworkId}`, groups, write);
    // The services are shared with a wired network and all wireless networks that belong to it.
    const carrier = this.networkService.getWiredNetworkList().find(({ id }) => id === wiredNetworkId);
    const networks = carrier ? [carrier, ...carrier.wirelessNetworks] : [];
    this.wiredNetworkDataSource.showSharing(networks, groups, command, { siteId }).subscribe({
      next: () => {
        for (const { name, isShared } of groups) {
          this.loggerService.info(`Changed state of shared service: ${name} to ${isShared}`);
        }
      },
      error: (error) => {
        retake(before);
        this.loggerService.error(`Failed to change state of shared service: ${logText(error)}`);
      },
    });
  }

  async onMoreActions(event: Event): Promise<void> {
    const label = this.translateService.instant('network-overview.more-actions.delete') as string;
    await this.onActionSelected(await this.popupService.choose(event, [{ id: NetworkMoreAction.DELETE, label }]));
  }

  abstract onActionSelected(item: MoreMenuItem<NetworkMoreAction> | undefined): Promise<void>;

  /** Leaves the page even if the deletion has failed: the list shows whether the network still exists. */
  async deleteNetwork(): Promise<void> {
    const { url } = this.router;
    const sign = await this.loadingSpinnerService.present();
    const isAnswered = await firstValueFrom(this.sendDeletion(), { defaultValue: false });
    // Closes only this sign. If another page is on screen by now, it may show a sign of its own.
    await sign.dismiss();
    if (isAnswered) {
      this.capabilities.forceRefresh();
      // If the page was opened from outside the app, there is no page to go back to.
      if (this.router.url === url && !(await this.navController.pop())) {
        await this.navController.navigateBack(`${sitePath(this.siteId)}/network/network-list`);
      }
    }
  }

  /** Reads the list until it has the new network. Otherwise the user might make the network again. */
  private readNewNetwork(): Observable<unknown> {
    return this.networkService
      .getWiredNetworkListOnce()
      .pipe(untilShown(() => this.isIn(this.networkService.getCachedWiredNetworkContainer()!)));
  }

  private findNewNetwork(): Observable<unknown> {
    return this.wiredNetworkDataSource.getOnce(SILENTLY).pipe(filter((networks) => this.isIn(networks)));
  }

  /** Whether the list shows what the deletion of this network has done to others. */
  protected isDeletionShown(): boolean {
    return true;
  }

  protected isKeptForOverview(id: string | undefined): boolean {
    return this.openOverview?.destroyed === false && this.originalNetwork?.id === id;
  }

  protected canOfferDeletion(): boolean {
    return this.selectedSiteService.isUserAdministratorOnSite() && this.originalNetwork.isDeletable;
  }

  protected async confirmDeletion(message: string): Promise<void> {
    await this.popupService.ask({
      message,
      buttonItems: [
        { text: 'popup-confirm.button-cancel' },
        { text: 'popup-confirm.button-delete', handler: () => void this.deleteNetwork() },
      ],
    });
  }

  private sendDeletion(): Observable<true> {
    return this.networkConfigDataSource.delete(this.originalNetwork, { siteId: this.siteId }).pipe(
      switchMap(() => this.networkService.getWiredNetworkListOnce().pipe(untilShown(() => this.isDeletionShown()))),
      map((): true => {
        this.loggerService.info(`Deleted network: ${this.network.id}`);
        return true;
      }),
      catchError((error) => {
        this.loggerService.error(`Failed to delete network: ${logText(error)}`);
        return of<true>(true);
      }),
    );
  }
}
