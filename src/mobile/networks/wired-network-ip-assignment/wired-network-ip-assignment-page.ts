/*
 * Edits the address range that a wired network assigns, and lists its reservations. The stored
 * scope fills the form when the page is entered, and after a pause in typing the form yields a
 * subnet. From this subnet, computed values tell which reservations lie outside, whether another
 * can be added and whether links to clients and devices work. When the page hands back its
 * changes, the form becomes a scope again, together with the existing reservations. If the page
 * has to save its own changes, it does so on leaving, except on the way to a reservation page.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { debounceTime, firstValueFrom, map } from 'rxjs';
import { DhcpScope } from '@common/networks/dhcp-scope';
import { type IpReservation } from '@common/networks/ip-reservation';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { CustomValidators } from '@common/validation/custom-validators';
import { Netmask } from '@common/vocabulary/netmask';
import { fromControl } from '@mobile/components/forms/from-control';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { createSubnetForm } from '../subnet-form';
import { IpReservationPageBase } from './ip-reservation-page-base';

/** The reservations are checked after this pause in typing. */
const TYPING_PAUSE_MS = 100;

/** The range of addresses that the site assigns in a wired network, and the reserved addresses. */
@Component({
  selector: 'app-wired-network-ip-assignment',
  imports: [SharedModule],
  templateUrl: './wired-network-ip-assignment-page.html',
  styleUrl: './wired-network-ip-assignment-page.scss',
})
export class WiredNetworkIpAssignmentPage extends IpReservationPageBase {
  private readonly capabilities = inject(CapabilitiesService);
  private readonly inventoryNavigationService = inject(InventoryNavigationService);
  private readonly inventoryService = inject(InventoryService);
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly navController = inject(NavController);
  private readonly translateService = inject(TranslateService);
  private readonly sitePath = sitePath(inject(SITE_ID));
  private readonly isShown = isPageShown();

  /** Whether the page was opened from outside the overview, and so must save its changes itself. */
  private readonly saveOnExit = !!inject(Router).currentNavigation()?.extras.state?.saveOnExit;
  /** Set while a sub-page about a reservation is being opened. */
  private skipSave = false;

  protected readonly subnetForm = createSubnetForm(this.networkBaseService);
  /**
   * Shares its controls with subnetForm, so subnetForm.read() sees what is typed into this group.
   */
  protected readonly wiredNetworkIpAssignmentForm = new FormGroup(this.subnetForm.controls);
  protected readonly isInvalid = fromControl(this.wiredNetworkIpAssignmentForm, ({ invalid }) => invalid);
  protected readonly dhcpScopeSelectionOptions = Netmask.getManagementScopeList().map((netmask) => ({
    id: netmask.getId(),
    value: this.translateService.instant(netmask.getManagementStr()) as string,
  }));
  protected readonly IPV4_MAX_LENGTH = CustomValidators.IPV4_MAX_LENGTH;

  protected readonly isManagement = this.networkBaseService.originalNetwork.isManagement;
  protected readonly isIpReservationSupported = this.capabilities.isDhcpIpReservationSupported;

  /** Undefined if the values are invalid. */
  private readonly subnet = toSignal(
    this.wiredNetworkIpAssignmentForm.valueChanges.pipe(
      debounceTime(TYPING_PAUSE_MS),
      map(() => this.subnetForm.read()),
    ),
  );
  protected readonly reservations = computed(() => {
    const subnet = this.subnet();
    return (this.dhcpScope()?.ipReservations ?? []).map((reservation) => ({
      reservation,
      name: this.getName(reservation),
      isOutside: !!subnet && !subnet.isIpAddressInSubnet(reservation.ipAddress),
    }));
  });
  /**
   * Needs room for one more, and at least one lease inside the typed range whose MAC address has
   * no reservation yet. With a maximum of 3, the third reservation makes this false. It is also
   * false while the subnet is undefined.
   */
  protected readonly canAddReservation = computed(
    () =>
      this.reservations().length < this.capabilities.maxDhcpIpReservationsCount &&
      !!this.dhcpLeases()?.some(
        ({ ipAddress, macAddress }) =>
          !!this.subnet()?.isIpAddressInSubnet(ipAddress) && !this.findReservation(macAddress?.getValue() ?? ''),
      ),
  );
  /** Whether the user can open the page of a client or device. Not with unsaved changes, which would be lost. */
  protected readonly canNavigate = computed(() => {
    const savedSubnet = this.networkBaseService.originalNetwork.dhcpScope?.ipSubnet;
    // True as well if no scope was saved or the typed values are invalid. The typed range stays in
    // the form until beforeHandingBack(), so it is compared here in addition to hasChanges().
    const isScopeChanged = !savedSubnet || !this.subnet()?.equals(savedSubnet);
    return !this.isAdministrator || (!!this.dhcpLeases() && !isScopeChanged && !this.networkBaseService.hasChanges());
  });

