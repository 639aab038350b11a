/*
 * Shows the spanning tree settings of the site, switches RSTP on or off and leads to the root
 * bridge and to the bridge priorities. The settings are read periodically but held back until the
 * inventory is ready. The root device and the ordinal of the topology changes both derive from
 * this one value, so they change together.
 */
import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { SpanningTreeDataSource } from '@common/devices/spanning-tree-data-source';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { moment } from '@common/vocabulary/time';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/** Shows how the switches of the site prevent loops in the network, and which switch is the root. */
@Component({
  selector: 'app-loop-protection',
  imports: [SharedModule],
  templateUrl: './loop-protection-page.html',
  styles: `
    .link-text {
      text-align: start;
    }
  `,
})
export class LoopProtectionPage {
  private readonly inventoryNavigationService = inject(InventoryNavigationService);
  private readonly inventoryService = inject(InventoryService);
  private readonly navController = inject(NavController);
  private readonly route = inject(ActivatedRoute);
  private readonly spanningTreeDataSource = inject(SpanningTreeDataSource);
  private readonly siteId = inject(SITE_ID);
  protected readonly deviceListPath = `${sitePath(this.siteId)}/tabs/inventory/device-list`;
  protected readonly canDisableRstp = inject(CapabilitiesService).canDisableRstp;

  private readonly latestSettings = whileShown(this.spanningTreeDataSource.getPeriodicallyNonNull());
  /**
   * A root bridge id can be matched to a device only when the devices are known. Until then this
   * is undefined, no root id is looked up and the count of topology changes falls back to 0.
   */
  protected readonly spanningTree = computed(() =>
    this.inventoryService.inventoryReady ? this.latestSettings() : undefined,
  );
  protected readonly rootBridgeDevice = computed(() =>
    this.inventoryService.findDeviceById(this.spanningTree()?.rootBridgeId),
  );
  /** Such as "3rd". */
  protected readonly topologyChangesCountOrdinal = computed(() =>
    moment.localeData().ordinal(this.spanningTree()?.topologyChangesCount ?? 0),
  );

  /**
   * Sends only the changed field, not the whole settings. Nothing is set locally, so the page
   * shows the new state when the settings are next read.
   */
  protected onUseRstpChange(useRstp: boolean): void {
    this.spanningTreeDataSource
      .update({ useRstp }, { siteId: this.siteId, inBackground: true })
      .subscribe({ error: () => {} });
  }

  /**
   * The navigation promise is not awaited, which void makes explicit.
   */
  protected gotoRootBridgeDevice(deviceId: string): void {
    void this.navController.navigateForward(this.inventoryNavigationService.getDeviceDetailsPath(deviceId));
  }

  /**
   * The path is relative to the route of this page, so the priorities open below it.
   */
  protected gotoBridgePriorityAssignments(): void {
    void this.navController.navigateForward(['bridge-priority'], { relativeTo: this.route });
  }
}
