/*
 * Works out which address to show for a device and which of three links to offer beside it. The
 * device and the networks come in as inputs, and computed signals combine them with the
 * capabilities of the site and the rights of the user. The links for IP assignment and reservation
 * lead to paths below the wired management network, so they appear only if the list contains one.
 * The link to the LAN parameters leads to a page below the device itself and doesn't need that
 * network.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type Device } from '@common/devices/device';
import { type ManagementNetwork } from '@common/networks/management-network-data-source';
import { type WiredNetwork } from '@common/networks/wired-network';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { IpV4Subnet } from '@common/vocabulary/ip-v4-subnet';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/** The address of a device in the local network, with a link to the page that changes it. */
@Component({
  selector: 'app-device-lan-summary',
  imports: [SharedModule],
  template: `
    <b>{{ lanIpAddress() }}</b>
    @if (isLanParametersAvailable()) {
      <button
        type="button"
        class="link-text in-line"
        [id]="'device-details-go-to-advanced-lan-button-$' + device().id"
        (click)="gotoLanSettings()"
      >
        {{ 'device-details.connectivity.advanced-lan' | translate }}
      </button>
    }
    @if (isIpAssignmentAvailable()) {
      <button
        type="button"
        class="link-text in-line"
        [id]="'device-details-go-to-ip-assignment-button-$' + device().id"
        (click)="gotoIpAssignment()"
      >
        {{ 'device-details.connectivity.ip-assignment' | translate }}
      </button>
    }
    @if (isReserveIpAvailable()) {
      <button
        type="button"
        class="link-text in-line"
        [id]="'device-details-go-to-reserve-ip-button-$' + device().id"
        (click)="gotoReserveIp()"
      >
        {{ 'device-details.connectivity.reserve-ip' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 0.4rem 1.2rem;
      font-size: 1.45rem;
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class DeviceLanSummaryComponent {
  readonly device = input.required<Device>();
  readonly managementNetwork = input<ManagementNetwork>();
  readonly wiredNetworkList = input<WiredNetwork[]>();

  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly inventoryNavigationService = inject(InventoryNavigationService);
  private readonly navController = inject(NavController);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly sitePath = sitePath(inject(SITE_ID));

  /**
   * If several networks are marked as management, the last one counts. Undefined while there is no
   * list or no such network in it.
   */
  private readonly wiredMgmtNetwork = computed(() =>
    this.wiredNetworkList()?.findLast(({ isManagement }) => isManagement),
  );

  /** For a router, the address in its local network with the prefix length. */
  protected readonly lanIpAddress = computed(() => {
    // Without the gateway role the plain address is enough, and the networks aren't looked at.
    const device = this.device();
    if (!device.hasGatewayRole()) {
      return device.ipAddress;
    }
    const own = IpV4Subnet.fromValues(device.gatewayLocalNetworkIpV4Address, device.gatewayLocalNetworkIpV4SubnetMask);
    // The values reported by the router itself come first. The subnet of the management network is
    // used only if they don't form a valid one.
    const subnet = own.isValid() ? own : this.managementNetwork()?.managementSubnet?.ipSubnet;
    // Checked again because the fallback may be absent or invalid as well, which leaves the text
    // empty.
    return subnet?.isValid() ? subnet.getStr() : '';
  });

  /**
   * Offered only where the site does not support gateway configuration, and only for a device that
   * is both known and up.
   */
  protected readonly isLanParametersAvailable = computed(
    () => this.device().isUp() && this.device().isKnown() && !this.capabilitiesService.isGatewayConfigurationSupported,
  );
  protected readonly isIpAssignmentAvailable = computed(
    () => this.device().hasGatewayRole() && !!this.wiredMgmtNetwork(),
  );
  /**
   * Never shown together with either of the other links: it needs a device without the gateway
   * role, which rules out IP assignment, and support for gateway configuration, which rules out
   * the LAN parameters.
   */
  protected readonly isReserveIpAvailable = computed(
    () =>
      this.selectedSiteService.isUserAdministratorOnSite() &&
      !this.device().hasGatewayRole() &&
      !!this.device().canReserveIpAddress &&
      this.capabilitiesService.isGatewayConfigurationSupported &&
      this.capabilitiesService.isDhcpIpReservationSupported &&
      !!this.wiredMgmtNetwork(),
  );

  protected gotoLanSettings(): void {
    const path = this.inventoryNavigationService.getDeviceDetailsPath(this.device().id);
    void this.navController.navigateForward(`${path}/lan-parameters`);
  }

  /**
   * The navigation state is not part of the URL. Here it carries saveOnExit, whereas the way to a
   * reservation carries saveWithButton, so the two must not be swapped when paths are changed.
   */
  protected gotoIpAssignment(): void {
    void this.navController.navigateForward(this.getIpAssignmentPath(), { state: { saveOnExit: true } });
  }

  protected gotoReserveIp(): void {
    // Encoding keeps the address a single path segment whatever separators it contains; a colon,
    // for example, becomes %3A.
    const macAddress = encodeURIComponent(this.device().macAddress.getValue());
    const path = `${this.getIpAssignmentPath()}/wired-network-edit-ip-reservation/${macAddress}`;
    void this.navController.navigateForward(path, { state: { saveWithButton: true } });
  }

  private getIpAssignmentPath(): string {
    // The fallback serves the type only: both links that use this path are hidden while there is
    // no management network.
    const networkId = encodeURIComponent(this.wiredMgmtNetwork()?.id ?? '');
    return `${this.sitePath}/network/network-wired-overview/${networkId}/wired-network-ip-assignment`;
  }
}
