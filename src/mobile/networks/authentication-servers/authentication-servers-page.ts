/*
 * Lets the user edit the RADIUS servers of one wireless network. The page keeps no form state of
 * its own: the child component is given the network as its settings, says whether the input is
 * valid and writes the result into the network. These two steps sit in hooks that override the
 * base class. A request of the child to change the NAS IP settings opens another page of the same
 * site.
 */
import { Component, inject, viewChild } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { sitePath } from '@common/session/site-path';
import { AuthenticationServersComponent } from '@mobile/components/authentication-servers/authentication-servers-component';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

/** The RADIUS servers that authenticate the clients of a wireless network. */
@Component({
  selector: 'app-network-authentication-servers',
  imports: [AuthenticationServersComponent, SharedModule],
  template: `
    <ion-header id="authentication-servers-page-header">
      <app-toolbar
        text="authentication-servers.title"
        shortText="authentication-servers.title-short"
        discardId="authentication-servers-page-discard-button"
        [back]="networkBaseService.overviewPath"
        [discards]="servers.isInvalid() && servers.isChanged()"
      />
    </ion-header>

    <ion-content id="authentication-servers-page-content">
      <app-authentication-servers
        #servers
        showNetworkAccessAttributes
        [radiusSettings]="network()"
        (modifyNasIpSettings)="modifyNasIpSettings()"
      />
    </ion-content>
  `,
})
export class AuthenticationServersPage extends NetworkSubPageBase<WirelessNetwork> {
  protected readonly networkBaseService = inject(WirelessNetworkService);
  private readonly navController = inject(NavController);
  /**
   * Built once while the page is created, because inject() works in field initializers but not
   * later in an event handler.
   */
  private readonly nasIpPath = `${sitePath(inject(SITE_ID))}/network/nas-ip`;
  /**
   * Angular throws an error if this is read before the template has been rendered, so isValid()
   * and beforeHandingBack() must not run during construction.
   */
  private readonly authenticationServers = viewChild.required(AuthenticationServersComponent);

  protected modifyNasIpSettings(): void {
    void this.navController.navigateForward(this.nasIpPath);
  }

  protected override isValid(): boolean {
    return !this.authenticationServers().isInvalid();
  }

  /**
   * The child gets the object that network() returns at this moment and must still exist then.
   */
  protected override beforeHandingBack(): void {
    this.authenticationServers().writeTo(this.network());
  }
}
