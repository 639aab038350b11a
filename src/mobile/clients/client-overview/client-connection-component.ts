/*
 * Turns one connection of a client into rows of tappable stops: the networks first, then the
 * device and its port. The stops are computed from the inputs, so they change when the client is
 * read again or when the devices arrive later. Each stop carries its own function to open a page,
 * which keeps the choice of the page here instead of in the template. Trunks need extra care,
 * since they may belong to a stack rather than to a single device.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { type ClientConnection } from '@common/clients/client-connection';
import { type ClientDetails } from '@common/clients/client-details';
import { type Device } from '@common/devices/device';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { sitePath } from '@common/session/site-path';
import { ApplicationPieChartTinyComponent } from '@mobile/components/applications/application-pie-chart-tiny-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { NetworkService } from '@mobile/site-services/network-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/** A network, device or port between the client and the Internet. A tap opens its page. */
interface Stop {
  readonly id: string;
  /** Translation keys of the texts before and after the name. */
  readonly before: string;
  /**
   * Missing if the sentence ends with the name.
   */
  readonly after?: string;
  readonly name: string;
  readonly open: () => void;
}

/** One connection of a client: its network, device and port or radio, and its traffic. */
@Component({
  selector: 'app-client-connection',
  imports: [ApplicationPieChartTinyComponent, SharedModule],
  templateUrl: './client-connection-component.html',
  styleUrl: './client-connection-component.scss',
})
export class ClientConnectionComponent {
  readonly client = input.required<ClientDetails>();
  readonly connection = input.required<ClientConnection>();
  /** The position among the client's connections. */
  readonly index = input.required<number>();
  /**
   * Undefined until the inventory has been read. Until then no port can be found, but the device
   * can already be named by the connection.
   */
  readonly devices = input<Map<string, Device>>();
  readonly isApplicationCategorizationEnabled = input(true);

  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  private readonly inventoryNavigationService = inject(InventoryNavigationService);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  private readonly popupService = inject(PopupService);
  private readonly route = inject(ActivatedRoute);
  private readonly isShown = isPageShown();
  private readonly sitePath = sitePath(inject(SITE_ID));

  /**
   * Undefined as long as the devices are unknown, and also if the connection's device isn't among
   * them.
   */
  private readonly device = computed(() => this.devices()?.get(this.connection().deviceId ?? ''));
  private readonly port = computed(() => {
    const device = this.device();
    const { portNumber, trunkNumber } = this.connection();
    // A trunk is looked up on the stack if the device belongs to one, and otherwise on the device.
    // Single ports are always looked up on the device itself.
    const trunkOwner = this.inventoryFormatterService.findStack(device?.deviceStackId) ?? device;
    // The trunk takes precedence: with trunk 2 and port 5, the result is trunk 2 of the stack or
    // device. Port 5 is used only if there is no trunk number.
    return trunkNumber ? trunkOwner?.findTrunkPort(trunkNumber) : device?.findEthernetPort(portNumber);
  });

  /**
   * Gives no stop without a network name, one in the usual case, and two if a wireless network
   * runs on a wired network other than the default.
   */
  protected readonly networks = computed((): Stop[] => {
    const connection = this.connection();
    const { networkId, networkName } = connection;
    const { isOnline, isWireless } = this.client();
    if (!networkName) {
      return [];
    }
    const id = 'client-overview-go-to-network-button';
    const before = `client-overview.connection.${isOnline ? 'online' : 'offline'}`;
    const open = () => this.gotoNetwork(networkId, isWireless);
    // With a single stop, the text about being online or offline stands before the client's own
    // network, and the client decides whether the wireless or the wired page opens.
    if (!connection.hasNonDefaultUnderlyingWiredNetwork) {
      return [{ id, before, name: networkName, open }];
    }
    const wiredNetworkId = connection.wirelessUnderlyingWiredNetworkId;
    // The wired network comes first here and takes over the text about being online or offline.
    // The wireless one follows with the "using" texts.
    return [
      {
        id,
        before,
        name: connection.wirelessUnderlyingWiredNetworkName!,
        // Always the wired page, even though the client itself is wireless.
        open: () => this.gotoNetwork(wiredNetworkId, false),
      },
      { id, before: 'client-overview.using.before', after: 'client-overview.using.after', name: networkName, open },
    ];
  });

