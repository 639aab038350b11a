/*
 * Connects the map of the site with its stored settings, the client list and the popup for a node.
 * A switch in the page changes only the requested settings; from there a throttled stream passes
 * them to the applied settings and saves them. Taps on the map either open the popup with the
 * buttons for that node or lead to a filtered client list.
 */
import { Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { type ViewWillEnter } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { type ClientListItem } from '@common/clients/client-list-item';
import { ClientType } from '@common/clients/client-type';
import { type SiteGraphTopologyNode } from '@common/monitoring/site-graph-topology';
import {
  type SiteTopologySettings,
  SiteTopologySettingsService,
} from '@common/monitoring/site-topology-settings-service';
import { TopologyOrientation } from '@common/monitoring/topology-orientation';
import { sitePath } from '@common/session/site-path';
import { ListFilter } from '@common/vocabulary/list-filter';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { ClientListService } from '@mobile/site-services/client-list-service';
import { type InventoryMoreAction, InventoryService, InventoryTab } from '@mobile/site-services/inventory-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { filter, throttleTime } from 'rxjs';
import { PersistentSiteTopologySettingsService } from './persistent-site-topology-settings-service';
import { SiteTopologyComponent } from './site-topology-component';
import { TopologyNodeDetailComponent } from './topology-node-detail-component';
import { TopologyNodeOptions } from './topology-node-options';

/** The shortest time between two layouts while the user keeps changing the settings. */
const SETTINGS_INTERVAL_MS = 1000;

/** Shows how the devices of the site are connected. */
@Component({
  selector: 'app-topology',
  imports: [SharedModule, SiteTopologyComponent],
  providers: [
    { provide: SiteTopologySettingsService, useClass: PersistentSiteTopologySettingsService },
    TopologyNodeOptions,
  ],
  templateUrl: './topology-page.html',
  styleUrl: './topology-page.scss',
})
export class TopologyPage implements ViewWillEnter {
  private readonly clientListService = inject(ClientListService);
  private readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);
  private readonly siteTopologySettingsService = inject(SiteTopologySettingsService);
  private readonly topologyNodeOptions = inject(TopologyNodeOptions);
  /**
   * Has to stand before homePath, which reads it while the fields are initialised.
   */
  private readonly sitePath = sitePath(inject(SITE_ID));

  protected readonly inventoryService = inject(InventoryService);
  protected readonly homePath = `${this.sitePath}/home`;
  protected readonly selectedTabId = `${InventoryTab.Topology}`;
  protected readonly optionsMenuItems = signal<MoreMenuItem<InventoryMoreAction>[]>([]);

  /**
   * Undefined while the template does not show the map.
   */
  protected readonly map = viewChild(SiteTopologyComponent);

  /** The latest choice of the user. The map follows after a short delay. */
  protected readonly requestedSettings = signal<SiteTopologySettings | undefined>(undefined);
  /**
   * The settings in effect, undefined until they have been read from the storage.
   */
  protected readonly settings = signal<SiteTopologySettings | undefined>(undefined);

  protected readonly isAnyStackInTopology = computed(
    () => this.inventoryService.getDeviceStackContainer().deviceStackList.length > 0,
  );
  /**
   * Follows the requested settings, so the icon changes at once even if the layout is still
   * waiting.
   */
  protected readonly orientationIcon = computed(() =>
    this.requestedSettings()?.orientation === TopologyOrientation.TOP_BOTTOM
      ? 'kob-topology-change-right'
      : 'kob-topology-change-left',
  );
  protected readonly siteNoDeviceMessage = computed(() =>
    this.inventoryService.deviceList.length
      ? this.inventoryService.textKeySiteGettingReady
      : this.inventoryService.textKeyNoDevice,
  );

  /**
   * The subscriptions are set up here because takeUntilDestroyed, toObservable and inject need an
   * injection context.
   */
  constructor() {
    this.siteTopologySettingsService
      .readSettings()
      .pipe(takeUntilDestroyed())
      .subscribe((settings) => {
        // Both signals get the same object. The filter below compares by identity and so
        // recognises settings that need neither applying nor saving.
        this.settings.set(settings);
        this.requestedSettings.set(settings);
      });
    // The first change passes at once and the last one at the end of the interval. With changes at
    // 0, 300 and 600 ms, the first is applied immediately, the second is skipped and the third
    // follows at about 1000 ms.
    toObservable(this.requestedSettings)
      .pipe(
        // Settings that were just read from the storage are applied already.
        filter((settings) => settings !== this.settings()),
        throttleTime(SETTINGS_INTERVAL_MS, undefined, { leading: true, trailing: true }),
        takeUntilDestroyed(),
      )
      .subscribe((settings) => this.applySettingsChange(settings));
    // Leaving the page ends the stream and would lose a change still held back by the throttle, so
    // it is applied and saved here. If none is pending, the comparison in applySettingsChange
    // makes this do nothing.
    inject(DestroyRef).onDestroy(() => this.applySettingsChange(this.requestedSettings()));
  }

  ionViewWillEnter(): void {
    // Read again on every entry, since Ionic can keep a page alive while another one covers it.
    this.optionsMenuItems.set(this.inventoryService.getDeviceListMoreOptionItems());
  }

  protected onToggleStackExplode(explodeStack: boolean): void {
    // Before the settings are read, the value stays undefined and the switch has no effect. A new
    // object is needed for the signal and the filter to notice the change.
    this.requestedSettings.update((settings) => settings && { ...settings, explodeStack });
  }

  protected onToggleOrientation(): void {
    const { LEFT_RIGHT, TOP_BOTTOM } = TopologyOrientation;
    this.requestedSettings.update(
      (settings) =>
        settings && { ...settings, orientation: settings.orientation === TOP_BOTTOM ? LEFT_RIGHT : TOP_BOTTOM },
    );
  }

  protected onClientCounterClick(clientType: ClientType): void {
    const isCounted = ListFilter.valueTrue<ClientListItem>(
      clientType === ClientType.WIRELESS ? 'isWireless' : 'isWired',
    );
    const label = clientType.getStr();
    // The filter has to be in the service before the client list opens. Any type other than
    // wireless is filtered as wired.
    this.clientListService.setFiltering({ filter: new ListFilter(isCounted, label), label });
    void this.navController.navigateForward(`${this.sitePath}/clients/client-list`);
  }

  protected onNodeClick(node: SiteGraphTopologyNode): void {
    // Passes the applied setting and not the requested one, so that the popup matches the map on
    // which the node was tapped. The buttons are worked out at the moment of the tap.
    void this.popupService.open(TopologyNodeDetailComponent, {
      node,
      explodeStack: this.settings()?.explodeStack,
      buttonItems: this.topologyNodeOptions.getButtonItems(node),
    });
  }

  private applySettingsChange(requested: SiteTopologySettings | undefined): void {
    const settings = this.settings();
    // Compares values, not objects: switching there and back within one interval yields a new
    // object that may equal the applied one. Only these two fields count, so a further setting has
    // to be added here or its change is neither applied nor saved.
    const isChanged =
      requested?.explodeStack !== settings?.explodeStack || requested?.orientation !== settings?.orientation;
    if (requested && isChanged) {
      this.settings.set(requested);
      this.siteTopologySettingsService.saveSettings(requested);
    }
  }
}
