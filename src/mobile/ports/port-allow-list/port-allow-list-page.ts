/*
 * Lets the user lock or unlock a port and leads to the clients that may use it. The wanted state
 * is kept apart from the stored state, which comes from the shared PortAllowListService, and the
 * difference between them decides what the page shows. Applying sends the device details with the
 * changed list, puts the answer into the service and then aligns the wanted state with the stored
 * one. The device, the port and its network situation are read once, at construction.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { DeviceDetailsDataSource } from '@common/devices/device-details-data-source';
import { AllowListStatus } from '@common/networks/allow-list-status';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { cloneOf } from '@common/vocabulary/clone-of';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { NetworkService } from '@mobile/site-services/network-service';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { PortAllowListService } from './port-allow-list-service';

/** Locks a port or link aggregation, so that only chosen clients and devices can use it, or unlocks it. */
@Component({
  selector: 'app-port-allow-list',
  imports: [SharedModule],
  templateUrl: './port-allow-list-page.html',
})
export class PortAllowListPage {
  private readonly deviceDetailsDataSource = inject(DeviceDetailsDataSource);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  private readonly portAllowListService = inject(PortAllowListService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly route = inject(ActivatedRoute);
  private readonly siteId = inject(SITE_ID);
  private readonly translateService = inject(TranslateService);

  private readonly device = inject(InventoryService).getCurrentDevice()!;
  /**
   * Stays the same for the life of the page, so a late answer can be compared with the port it
   * belongs to. It must be initialized before isOnRestrictedNetwork, whose initializer reads it
   * through countRestrictedNetworks.
   */
  private readonly virtualPort = inject(PortManagementService).getPort()!;
  protected readonly devicePath = inject(InventoryNavigationService).getDeviceEntityDetailsPathFromDevice(this.device);
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();

  /**
   * A missing list counts as unlocked.
   */
  private readonly isLocked = computed(() => !!this.portAllowListService.allowList()?.isAllowListEnabled);
  /**
   * Takes the stored state only as its start value and does not follow it afterwards. That is why
   * applyChanges sets it again at the end.
   */
  protected readonly isLockWanted = signal(this.isLocked());
  private readonly isPendingChange = signal(false);

  protected readonly hasChanges = computed(() => this.isLockWanted() !== this.isLocked());
  /** A restricted network must be the only network of the port. */
  private readonly isOnRestrictedNetwork = this.countRestrictedNetworks() === 1;

  /**
   * On a restricted network, the warning and the allowed clients exclude each other. When an
   * unlocked port is to be locked, hasChanges is true and the warning shows. Once the lock is
   * stored, hasChanges is false and the clients show instead. While a request runs, both are
   * hidden.
   */
  protected readonly canShowRestrictedNetworkWarning = computed(
    () => this.isLockWanted() && !this.isPendingChange() && this.hasChanges() && this.isOnRestrictedNetwork,
  );
  protected readonly canShowAllowedClients = computed(
    () => this.isLockWanted() && !this.isPendingChange() && !(this.isOnRestrictedNetwork && this.hasChanges()),
  );

  /**
   * An empty text means that there is no reason. A port that is already locked gets none even when
   * the maximum is reached, since it can still be unlocked.
   */
  protected readonly allowListDisableReason = computed(() => {
    const allowList = this.portAllowListService.allowList();
    const isOneTooMany = allowList?.allowListState === AllowListStatus.MAX_ENTITY_ALLOWED_ALLOW_LIST_REACHED;
    if (!isOneTooMany || this.isLocked()) {
      return '';
    }
    // The text is translated without parameters, and ReplacePipe then fills in the maximum.
    const text = this.translateService.instant('wired-port-allow-list.max-allowed-allow-list') as string;
    return this.replacePipe.transform(text, { maxEntityCount: allowList.maxEntityAllowedAllowLists });
  });

  protected goToAllowedClients(): void {
    void this.navController.navigateForward(['port-allowed-clients-and-devices'], { relativeTo: this.route });
  }

  /**
   * Needs the service to hold details with a list for this port, because both are used without a
   * check.
   */
  protected applyChanges(): void {
    const details = cloneOf(this.portAllowListService.deviceDetails()!);
    Object.assign(details.getAllowList(this.virtualPort)!, {
      isAllowListEnabled: this.isLockWanted(),
      // If a search was open when the record was read, it may be over. Writing it back would let everybody in again.
      isExtendAllowListEnabled: false,
    });
    // Set before the request starts, so that finalize is sure to have the last word, even if the
    // answer came at once.
    this.isPendingChange.set(true);
    this.deviceDetailsDataSource
      .update(details, { siteId: this.siteId })
      .pipe(
        finalize(() => {
          // On success, next has already stored the answer when this runs, so isLocked gives the
          // new state here.
          this.isPendingChange.set(false);
          // After a failure, this shows the previous value again.
          this.isLockWanted.set(this.isLocked());
        }),
      )
      .subscribe({
        next: (details) => {
          // The user may have opened another port before the answer came.
          if (this.portAllowListService.hasListOf(this.device.id, this.virtualPort)) {
            // New data also resets the linked allowList signal of the service, which is what
            // isLocked reads.
            this.portAllowListService.setData(details, this.virtualPort);
          }
        },
        // Nothing is left to do here, since finalize restores the state. The empty handler keeps
        // RxJS from reporting an unhandled error.
        error: () => {},
      });
  }

  /**
   * Goes through the networks of the site, not the ids of the port, so a network counts once even
   * if its id appears twice. With the untagged id 'a', the tagged ids 'b' and 'c', and 'b' and 'c'
   * restricted, the result is 2 and the port does not count as being on a restricted network.
   */
  private countRestrictedNetworks(): number {
    const { customMappingUntaggedWiredNetworkId, customMappingTaggedWiredNetworkIds } = this.virtualPort;
    const carriedIds = [customMappingUntaggedWiredNetworkId, ...customMappingTaggedWiredNetworkIds];
    return this.networkService
      .getWiredNetworkList()
      .filter(({ id, isRestrictedAccess }) => isRestrictedAccess && carriedIds.includes(id)).length;
  }
}