  constructor() {
    super();
    const { dhcpScopeBaseIpAddress } = this.subnetForm.controls;
    effect(() => {
      // Read outside untracked(), so this is the signal that makes the effect run again. What is
      // read below doesn't.
      const reservedIpSubnets = this.subnetForm.reservedIpSubnets();
      untracked(() => {
        // Proposes a range only if there is neither a stored scope nor a typed address, so nothing
        // is overwritten.
        if (reservedIpSubnets && this.isAdministrator && !this.network().dhcpScope && !dhcpScopeBaseIpAddress.value) {
          this.showScope(reservedIpSubnets.generateAvailableWiredDhcpScope());
        }
        // Checks the address again with the reserved subnets now known. This also emits a value
        // change, from which the subnet is computed even if nobody types.
        dhcpScopeBaseIpAddress.updateValueAndValidity();
      });
    });
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    // Coming back from a reservation page ends the exception made by openReservationPage(), so the
    // next exit can save again.
    this.skipSave = false;
    this.showScope(this.network().dhcpScope);
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    if (this.saveOnExit && !this.skipSave) {
      this.networkBaseService.saveInBackground();
    }
  }

  protected editIpReservation({ macAddress }: IpReservation): void {
    this.openReservationPage(`wired-network-edit-ip-reservation/${encodeURIComponent(macAddress?.getValue() ?? '')}`);
  }

  protected addIpReservation(): void {
    this.openReservationPage('wired-network-add-ip-reservation');
  }

  /**
   * Expects a reservation with an id. Finding a device may take a while, and the user may have
   * left meanwhile, so the page navigates only if it is still shown. Without a path, nothing
   * happens.
   */
  protected async gotoEntity({ id, isClient }: IpReservation): Promise<void> {
    const path = isClient
      ? `${this.sitePath}/clients/client-overview/${encodeURIComponent(id!)}`
      : await this.findDevicePath(id!);
    if (path && this.isShown()) {
      void this.navController.navigateForward(path, { state: { showPortsForDeviceId: id } });
    }
  }

  protected override isValid(): boolean {
    // beforeHandingBack() relies on read() returning a value, so a valid form alone isn't enough.
    return this.wiredNetworkIpAssignmentForm.valid && !!this.subnetForm.read();
  }

  /** The site assigns addresses as soon as the user has entered a range. */
  protected override beforeHandingBack(): void {
    // Filling the form from code doesn't make it dirty. If the page has only proposed a range and
    // the user leaves without typing, address assignment therefore stays off.
    if (this.network().useDhcpScope || this.wiredNetworkIpAssignmentForm.dirty) {
      const { network, netmask } = this.subnetForm.read()!;
      // The reservations aren't part of the form, so they are taken over from the current scope.
      const dhcpScope = DhcpScope.fromValues(network, netmask, this.network().dhcpScope?.ipReservations);
      this.change({ useDhcpScope: true, dhcpScope });
    }
  }

  private showScope(scope: DhcpScope | undefined): void {
    if (scope) {
      this.wiredNetworkIpAssignmentForm.setValue(this.subnetForm.toValue(scope));
    }
  }

  private openReservationPage(page: string): void {
    // Must be set before navigating, because ionViewWillLeave() checks it.
    this.skipSave = true;
    void this.navController.navigateForward(`${this.ipAssignmentPath}/${page}`);
  }

  /** If the devices haven't been read yet, reads them first. */
  private async findDevicePath(id: string): Promise<string | undefined> {
    if (!this.inventoryService.findDeviceById(id)) {
      const sign = await this.loadingSpinnerService.present();
      // The default value keeps the promise from being rejected if the observable completes
      // without emitting. The device is looked up again afterwards and may still be missing.
      await firstValueFrom(this.inventoryService.initialize(), { defaultValue: undefined });
      await sign.dismiss();
    }
    const device = this.inventoryService.findDeviceById(id);
    return device && this.inventoryNavigationService.getDeviceEntityDetailsPathFromDevice(device);
  }
}
