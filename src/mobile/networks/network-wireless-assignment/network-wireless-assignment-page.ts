/*
 * Edits the `isBoundToNetwork` flags in the network's `boundAccessPoints`. The template's values
 * are derived from the network signal, and the toggles write back through `bind`. A network
 * without a list first gets one built from the inventory.
 */
import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { BoundAccessPoint } from '@common/networks/bound-access-point';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { SharedModule } from '@mobile/components/shared-module';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

/** Chooses the access points that provide a wireless network. */
@Component({
  selector: 'app-network-wireless-assignment',
  imports: [SharedModule],
  templateUrl: './network-wireless-assignment-page.html',
})
export class NetworkWirelessAssignmentPage extends NetworkSubPageBase<WirelessNetwork> {
  protected readonly networkBaseService = inject(WirelessNetworkService);

  /**
   * Without administrator rights only the access points that already provide the network are
   * listed.
   */
  protected readonly accessPointList = computed(() =>
    this.network().boundAccessPoints.filter(({ isBoundToNetwork }) => this.isAdministrator || isBoundToNetwork),
  );
  /**
   * `every` is true for an empty list, so this also holds before the inventory has filled it.
   */
  protected readonly allChecked = computed(() => this.accessPointList().every((device) => device.isBoundToNetwork));

  constructor() {
    super();
    // If the network has no list of access points, all of them provide it.
    if (!this.networkBaseService.network.boundAccessPoints.length) {
      // `inject` and `takeUntilDestroyed` without an argument need the injection context, so this
      // has to stay in the constructor.
      inject(InventoryDataSource)
        .getFirstAnswer()
        .pipe(takeUntilDestroyed())
        .subscribe((inventory) => {
          const accessPoints = inventory.getDeviceList().filter(({ capabilities }) => capabilities.wireless);
          this.change({ boundAccessPoints: accessPoints.map((device) => BoundAccessPoint.fromDevice(device)) });
        });
    }
  }

  protected allApToggleChange(isBoundToNetwork: boolean): void {
    this.bind(this.network().boundAccessPoints, isBoundToNetwork);
  }

  protected bind(accessPoints: BoundAccessPoint[], isBoundToNetwork: boolean): void {
    // The objects are changed in place, which a signal can't notice by itself, so `change` follows
    // even without new values.
    accessPoints.forEach((device) => (device.isBoundToNetwork = isBoundToNetwork));
    this.change({});
  }
}
