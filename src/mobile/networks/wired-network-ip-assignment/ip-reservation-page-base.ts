import { computed, Directive, inject } from '@angular/core';
import { catchError, defaultIfEmpty, defer, EMPTY, map, of } from 'rxjs';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { DhcpLeasesDataSource } from '@common/networks/dhcp-leases-data-source';
import { type IpReservation } from '@common/networks/ip-reservation';
import { type WiredNetwork } from '@common/networks/wired-network';
import { whileShown } from '@mobile/components/while-shown';
import { WiredNetworkService } from '@mobile/site-services/wired-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

/** Base of the pages about the addresses that the site assigns in a wired network. */
@Directive()
export abstract class IpReservationPageBase extends NetworkSubPageBase<WiredNetwork> {
  protected readonly networkBaseService = inject(WiredNetworkService);
  private readonly dhcpLeasesDataSource = inject(DhcpLeasesDataSource);
  private readonly inventoryFormatterService = inject(InventoryFormatterService);

  protected readonly ipAssignmentPath = `${this.networkBaseService.overviewPath}/wired-network-ip-assignment`;
  /**
   * The clients and devices that have an address now, read each time the page is shown. Null if they can't be read, for
   * example for a new network.
   */
  protected readonly dhcpLeases = whileShown(
    defer(() => {
      const { id } = this.networkBaseService.originalNetwork;
      return id && this.isAdministrator ? this.dhcpLeasesDataSource.getOnceByWiredNetworkId(id) : EMPTY;
    }).pipe(
      map(({ dhcpLeases }) => dhcpLeases),
      defaultIfEmpty(null),
      catchError(() => of(null)),
    ),
  );
  /** Undefined if the site doesn't assign addresses in this network. */
  protected readonly dhcpScope = computed(() => {
    const { dhcpScope, useDhcpScope } = this.network();
    return useDhcpScope ? dhcpScope : undefined;
  });

  protected getName({ id, name }: IpReservation): string {
    return this.inventoryFormatterService.getMemberStackRoleName(id) || (name ?? '');
  }

  protected findReservation(macAddress: string): IpReservation | undefined {
    return this.dhcpScope()?.ipReservations.find((reservation) => reservation.macAddress?.isEqual(macAddress));
  }

  protected setReservations(ipReservations: IpReservation[]): void {
    const dhcpScope = this.dhcpScope()?.clone();
    this.change({ dhcpScope: dhcpScope && Object.assign(dhcpScope, { ipReservations }) });
  }
}
