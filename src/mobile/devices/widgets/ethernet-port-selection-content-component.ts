/*
 * Keeps track of which port, link aggregation and wired network are selected for a device, and
 * derives from this which actions are possible and where they lead. The view chosen through
 * portVisual matters throughout: in the link aggregation view the actions concern the selected
 * trunk, in the others the selected port. The goto methods build a path for the current device and
 * navigate there. They don't check the selection themselves, so the computed conditions have to
 * hold before they are called.
 */
import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { NetworkFormatterService } from '@common/networks/network-formatter-service';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { EthernetPortVisual } from '@common/ports/faceplate/ethernet-port-visual';
import { type TrunkPort } from '@common/ports/trunk-port';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { type SelectItem } from '@mobile/components/forms/select-block-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';

/** The ports of a device, and the actions for the selected port or its link aggregation. */
@Component({
  selector: 'app-ethernet-port-selection-content',
  imports: [SharedModule],
  host: { class: 'rows' },
  templateUrl: './ethernet-port-selection-content-component.html',
  styles: ':host { display: block; }',
})
export class EthernetPortSelectionContentComponent {
  readonly portVisual = input(EthernetPortVisual.STATUS);
  readonly device = input.required<Device>();
  /** The stack that the device belongs to. */
  readonly deviceStack = input<DeviceStack>();
  readonly wiredNetworkList = input<WiredNetwork[]>([]);
  /** Emits the id of the device at the other end of the selected port. */
  readonly openDevice = output<string>();

  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  private readonly inventoryNavigationService = inject(InventoryNavigationService);
  private readonly navController = inject(NavController);
  private readonly networkFormatterService = inject(NetworkFormatterService);
  private readonly popupService = inject(PopupService);
  private readonly selectedSiteService = inject(SelectedSiteService);

  /**
   * Templates reach only members of the class, so the imported name is repeated as a field.
   */
  protected readonly EthernetPortVisual = EthernetPortVisual;

  /**
   * Holds the number and not the port, so that selectedPort is looked up again whenever the device
   * input changes and doesn't keep an outdated object.
   */
  private readonly portNumber = signal<number | undefined>(undefined);
  protected readonly selectedPort = computed(() => this.device().findEthernetPort(this.portNumber()));
  protected readonly selectedTrunk = signal<TrunkPort | undefined>(undefined);
  protected readonly isLinkAggregation = computed(() => this.portVisual() === EthernetPortVisual.LINK_AGG);

  protected readonly wiredNetworkListSelectionOptions = computed((): SelectItem[] =>
    this.wiredNetworkList().map((network) => ({
      id: network.id,
      value: this.networkFormatterService.getFormattedWiredNetworkName(network, false),
    })),
  );
  /** The management network until the user chooses another. The choice is kept until the list of networks changes. */
  protected readonly selectedWiredNetwork = linkedSignal<WiredNetwork[], WiredNetwork | undefined>({
    source: this.wiredNetworkList,
    // Runs again when the list changes. A management network then replaces the choice of the user;
    // only a list without one keeps the previous value, which is undefined at the start.
    computation: (networks, previous) => networks.findLast(({ isManagement }) => isManagement) ?? previous?.value,
  });

  /**
   * Within a stack, the stack is asked for a free trunk and not the single device.
   */
  private readonly firstUnusedTrunk = computed(() => (this.deviceStack() ?? this.device()).getFirstUnusedTrunkPort());
  /**
   * addLinkAggregation opens whatever firstUnusedTrunk holds, so it depends on this being true.
   */
  protected readonly canAddLinkAggregation = computed(
    () => this.isLinkAggregation() && !!this.firstUnusedTrunk() && this.selectedSiteService.isUserAdministratorOnSite(),
  );
  /** The first port of a device with a wireless uplink has no settings. */
  protected readonly isPortConfigurable = computed(() => {
    // Port numbers start at 0, hence the comparison with 0. For a device with a parentId, port 0
    // gives false and port 1 gives true; without a parentId both give true. No selected port gives
    // false.
    const port = this.selectedPort();
    return !!port && !(port.portNumber === 0 && this.device().parentId);
  });
  protected readonly canGoToForwardingTableDevices = computed(() => {
    const port = this.selectedPort();
    // A selected trunk is enough by itself, whereas a port must be active and must not be the one
    // that receives mirrored traffic.
    return this.isLinkAggregation() ? !!this.selectedTrunk() : !!port?.isActive && !port.isDestinationMirroringPort;
  });

  protected onSelectedPortChange(port: EthernetPort | undefined): void {
    // Undefined clears the selection, and selectedPort follows by itself.
    this.portNumber.set(port?.portNumber);
  }

  protected onSelectedWiredNetworkChanged(networkId: string): void {
    // The selection is reported as an id, while the signal holds the network, so it is looked up
    // in the current list. An id that isn't in the list leaves no network selected.
    this.selectedWiredNetwork.set(this.wiredNetworkList().find(({ id }) => id === networkId));
  }

  /** For a device in the same stack, the name of the stack is left out. */
  protected getFormattedNameInPort(port: EthernetPort): string {
    // Also false without a stack or without a connected device, and the name of the stack is then
    // not left out.
    const isInSameStack = !!this.deviceStack()?.findMember(port.directlyConnectedDeviceId ?? undefined);
    return this.inventoryFormatterService.getFormattedNameInPort(port, !isInSameStack);
  }

  protected gotoPortDetails(): void {
    void this.navController.navigateForward(this.getPortPath());
  }

  /** Opens the page of an unused link aggregation, which lets the user choose its ports. */
  protected addLinkAggregation(): void {
    this.openLinkAggregation(this.firstUnusedTrunk());
  }

  protected gotoLinkAggregationDetails(): void {
    this.openLinkAggregation(this.selectedTrunk());
  }

  protected gotoForwardingTableDevices(): void {
    // Both paths get the same ending, so the page of clients and devices hangs below a trunk as
    // well as below a port.
    const path = this.isLinkAggregation() ? this.getTrunkPath(this.selectedTrunk()) : this.getPortPath();
    void this.navController.navigateForward(`${path}/port-clients-and-devices`);
  }

  protected onClickUnrecognizedTransceiverHelp(): void {
    void this.popupService.ask({
      message: 'device-details.ethernet-ports.unrecognized-transceiver-popup-message',
      buttonItems: [{ text: 'popup-confirm.button-ok' }],
    });
  }

  private openLinkAggregation(trunk: TrunkPort | undefined): void {
    void this.navController.navigateForward(this.getTrunkPath(trunk));
  }

  private getPortPath(): string {
    // 0 is the number of a real port, so the fallback can't be told apart from a selection of the
    // first port. Call this only with a port selected.
    return this.inventoryNavigationService.getDevicePortDetailsPath(this.device().id, this.portNumber() ?? 0);
  }

  private getTrunkPath(trunk: TrunkPort | undefined): string {
    return this.inventoryNavigationService.getDeviceTrunkPortDetailsPath(this.device().id, trunk?.trunkNumber ?? 0);
  }
}