  protected readonly devicesAndPorts = computed((): Stop[] => {
    const { deviceId, deviceName } = this.connection();
    const port = this.port();
    // The name with the role in the stack is preferred; if there is none, the name from the
    // connection is used.
    const name = this.inventoryFormatterService.getMemberStackRoleName(deviceId) || deviceName;
    // There is no name if the device has been removed.
    if (!name) {
      return [];
    }
    // The port follows only if it has been found, so it can appear later than its device.
    return [
      {
        id: 'client-overview-go-to-device-details-button',
        before: 'client-overview.device.before',
        after: 'client-overview.device.after',
        name,
        open: () => this.gotoDeviceDetails(),
      },
      ...(port
        ? [
            {
              id: 'client-overview-go-to-port-details-button',
              before: 'client-overview.on-port.before',
              after: 'client-overview.on-port.after',
              name: port.getDisplayName(),
              open: () => this.gotoInterfaceDetails(),
            },
          ]
        : []),
    ];
  });

  protected readonly durationTextLabel = computed(() =>
    this.client().isOnline ? 'client-overview.duration' : 'client-overview.duration-ago',
  );

  /**
   * The statistics page gets the client by its id in the path and the connection by its position
   * in the navigation state, so the position must match the order of the client's connections.
   */
  protected onTransferred(): void {
    void this.navController.navigateForward(['client-stats', this.client().id], {
      relativeTo: this.route,
      state: { connectionIndex: this.index() },
    });
  }

  protected onPortUsageHelp(): void {
    void this.popupService.ask({
      message: 'client-overview.port-usage-help',
      buttonItems: [{ text: 'popup-confirm.button-ok' }],
    });
  }

  /**
   * The id is encoded because it forms a single segment of the path.
   */
  private gotoNetwork(networkId: string | undefined, isWireless: boolean): void {
    const page = isWireless ? 'network-wireless-overview' : 'network-wired-overview';
    void this.navController.navigateForward(`${this.sitePath}/network/${page}/${encodeURIComponent(networkId ?? '')}`);
  }

  private gotoDeviceDetails(): void {
    const deviceId = this.connection().deviceId!;
    // A device outside a stack has no stack id, and the path is then asked for with undefined. The
    // state names the device itself in either case.
    const stack = this.inventoryFormatterService.findStackByDeviceId(deviceId);
    const path = this.inventoryNavigationService.getDeviceEntityDetailsPath(deviceId, stack?.id);
    void this.navController.navigateForward(path, { state: { showPortsForDeviceId: deviceId } });
  }

  private gotoInterfaceDetails(): void {
    const { deviceId, portNumber, trunkNumber } = this.connection();
    // The same test as in port, so that the page that opens belongs to the port that was shown.
    if (trunkNumber) {
      const path = this.inventoryNavigationService.getDeviceTrunkPortDetailsPath(deviceId!, trunkNumber);
      // Reads the networks first, since the page of a link aggregation needs them at once.
      this.networkService.getWiredNetworkListOnce().subscribe({
        // The read takes time, and the user may have left meanwhile. Without this check, the
        // port's page would open on top of wherever the user is then.
        next: () => this.isShown() && void this.navController.navigateForward(path),
        // If the networks can't be read, the tap has no effect.
        error: () => {},
      });
    } else {
      // The stop that leads here exists only if a port was found, and without a trunk number that
      // takes a lookup by this port number.
      void this.navController.navigateForward(
        this.inventoryNavigationService.getDevicePortDetailsPath(deviceId!, portNumber!),
      );
    }
  }
}
