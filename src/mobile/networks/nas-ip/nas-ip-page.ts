/*
 * Shows the form for the NAS IP settings of one wireless network and tracks whether its input is
 * valid. The child reports this by an event, which sets a signal that both the toolbar and
 * isValid() read.
 */
import { Component, inject, signal } from '@angular/core';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { NasIpComponent } from '@mobile/components/authentication-servers/nas-ip-component';
import { SharedModule } from '@mobile/components/shared-module';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

/** Chooses the address from which the RADIUS requests for a wireless network are sent. */
@Component({
  selector: 'app-nas-ip-page',
  imports: [NasIpComponent, SharedModule],
  template: `
    <ion-header id="nas-ip-page-header">
      <app-toolbar
        text="nas-ip.title-short"
        discardId="nas-ip-page-discard-button"
        [back]="networkBaseService.overviewPath"
        [discards]="!isFormValid()"
      />
    </ion-header>

    <ion-content id="nas-ip-page-content">
      <app-nas-ip
        [radiusNasSettings]="network().radiusNasIpSettings"
        [readonly]="!isAdministrator"
        (validForm)="isFormValid.set($event)"
      />
    </ion-content>
  `,
})
export class NasIpPage extends NetworkSubPageBase<WirelessNetwork> {
  protected readonly networkBaseService = inject(WirelessNetworkService);
  /**
   * Starts as true, so the page counts as valid until the child reports something else. The
   * toolbar offers to discard as soon as it is false.
   */
  protected readonly isFormValid = signal(true);

  protected override isValid(): boolean {
    return this.isFormValid();
  }
}
