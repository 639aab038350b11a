/*
 * Lets the user choose a switch, a source, a direction and a destination port, and writes that
 * choice to the switch as its mirroring configuration. The selected device is the root of the
 * state: the destination options are computed from it, while the configuration is a separate
 * signal that has to be rebuilt when another switch is chosen. Each edit replaces the
 * configuration with a changed clone, from which its validity is computed again. Saving sends
 * copies and updates the shown state after success.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { delay } from 'rxjs';
import { type Device } from '@common/devices/device';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { type WiredNetwork } from '@common/networks/wired-network';
import { PortMirroringConfig } from '@common/ports/port-mirroring-config';
import { PortMirroringDirection } from '@common/ports/port-mirroring-direction';
import { PortMirroringSource } from '@common/ports/port-mirroring-source';
import { EthernetPortVisual } from '@common/ports/faceplate/ethernet-port-visual';
import { cloneOf } from '@common/vocabulary/clone-of';
import { type RadioItem, radioItemsOf } from '@mobile/components/forms/radio-group-block-component';
import { type SelectItem } from '@mobile/components/forms/select-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { coveredWrite } from '@mobile/site-services/covered-write';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { NetworkService } from '@mobile/site-services/network-service';

/** How long a switch takes to start or stop mirroring. */
const SETTLING_MS = 10_000;

/** Copies the traffic of a network or of some ports of a switch to another of its ports, until the user stops it. */
@Component({
  selector: 'app-port-mirroring',
  imports: [SharedModule],
  templateUrl: './port-mirroring-page.html',
})
export class PortMirroringPage {
  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  /**
   * Field initialisers run from top to bottom, and several need earlier ones: this service gives
   * the entity, the entity gives the devices, these give the selected device, and createConfig
   * reads the selected device. Keep that order.
   */
  private readonly inventoryService = inject(InventoryService);
  private readonly write = coveredWrite();
  protected readonly PORT_MIRRORING_EDIT = EthernetPortVisual.PORT_MIRRORING_EDIT;
  protected readonly PortMirroringSource = PortMirroringSource;
  protected readonly MAX_SOURCE_MIRRORING_PORTS = PortMirroringConfig.MAX_SOURCE_MIRRORING_PORTS;

  /** The record from the time when the page was opened, so that polls don't change the selection. */
  private readonly deviceEntity = this.inventoryService.getCurrentDeviceEntitySummary()!;
  protected readonly deviceStack = this.deviceEntity.isStack() ? this.deviceEntity : undefined;
  protected readonly entityPath = inject(InventoryNavigationService).getDeviceEntityDetailsPathFromDeviceEntity(
    this.deviceEntity,
  );
  /**
   * Members of a stack that are down or restarting are left out, so the list can be empty. Then no
   * device is selected, and the code below has to cope with undefined.
   */
  private readonly devices: Device[] = this.deviceEntity.isStack()
    ? this.deviceEntity.memberList
        .map(({ device }) => device)
        .filter((device) => device.isUp() && !device.isRestarting())
    : [this.deviceEntity as Device];

  protected readonly deviceStackMembersItems: RadioItem[] = this.devices.map(({ id }) => ({
    id,
    value: id,
    label: this.inventoryFormatterService.getMemberRoleName(id),
  }));
  protected readonly sourceTypeItems = radioItemsOf(PortMirroringSource.members);
  protected readonly directionTypeItems = radioItemsOf(PortMirroringDirection.members);

  /**
   * The last device that is mirroring wins, otherwise the first one. With members A, B and C of
   * which A and B are mirroring, B is selected.
   */
  protected readonly selectedDevice = signal(
    this.devices.findLast((device) => device.hasActivePortMirroring()) ?? this.devices.at(0),
  );
  /** The user's selection. Whether mirroring runs is in `isMirroringEnabled`. */
  protected readonly portMirroringConfig = signal(this.createConfig());
  /**
   * Kept apart from the configuration, because edits and unsuccessful writes must not change what
   * the page reports as running.
   */
  protected readonly isMirroringEnabled = signal(!!this.selectedDevice()?.hasActivePortMirroring());
  protected readonly wiredNetworkList = signal<WiredNetwork[]>([]);

  /**
   * The option ids are strings, so onDestinationPortChanged turns the chosen one back into a
   * number before it is compared with port numbers.
   */
  protected readonly possibleDestinationPortsSelectionOptions = computed((): SelectItem[] =>
    getPossibleDestinations(this.selectedDevice()).map(({ portNumber, defaultName }) => ({
      id: `${portNumber}`,
      value: defaultName,
    })),
  );
  protected readonly wiredNetworkListSelectionOptions = computed((): SelectItem[] =>
    this.wiredNetworkList().map(({ id, wiredNetworkName }) => ({ id, value: wiredNetworkName })),
  );
  protected readonly isMirroringConfigValid = computed(() => this.portMirroringConfig().isMirroringConfigValid());

