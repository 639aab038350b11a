/*
 * Shows the device list of a site and leads from it to the details of a device or stack, or to the
 * pages for extending the network. The entries come from the shared inventory service, which also
 * holds the filter, so a filter set elsewhere is still there when this page is created. Each time
 * the page is entered, it renews its menu and asks the data source to refresh. The filter lasts
 * until the page is destroyed.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { type ViewWillEnter } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { type DeviceEntity } from '@common/devices/device-entity';
import { type DeviceStack } from '@common/devices/device-stack';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { type InventoryMoreAction, InventoryService, InventoryTab } from '@mobile/site-services/inventory-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/**
 * The devices of the site, beginning with those that have the most severe problems, and then its stacks. Other pages
 * can open the list with a filter.
 */
@Component({
  selector: 'app-device-list',
  imports: [SharedModule],
  templateUrl: './device-list-page.html',
})
export class DeviceListPage implements ViewWillEnter {
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly inventoryNavigationService = inject(InventoryNavigationService);
  private readonly navController = inject(NavController);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly sitePath = sitePath(inject(SITE_ID));

  protected readonly inventoryService = inject(InventoryService);
  protected readonly homePath = `${this.sitePath}/home`;
  protected readonly selectedTabId = `${InventoryTab.Devices}`;
  protected readonly optionsMenuItems = signal<MoreMenuItem<InventoryMoreAction>[]>([]);

  constructor() {
    // Tied to destruction and not to leaving, because Ionic keeps a page alive while another is
    // opened on top of it. The filter is thus still set when the user returns from the details of
    // a device.
    inject(DestroyRef).onDestroy(() => this.inventoryService.resetFiltering());
  }

  ionViewWillEnter(): void {
    // Set here and not in the constructor, which runs once, so that the menu is up to date after
    // returning from another page.
    this.optionsMenuItems.set(this.inventoryService.getDeviceListMoreOptionItems());
    this.inventoryService.inventoryDataSource.forceRefresh(false);
  }

  protected canExtendNetwork(): boolean {
    // Both conditions must hold: an administrator can't extend a site that has reached its maximum
    // number of devices.
    return (
      this.selectedSiteService.isUserAdministratorOnSite() && !this.capabilitiesService.isMaximumDeviceSupportedReached
    );
  }

  protected getStackMembersCountText(entity: DeviceEntity): string {
    // The cast relies on the isStack() check before it. A single device gets an empty text.
    return entity.isStack() ? (entity as DeviceStack).getMembersCountText() : '';
  }

  protected deviceSelected(entity: DeviceEntity): void {
    const path = this.inventoryNavigationService.getDeviceEntityDetailsPathFromDeviceEntity(entity);
    void this.navController.navigateForward(path);
  }

  protected extendNetwork(): void {
    void this.navController.navigateForward(`${this.sitePath}/inventory/extend-network`);
  }
}
