/*
 * Lets the user edit the RADIUS servers in the settings object shared through the port management
 * service. On leaving, valid input is written into that object; nothing is sent from here.
 */
import { Component, inject, viewChild } from '@angular/core';
import { type ViewWillLeave } from '@ionic/angular';
import { AuthenticationServersComponent } from '@mobile/components/authentication-servers/authentication-servers-component';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { PortManagementService } from '@mobile/site-services/port-management-service';

/** The RADIUS servers for the ports of the site. The changes are saved by the page of the port. */
@Component({
  selector: 'app-port-authentication-servers',
  imports: [AuthenticationServersComponent, SharedModule],
  template: `
    <ion-header id="authentication-servers-page-header">
      <app-toolbar
        text="authentication-servers.title"
        shortText="authentication-servers.title-short"
        discardId="authentication-servers-page-discard-button"
        [back]="devicePath"
        [discards]="servers.isInvalid() && servers.isChanged()"
      />
    </ion-header>

    <ion-content id="authentication-servers-page-content">
      <app-authentication-servers #servers [radiusSettings]="settings" />
    </ion-content>
  `,
})
export class PortAuthenticationServersPage implements ViewWillLeave {
  /**
   * The same object that the port page has put into the service, not a copy. It must be set before
   * this page is opened.
   */
  protected readonly settings = inject(PortManagementService).getPortAccessControlSettings()!;
  protected readonly devicePath = inject(InventoryNavigationService).getDeviceEntityDetailsPathFromDevice(
    inject(InventoryService).getCurrentDevice()!,
  );
  /**
   * A required view child can be read only once the view exists, so it is used on leaving and not
   * during construction.
   */
  private readonly authenticationServers = viewChild.required(AuthenticationServersComponent);

  /** Invalid changes are discarded. */
  ionViewWillLeave(): void {
    // writeTo changes the shared object in place. The port page finds the difference by comparing
    // it with its own untouched original.
    if (!this.authenticationServers().isInvalid()) {
      this.authenticationServers().writeTo(this.settings);
    }
  }
}
