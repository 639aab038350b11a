import { afterNextRender, Component, ElementRef, inject, viewChild, viewChildren } from '@angular/core';
import { sitePath } from '@common/session/site-path';
import { type ViewWillEnter } from '@ionic/angular';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { IonTabs } from '@ionic/angular/ion-tabs';
import { componentOnReady } from '@ionic/core/components';
import { TranslatePipe } from '@ngx-translate/core';
import { ClientListService } from '@mobile/site-services/client-list-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { InventoryService } from '@mobile/site-services/inventory-service';

enum SiteTab {
  SystemHealth,
  Networks,
  Clients,
  Applications,
  Inventory,
}

/** The main views of a site, and the bar at the bottom that switches between them. */
@Component({
  selector: 'app-selected-tab-bar',
  imports: [IonLabel, IonTabBar, IonTabButton, IonTabs, TranslatePipe],
  template: `
    <ion-tabs>
      <ion-tab-bar slot="bottom">
        @for (page of selectPages; track page.tab) {
          <ion-tab-button
            [tab]="page.route"
            [href]="tabsPath + page.route"
            [attr.aria-label]="page.label | translate"
            (ionTabButtonClick)="onTap(page.tab)"
          >
            <i [class]="page.icon" aria-hidden="true"></i>
            <ion-label>{{ page.label | translate }}</ion-label>
          </ion-tab-button>
        }
      </ion-tab-bar>
    </ion-tabs>
  `,
})
export class SelectedTabBarComponent implements ViewWillEnter {
  private readonly clientListService = inject(ClientListService);
  private readonly inventoryService = inject(InventoryService);

  /** The tabs have addresses, since the keyboard can reach only links. */
  protected readonly tabsPath = `${sitePath(inject(SITE_ID))}/tabs/`;
  protected readonly selectPages = [
    { tab: SiteTab.SystemHealth, icon: 'kob-heartbeat', route: 'system-health', label: 'site-tabs.system-health' },
    { tab: SiteTab.Networks, icon: 'kob-network', route: 'networks-list', label: 'site-tabs.networks' },
    { tab: SiteTab.Clients, icon: 'kob-client', route: 'clients', label: 'site-tabs.clients' },
    { tab: SiteTab.Applications, icon: 'kob-applications', route: 'applications', label: 'site-tabs.applications' },
    { tab: SiteTab.Inventory, icon: 'kob-cluster', route: 'inventory', label: 'site-tabs.inventory' },
  ];

  private readonly tabs = viewChild.required(IonTabs);
  private readonly buttons = viewChildren<IonTabButton, ElementRef<HTMLElement>>(IonTabButton, { read: ElementRef });
  private hasBeenEntered = false;

  constructor() {
    afterNextRender(() =>
      this.buttons().forEach(({ nativeElement }, index) =>
        // The toolkit replaces the ids of its buttons when it first draws them, so they are set afterwards.
        componentOnReady(nativeElement, () => (nativeElement.id = `${this.selectPages[index].tab}`)),
      ),
    );
  }

  /** Tells the page of the tab that the user has come back. The toolkit tells it only the first time. */
  ionViewWillEnter(): void {
    const { outlet } = this.tabs();
    if (outlet.isActivated) {
      if (this.hasBeenEntered) {
        (outlet.component as Partial<ViewWillEnter>).ionViewWillEnter?.();
      }
      this.hasBeenEntered = true;
    }
  }

  /** A tap on a tab removes the filter of its list, also if the tab is open already. */
  protected onTap(tab: SiteTab): void {
    if (tab === SiteTab.Inventory) {
      this.inventoryService.resetFiltering();
    } else if (tab === SiteTab.Clients) {
      this.clientListService.resetFiltering();
    }
  }
}
