/*
 * Shows which clients and devices are reachable through the selected port and lets the user narrow
 * the list to one network or open an entry. Device details are polled, and each answer feeds both
 * the list and the allow list service, whose state decides whether the menu has an item. From
 * there the data runs through computed signals: the raw entries, for a link aggregation extended
 * with its allowed clients, and then the filter by online state and network. The port comes from
 * the shared port management service, so a port and a device must be selected before the page is
 * created.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { type ViewWillEnter } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, tap } from 'rxjs';
import { DeviceDetails } from '@common/devices/device-details';
import { DeviceDetailsDataSource } from '@common/devices/device-details-data-source';
import { type ForwardingTableEntry } from '@common/devices/forwarding-table-entry';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { AllowListStatus } from '@common/networks/allow-list-status';
import { NetworkFormatterService } from '@common/networks/network-formatter-service';
import { TrunkPort } from '@common/ports/trunk-port';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { type SelectItem } from '@mobile/components/forms/select-block-component';
import { LongListComponent } from '@mobile/components/long-list-component';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { NetworkService } from '@mobile/site-services/network-service';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { PortAllowListService } from '../port-allow-list/port-allow-list-service';

/** The option "all networks". No network has this id. */
const ALL_NETWORKS_OPTION = '';

/** The clients and devices connected to a port or link aggregation. */
@Component({
  selector: 'app-port-forwarding-table',
  imports: [LongListComponent, SharedModule],
  templateUrl: './port-clients-and-devices-page.html',
})
export class PortClientsAndDevicesPage implements ViewWillEnter {
  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  private readonly inventoryNavigationService = inject(InventoryNavigationService);
  private readonly inventoryService = inject(InventoryService);
  private readonly navController = inject(NavController);
  private readonly networkFormatterService = inject(NetworkFormatterService);
  private readonly networkService = inject(NetworkService);
  private readonly popupService = inject(PopupService);
  private readonly portAllowListService = inject(PortAllowListService);
  private readonly portManagementService = inject(PortManagementService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly route = inject(ActivatedRoute);
  private readonly translateService = inject(TranslateService);
  /**
   * Read once when the page is created; it is a plain value, so the menu doesn't react to a later
   * change of the user's role.
   */
  private readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();
  private readonly sitePath = sitePath(inject(SITE_ID));

  /**
   * The device stays the same for the life of the page, while the port below is a signal because
   * it can be selected anew when the page is entered again.
   */
  private readonly device = this.inventoryService.getCurrentDevice()!;
  protected readonly devicePath = this.inventoryNavigationService.getDeviceEntityDetailsPathFromDevice(this.device);
  private readonly virtualPort = signal(this.portManagementService.getPort()!);

  /**
   * The port is read when an answer arrives, not when polling starts, so the allow list service
   * gets the details together with the port selected at that moment.
   */
  private readonly deviceDetails = whileShown(
    inject(DeviceDetailsDataSource)
      .getPeriodicallyByDeviceId(this.device.id)
      .pipe(tap((details) => this.portAllowListService.setData(details, this.virtualPort()))),
  );
  protected readonly isLoading = computed(() => !this.deviceDetails());

  /**
   * The id is the plain network name because the filter compares it with the networkName of the
   * entries. The formatted name is only for display.
   */
  protected readonly filteringOptions = computed((): SelectItem<string>[] => [
    { id: ALL_NETWORKS_OPTION, value: this.translate('forwarding-table.all-networks-option') },
    ...this.networkService.getWiredNetworkList().map((network) => ({
      id: network.wiredNetworkName,
      value: this.networkFormatterService.getFormattedWiredNetworkName(network),
    })),
  ]);
  protected readonly selectedNetworkOption = signal(ALL_NETWORKS_OPTION);
  protected readonly subBannerLabel = computed(() =>
    this.replacePipe.transform(this.translate('forwarding-table.label-banner-port-and-network-connected-to'), {
      portName: this.virtualPort().getDisplayName(),
      networkName: this.selectedNetworkOption() || this.translate('forwarding-table.all-networks-option'),
    }),
  );
  /**
   * Keyed by VLAN id for the lookup in getNetworkName. If two networks had the same VLAN id, the
   * later one in the list would win.
   */
  private readonly formattedNetworkNamesByVlanId = computed(
    () =>
      new Map(
        this.networkService
          .getWiredNetworkList()
          .map((network) => [network.vlanId, this.networkFormatterService.getFormattedWiredNetworkName(network)]),
      ),
  );

  /**
   * Entries seen on the port, plus the allowed ones if the port is a link aggregation with such
   * data in the stack of the device. A single port, or a device outside a stack, gets the seen
   * entries unchanged.
   */
  private readonly forwardingTableEntries = computed(() => {
    const port = this.virtualPort();
    const seen = this.deviceDetails()?.getPortToForwardingTableMap(port) ?? [];
    const stack = this.inventoryService.getDeviceStackContainer().findStackByDeviceId(this.device.id);
    const allowed = stack?.getAllowedWiredClientsDevicesByTrunkNumberRawData();
    if (!(port instanceof TrunkPort) || !allowed?.[port.trunkNumber]) {
      return seen;
    }
    // The helper's result is taken from this array, not from a return value, so it must be the
    // same array that goes into the map. Being a copy, it keeps the list that came from the device
    // details as it was. For trunk number 3, the helper gets only the allowed data under key 3 and
    // a map from 3 to this array.
    const entries = [...seen];
    DeviceDetails.getAllowedWiredClientsDevicesMap(
      { [port.trunkNumber]: allowed[port.trunkNumber] },
      new Map([[port.trunkNumber, entries]]),
    );
    return entries;
  });
  /**
   * Offline entries stay only if the port is neither an uplink nor directly connected to a device;
   * on an uplink, an entry with isOnline false is dropped whatever the network. With a specific
   * network selected, an entry without a networkName is dropped too.
   */
  protected readonly filteredForwardingTableEntries = computed(() => {
    const { isUplink, isDirectlyConnectedToDevice } = this.virtualPort();
    const showOfflineSwitchPortAllowList = !isUplink && !isDirectlyConnectedToDevice;
    const network = this.selectedNetworkOption();
    return this.forwardingTableEntries().filter(
      ({ isOnline, networkName }) =>
        (isOnline || showOfflineSwitchPortAllowList) && (network === ALL_NETWORKS_OPTION || networkName === network),
    );
  });

  /**
   * Empty until the allow list is known, and also if its state is FORBIDDEN. Administrators get
   * the item even while the list is disabled; other users get it only once the list is enabled.
   */
  protected readonly moreMenuItems = computed((): MoreMenuItem[] => {
    const allowList = this.portAllowListService.allowList();
    const isOffered =
      !!allowList &&
      allowList.allowListState !== AllowListStatus.FORBIDDEN &&
      (this.isAdministrator || allowList.isAllowListEnabled);
    const label = this.translate('forwarding-table.more-actions.allowed-clients-and-devices');
    return isOffered ? [{ id: 'port-allow-list', label }] : [];
  });

  constructor() {
    // The answer isn't used here, since the names are read through getWiredNetworkList. A failed
    // request ends quietly, and the rest of the page works on without it.
    whileShown(this.networkService.getWiredNetworkListOnce().pipe(catchError(() => EMPTY)));
  }

  /** The user may have been on the page of another port, which has selected that port. */
  ionViewWillEnter(): void {
    // If no port is held any more, the page keeps its previous one, so the computed signals can
    // rely on a port being there.
    this.virtualPort.set(this.portManagementService.getPort() ?? this.virtualPort());
  }

  /**
   * The MAC address identifies a row, so a row can be matched with its successor after the next
   * poll even if the entry is a new object.
   */
  protected readonly trackByMacAddress = (_index: number, { macAddress }: ForwardingTableEntry): string =>
    macAddress.getValue();

  /**
   * The role name of a stack member takes precedence over the entry's own name.
   */
  protected getEntryName({ deviceId, name }: ForwardingTableEntry): string {
    return this.inventoryFormatterService.getMemberStackRoleName(deviceId) || name;
  }

  /**
   * The VLAN id decides if a known network has it; otherwise the entry's own networkName is used.
   * The comparison with undefined lets a VLAN id of 0 be looked up as well.
   */
  protected getNetworkName({ vlanId, networkName }: ForwardingTableEntry): string {
    return (vlanId !== undefined && this.formattedNetworkNamesByVlanId().get(vlanId)) || (networkName ?? '');
  }

  /**
   * The client id is checked first, so an entry with both ids opens the client. An entry with
   * neither does nothing. The client id is encoded because it becomes a single segment of the
   * path.
   */
  protected goToEntityDetails({ clientId, deviceId }: ForwardingTableEntry): void {
    if (clientId) {
      const page = `clients/client-overview/${encodeURIComponent(clientId)}`;
      void this.navController.navigateForward(`${this.sitePath}/${page}`);
    } else if (deviceId) {
      // The stack is optional: for a device outside a stack, the path is built from the device id
      // alone. The navigation state carries the id of the very device that was tapped.
      const stack = this.inventoryFormatterService.findStackByDeviceId(deviceId);
      const path = this.inventoryNavigationService.getDeviceEntityDetailsPath(deviceId, stack?.id);
      void this.navController.navigateForward(path, { state: { showPortsForDeviceId: deviceId } });
    }
  }

  /**
   * The id of the chosen item is also the route segment, relative to this page, so a new menu item
   * needs a child route of the same name. Closing the menu without a choice leaves the page as it
   * is.
   */
  protected async onMoreActions(event: Event): Promise<void> {
    const item = await this.popupService.choose(event, this.moreMenuItems());
    if (item) {
      await this.navController.navigateForward([item.id], { relativeTo: this.route });
    }
  }

  /**
   * Translates synchronously. If ngx-translate has no text for the key, it gives back the key
   * itself.
   */
  private translate(key: string): string {
    return this.translateService.instant(key) as string;
  }
}
