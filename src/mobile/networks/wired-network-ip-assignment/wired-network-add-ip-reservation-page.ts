/*
 * Lists the current leases that can still be reserved and adds the chosen one to the network's
 * reservations. Leases and scope come from the base class. A tap stores the reservation through
 * `setReservations` and returns to the page for the address assignment. While the leases are
 * undefined the template shows a spinner, and if they are null it shows neither list nor spinner.
 */
import { Component, computed } from '@angular/core';
import { type IpReservation } from '@common/networks/ip-reservation';
import { goingBack } from '@mobile/components/going-back';
import { SharedModule } from '@mobile/components/shared-module';
import { IpReservationPageBase } from './ip-reservation-page-base';

/** Reserves the current address of a client or device. */
@Component({
  selector: 'app-wired-network-add-ip-reservation',
  imports: [SharedModule],
  template: `
    <ion-header id="wired-network-add-ip-reservation-page-header">
      <app-toolbar text="wired-network-add-ip-reservation.title" [back]="ipAssignmentPath" />
    </ion-header>

    <ion-content id="wired-network-add-ip-reservation-page-content">
      @if (dhcpLeases()) {
        <p class="explanation">{{ 'wired-network-add-ip-reservation.description' | translate }}</p>
        <ion-list>
          @for (lease of freeLeases(); track lease.macAddress?.getValue()) {
            <ion-item button detail="false" (click)="reserveIpAddress(lease)">
              <i slot="start" [class]="lease.icon" aria-hidden="true"></i>
              <ion-label>
                <b><app-font-resize-text minFontSize="12" allowWrap [text]="getName(lease)" /></b>
                <small>{{ lease.ipAddress }}</small>
              </ion-label>
            </ion-item>
          }
        </ion-list>
      } @else if (dhcpLeases() === undefined) {
        <app-loading-spinner size="14rem" />
      }
    </ion-content>
  `,
})
export class WiredNetworkAddIpReservationPage extends IpReservationPageBase {
  private readonly goBack = goingBack();
  /**
   * Never reset, so one instance of the page adds at most one reservation.
   */
  private isReserved = false;

  /**
   * Leaves out addresses outside the subnet and clients that already have a reservation. Without a
   * DHCP scope the check gives false for every lease, so the list is empty.
   */
  protected readonly freeLeases = computed(() =>
    this.dhcpLeases()?.filter(
      ({ ipAddress, macAddress }) =>
        !!this.dhcpScope()?.isIpAddressInSubnet(ipAddress) && !this.findReservation(macAddress?.getValue() ?? ''),
    ),
  );

  protected reserveIpAddress(lease: IpReservation): void {
    if (!this.isReserved) {
      // Set before the change, so a second tap while the page is closing doesn't add another
      // entry.
      this.isReserved = true;
      this.setReservations([...(this.dhcpScope()?.ipReservations ?? []), lease]);
      void this.goBack(this.ipAssignmentPath);
    }
  }
}