  constructor() {
    // takeUntilDestroyed has no argument here, so it must be called in an injection context such
    // as this constructor.
    inject(NetworkService)
      .getWiredNetworkListOnce()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: (networks) => {
          // The list must be set before chooseFirstNetwork runs, since that method reads it.
          // Inactive networks can't be chosen as a source.
          this.wiredNetworkList.set(networks.filter(({ active }) => active));
          this.chooseFirstNetwork();
        },
        // Without a handler, RxJS would report the failure as an uncaught error. The list just
        // stays empty and the selected network unchanged.
        error: () => {},
      });
  }

  protected onSelectedDeviceChange(deviceId: unknown): void {
    this.selectedDevice.set(this.inventoryService.findDeviceById(`${deviceId}`));
    // Must follow the change of the device, which createConfig reads. Edits made for the previous
    // switch are dropped. The network is checked last, because it belongs to the new
    // configuration.
    this.portMirroringConfig.set(this.createConfig());
    this.chooseFirstNetwork();
  }

  protected onDestinationPortChanged(portNumber: unknown): void {
    const destinationPortNumber = Number(portNumber);
    // A port can't be source and destination at once. With sources 3, 5 and 8, choosing 5 as the
    // destination leaves 3 and 8. Choosing another destination later doesn't bring 5 back.
    const sourcePortNumbers = this.portMirroringConfig().sourcePortNumbers.filter(
      (source) => source !== destinationPortNumber,
    );
    this.change({ destinationPortNumber, sourcePortNumbers });
  }

  protected onSourceTypeChanged(id: unknown): void {
    this.change({ sourceType: PortMirroringSource.members.find((member) => member.getId() === id) });
  }

  protected onDirectionTypeChanged(id: unknown): void {
    this.change({ directionType: PortMirroringDirection.members.find((member) => member.getId() === id) });
  }

  protected change(changes: Partial<PortMirroringConfig>): void {
    // A signal ignores an update that returns the same object, so changing the configuration in
    // place would leave the view and the validity outdated.
    this.portMirroringConfig.update((config) => Object.assign(cloneOf(config), changes));
  }

  /** Starts or stops mirroring. After a failure, the page shows the previous state. */
  protected async saveChange(isEnabled: boolean): Promise<void> {
    // The flag is set on a clone, so the user's selection survives a failed write. A device must
    // be selected when this is called.
    const portMirroringConfig = Object.assign(cloneOf(this.portMirroringConfig()), { isEnabled });
    const device = Object.assign(this.selectedDevice()!.clone(), { portMirroringConfig });
    const hasSucceeded = await this.write(
      this.inventoryService.updateDevice(device).pipe(delay(SETTLING_MS)),
      'device-details.port-mirroring.text-configuring',
    );
    if (hasSucceeded) {
      // Takes the updated record from the inventory, so that the possible destinations are
      // computed from it. If the device can't be found there, the previous record stays.
      this.selectedDevice.update((device) => this.inventoryService.findDeviceById(device?.id) ?? device);
      this.isMirroringEnabled.set(isEnabled);
    }
  }

  /**
   * The current or last settings of the switch. If the destination port can't be used any more, the first possible one
   * is selected.
   */
  private createConfig(): PortMirroringConfig {
    const device = this.selectedDevice();
    const config = cloneOf(device?.portMirroringConfig ?? new PortMirroringConfig());
    // While mirroring is enabled, the stored destination is kept unchecked. Otherwise, a stored
    // port 7 with 2 and 4 possible becomes 2, a stored 4 stays, and with no possible port the
    // destination is undefined.
    if (!config.isEnabled) {
      const possible = getPossibleDestinations(device).map(({ portNumber }) => portNumber);
      config.destinationPortNumber = possible.find((each) => each === config.destinationPortNumber) ?? possible.at(0);
    }
    // Must come after the destination is settled, since the replacement may be one of the sources:
    // if 2 replaces 7, the sources 2 and 3 shrink to 3.
    config.sourcePortNumbers = config.sourcePortNumbers.filter((source) => source !== config.destinationPortNumber);
    return config;
  }

  /** Selects the first network if none is selected, or if the selected one has been deleted. */
  private chooseFirstNetwork(): void {
    const networks = this.wiredNetworkList();
    const { sourceNetworkId } = this.portMirroringConfig();
    // An empty list proves nothing about the selected network, as the networks may not have been
    // read yet, so the selection is kept.
    if (networks.length && !networks.some(({ id }) => id === sourceNetworkId)) {
      this.change({ sourceNetworkId: networks[0].id });
    }
  }
}

/**
 * Uplinks, ports connected directly to a device, ports with access control and members of a trunk
 * are excluded. The destination in force is listed even if one of these applies, so that the
 * running choice can be shown. Without a device the result is empty.
 */
const getPossibleDestinations = (device: Device | undefined) =>
  (device?.ethernetPorts ?? []).filter(
    (port) =>
      port.portNumber === getDestinationInForce(device) ||
      !(port.isUplink || port.isDirectlyConnectedToDevice || port.isAccessControlEnabled || port.trunkNumber),
  );

/**
 * A stored destination counts only while mirroring is active. Otherwise this is undefined, which
 * equals no port number, and the port has to pass the other conditions.
 */
const getDestinationInForce = (device: Device | undefined) =>
  device?.hasActivePortMirroring() ? device.portMirroringConfig?.destinationPortNumber : undefined;
