/*
 * Edits one reserved address in the DHCP scope, chosen by the MAC address in the route. A computed
 * value picks the matching reservation, and an effect copies its address into the only form field
 * until the user types there. The buttons build a new list of reservations, hand the changed
 * network to the service and go back. Without a save button, leaving the page can also carry over
 * a valid typed address, but only into a reservation that already exists.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { IpReservation } from '@common/networks/ip-reservation';
import { CustomValidators } from '@common/validation/custom-validators';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';
import { MacAddressType } from '@common/vocabulary/mac-address-type';
import { fromControl } from '@mobile/components/forms/from-control';
import { goingBack } from '@mobile/components/going-back';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { IpReservationPageBase } from './ip-reservation-page-base';

/**
 * Changes or deletes the reserved address of a client or device. If the page was opened from the page of that client or
 * device, it can also reserve a new address, and saves at once.
 */
@Component({
  selector: 'app-wired-network-edit-ip-reservation',
  imports: [SharedModule],
  templateUrl: './wired-network-edit-ip-reservation-page.html',
})
export class WiredNetworkEditIpReservationPage extends IpReservationPageBase {
  private readonly popupService = inject(PopupService);
  private readonly goBack = goingBack();

  /**
   * Has to be read during construction, because the router has no current navigation once it has
   * finished. Without a navigation state, this is false.
   */
  protected readonly saveWithButton = !!inject(Router).currentNavigation()?.extras.state?.saveWithButton;
  private readonly reservationMac: string = inject(ActivatedRoute).snapshot.params.reservationMac;

  private readonly ipAddress = new FormControl('', { nonNullable: true });
  protected readonly wiredNetworkEditIpReservationForm = new FormGroup({ ipAddress: this.ipAddress });
  protected readonly errorStr = fromControl(this.ipAddress, ({ errors }) => CustomValidators.getErrorStr(errors));
  protected readonly isInvalid = fromControl(this.ipAddress, ({ invalid }) => invalid);
  protected readonly isEdited = fromControl(this.ipAddress, ({ dirty }) => dirty);
  protected readonly IPV4_MAX_LENGTH = CustomValidators.IPV4_MAX_LENGTH;

  protected readonly canDelete = computed(() => !!this.findReservation(this.reservationMac));
  /**
   * The existing reservation, or else a new one with the current address. Undefined until the leases have been read.
   */
  protected readonly reservation = computed(() => {
    const leases = this.dhcpLeases();
    // A MAC address that can't be parsed also gives undefined, so isValid() stays false and the
    // field stays empty.
    if (!leases || !this.dhcpScope() || !MacAddressType.fromString(this.reservationMac)) {
      return undefined;
    }
    return (
      this.findReservation(this.reservationMac) ??
      leases.find(({ macAddress }) => macAddress?.isEqual(this.reservationMac)) ??
      new IpReservation({ macAddress: this.reservationMac })
    );
  });

  constructor() {
    super();
    // The form control doesn't notice when the signals read here change. The effect below makes it
    // validate again.
    this.ipAddress.setValidators((control) => {
      const dhcpScope = this.dhcpScope();
      return dhcpScope
        ? CustomValidators.validateDhcpIpReservation(control, dhcpScope, this.dhcpLeases(), this.reservationMac)
        : null;
    });
    effect(() => {
      const reservation = this.reservation();
      untracked(() => {
        // Setting the value from code leaves the field pristine, so later data can still replace
        // it. Once the user has typed, the text is kept and only checked again.
        if (this.ipAddress.pristine) {
          this.ipAddress.setValue(reservation?.ipAddress?.toString() ?? '');
        } else {
          this.ipAddress.updateValueAndValidity();
        }
      });
    });
  }

  /**
   * Needs a defined reservation(). With the list [A, B], saving B gives [A, new B] in the same
   * order, while saving an unlisted C gives [A, B, C].
   */
  protected reserveIpAddress(): void {
    const reservation = this.withTypedAddress(this.reservation()!);
    const others = this.dhcpScope()?.ipReservations ?? [];
    this.writeReservations(
      this.canDelete() ? others.map((each) => (this.isThis(each) ? reservation : each)) : [...others, reservation],
    );
  }

  protected async removeReservation(): Promise<void> {
    const page = 'wired-network-edit-ip-reservation';
    await this.popupService.ask({
      title: `${page}.forget-reservation-popup-title`,
      message: `${page}.forget-reservation-popup-description`,
      buttonItems: [
        { text: 'popup-confirm.button-cancel' },
        {
          text: `${page}.forget-reservation-popup-button`,
          // The deletion happens in this handler, so cancelling changes nothing.
          handler: () =>
            this.writeReservations((this.dhcpScope()?.ipReservations ?? []).filter((each) => !this.isThis(each))),
        },
      ],
    });
  }

  /** If the page has a button to save, leaving it in another way changes nothing. */
  protected override isValid(): boolean {
    return !this.saveWithButton && !!this.reservation() && this.ipAddress.valid;
  }

  protected override beforeHandingBack(): void {
    this.setReservations(
      (this.dhcpScope()?.ipReservations ?? []).map((each) => (this.isThis(each) ? this.withTypedAddress(each) : each)),
    );
  }

  /**
   * The order matters: the list is set first, so that the network handed to the service, and then
   * saved, contains it.
   */
  private writeReservations(ipReservations: IpReservation[]): void {
    this.setReservations(ipReservations);
    this.networkBaseService.network = this.network();
    if (this.saveWithButton) {
      this.networkBaseService.saveInBackground();
    }
    void this.goBack(this.ipAssignmentPath);
  }

  private isThis({ macAddress }: IpReservation): boolean {
    return !!macAddress?.isEqual(this.reservationMac);
  }

  /**
   * Sets the address on a clone, so the object passed in keeps its old one.
   */
  private withTypedAddress(reservation: IpReservation): IpReservation {
    return Object.assign(reservation.clone(), { ipAddress: new IpV4Address(this.ipAddress.value) });
  }
}
