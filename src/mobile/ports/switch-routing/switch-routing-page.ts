/*
 * Switches the router role of the current switch or stack and lists the active networks with their
 * routing state. A choice is shown at once through a local signal, which takes precedence over the
 * device until its write ends. The same choice goes through a subject that starts or ends a
 * waiting period, while the networks are polled to pick up the addresses. Selecting a network
 * opens its own page below this route.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map, type Observable, of, startWith, Subject, switchMap, timer } from 'rxjs';
import { type WiredNetwork } from '@common/networks/wired-network';
import { WiredNetworkDataSource } from '@common/networks/wired-network-data-source';
import { RestDataSource } from '@common/session/rest-data-source';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { NetworkService } from '@mobile/site-services/network-service';

/** Makes a switch or stack the router between the networks of the site, and shows which networks it is connected to. */
@Component({
  selector: 'app-switch-routing',
  imports: [SharedModule],
  templateUrl: './switch-routing-page.html',
})
export class SwitchRoutingPage {
  private readonly inventoryService = inject(InventoryService);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  private readonly route = inject(ActivatedRoute);

  protected readonly deviceEntity = computed(() => this.inventoryService.getCurrentDeviceEntitySummary());
  protected readonly entityPath = inject(InventoryNavigationService).getDeviceEntityDetailsPathFromDeviceEntity(
    this.deviceEntity()!,
  );
  /** The user's choice until the write is complete. */
  private readonly chosen = signal<{ isRouter: boolean } | undefined>(undefined);
  /**
   * While a choice is pending it wins, even if it is false: with { isRouter: false } chosen and
   * the device still a router, the result is false.
   */
  protected readonly isRouter = computed(() => !!(this.chosen() ?? this.deviceEntity())?.isRouter);

  private readonly latestNetworks = whileShown(inject(WiredNetworkDataSource).getPeriodicallyNonNull());
  /**
   * Until the first poll has answered, the list already held by NetworkService is shown.
   */
  protected readonly wiredNetworkList = computed(() =>
    (this.latestNetworks()?.getNetworks() ?? this.networkService.getWiredNetworkList()).filter(({ active }) => active),
  );
  /**
   * Each value replaces the waiting period before it. True starts a wait of one default polling
   * period; a false during that time cancels the timer and ends the wait immediately.
   */
  private readonly routerChanges = new Subject<boolean>();
  /** True for a while after the router was switched on, since it gets its addresses only then. */
  private readonly updateInProgress = toSignal(
    this.routerChanges.pipe(
      switchMap((isRouter) =>
        isRouter
          ? timer(RestDataSource.defaultPeriodMs).pipe(
              map(() => false),
              startWith(true),
            )
          : of(false),
      ),
    ),
  );
  /**
   * An empty list counts as waiting too, so it is not presented as a result.
   */
  protected readonly isWaiting = computed(
    () => this.updateInProgress() || !!this.deviceEntity()?.isSynchronizing() || !this.wiredNetworkList().length,
  );

  /**
   * The management network counts as routed whatever its own flag says.
   */
  protected isRoutingEnabled({ isManagement, isIpRoutingEnabled }: WiredNetwork): boolean {
    return isManagement || isIpRoutingEnabled;
  }

  protected getRoutingStateStr(network: WiredNetwork): string {
    if (!this.isRoutingEnabled(network)) {
      return 'routing.not-routable-label';
    }
    // Routing can be enabled before there is an address: isIpRoutingEnabled is true but
    // ipRoutingState is still empty, which gets a message of its own.
    return network.ipRoutingState ? 'routing.routable-label' : 'routing.no-ip-address-message';
  }

  /** The router's address in the network, such as "10.1.2.1/24". */
  protected getRoutingIpSubnetStr(network: WiredNetwork): string {
    return (this.isRoutingEnabled(network) && network.ipRoutingState?.getStr()) || '';
  }

  protected onRoutingEnabledChange(isRouter: boolean): void {
    // A new object for each choice, so that a write can recognize its own. If the user switches on
    // and then off, the end of the first write finds the second choice and leaves it in place.
    const choice = { isRouter };
    this.chosen.set(choice);
    this.routerChanges.next(isRouter);
    // A failed write ends the waiting period early. The added teardown runs after success and
    // failure alike, and the display then follows the device again.
    this.write(isRouter)
      .subscribe({ error: () => this.routerChanges.next(false) })
      .add(() => this.chosen.update((chosen) => (chosen === choice ? undefined : chosen)));
  }

  protected wiredNetworkSelected({ id }: WiredNetwork): void {
    void this.navController.navigateForward(['switch-routing-network', id], { relativeTo: this.route });
  }

  private write(isRouter: boolean): Observable<unknown> {
    const entity = this.deviceEntity()!;
    const { inventoryDataSource } = this.inventoryService;
    if (!entity.isStack()) {
      return isRouter ? inventoryDataSource.setAsRouter(entity) : inventoryDataSource.unsetAsRouter(entity);
    }
    // A stack is written as a whole. The flag is set on a clone, so the entity on display doesn't
    // change before the write.
    return this.inventoryService.updateDeviceStack(Object.assign(entity.clone(), { isRouter }));
  }
}
