/*
 * Shows the clients that may use a locked port and lets the user remove them or go on to search
 * for new ones. The page itself holds only the toolbar and a shared component. The port-specific
 * part is a service provided under the token of the shared base service, which supplies the list,
 * the text keys and the request for a removal.
 */
import { Component, inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { type Observable } from 'rxjs';
import { type AllowList } from '@common/networks/allow-list';
import { type AllowListClient } from '@common/networks/allow-list-client';
import { ExtendWiredPortAllowListDataSource } from '@common/networks/extend-wired-port-allow-list-data-source';
import { AllowedClientsAllowListBaseService } from '@mobile/components/allow-lists/allowed-clients-allow-list-base-service';
import { AllowedClientsAllowListComponent } from '@mobile/components/allow-lists/allowed-clients-allow-list-component';
import { SharedModule } from '@mobile/components/shared-module';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { allowListOfPort } from './allow-list-of-port';
import { pathAbove } from './path-above';

@Injectable()
export class PortAllowedClientsAllowListService extends AllowedClientsAllowListBaseService {
  /**
   * Called in a field initializer because it uses inject. The port and its device details must be
   * set before this service is created. Setting the signal also updates the shared
   * PortAllowListService.
   */
  readonly allowList = allowListOfPort();
  protected readonly baseStringKey = 'wired-port-allow-list.';
  protected override readonly allowListDataSource = inject(ExtendWiredPortAllowListDataSource);
  private readonly navController = inject(NavController);
  private readonly route = inject(ActivatedRoute);
  private readonly virtualPort = inject(PortManagementService).getPort()!;

  /**
   * Opens the setup page below this one; the search itself starts from there.
   */
  goToExtendAllowList(): void {
    void this.navController.navigateForward(['port-extend-allow-list-setup'], { relativeTo: this.route });
  }

  /**
   * The data source takes a list of addresses, so the single one is wrapped in an array. The
   * parameters are derived from the port. The request is only returned here, and subscribing is
   * left to the caller.
   */
  protected override getRemoveFromAllowListObservable({ macAddress }: AllowListClient): Observable<AllowList> {
    return this.allowListDataSource.removeFromAllowList(this.allowList().id, [macAddress.getValue()], {
      siteId: this.siteId,
      params: ExtendWiredPortAllowListDataSource.getParams(this.virtualPort),
    });
  }
}

/** The clients and devices that can use a locked port. */
@Component({
  selector: 'app-port-allowed-clients-and-devices',
  imports: [AllowedClientsAllowListComponent, SharedModule],
  providers: [{ provide: AllowedClientsAllowListBaseService, useClass: PortAllowedClientsAllowListService }],
  template: `
    <ion-header id="port-allowed-clients-and-devices-page-header">
      <app-toolbar
        text="wired-port-allow-list.title"
        shortText="wired-port-allow-list.title-short"
        [back]="pathAbove"
      />
    </ion-header>
    <ion-content id="port-allowed-clients-and-devices-page-content">
      <app-allowed-clients-allow-list />
    </ion-content>
  `,
})
export class PortAllowedClientsAndDevicesPage {
  /**
   * The call refers to the imported function, not to this field. It has to run during
   * construction, where inject is allowed, and the template then reads a plain string.
   */
  protected readonly pathAbove = pathAbove();
}
