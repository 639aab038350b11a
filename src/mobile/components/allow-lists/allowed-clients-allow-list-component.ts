import { Component, inject } from '@angular/core';
import { type AllowListClient } from '@common/networks/allow-list-client';
import { type IonList } from '@ionic/angular/ion-list';
import { SharedModule } from '@mobile/components/shared-module';
import { AllowedClientsAllowListBaseService } from './allowed-clients-allow-list-base-service';

/** The body of a page that lists who is admitted. The page provides the `AllowedClientsAllowListBaseService`. */
@Component({
  selector: 'app-allowed-clients-allow-list',
  imports: [SharedModule],
  templateUrl: './allowed-clients-allow-list-component.html',
  styles: `
    :host {
      display: block;
      padding-bottom: 7.2rem;
    }

    /* Not among the page's own children, where the toolkit would hold it in place. */
    ion-fab {
      position: fixed;
      inset-inline-end: var(--gap);
      bottom: var(--foot-gap);
    }
  `,
})
export class AllowedClientsAllowListComponent {
  protected readonly service = inject(AllowedClientsAllowListBaseService);

  protected async remove(client: AllowListClient, list: IonList): Promise<void> {
    await list.closeSlidingItems();
    this.service.onRemoveAllowedClient(client);
  }
}
