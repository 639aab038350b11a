/*
 * Connects the list of allowed clients to the service that its page provides, so that the same
 * content serves different allow lists. The service holds the list and decides who may change it.
 * After a removal it replaces the list with the one in the answer, and if the removal fails, the
 * list stays as it was.
 */
import { Component, inject } from '@angular/core';
import { type AllowListClient } from '@common/networks/allow-list-client';
import { type IonList } from '@ionic/angular/ion-list';
import { SharedModule } from '@mobile/components/shared-module';
import { AllowedClientsAllowListBaseService } from './allowed-clients-allow-list-base-service';

/**
 * The content of a page that lists the clients of an allow list. The page provides the
 * `AllowedClientsAllowListBaseService`.
 */
@Component({
  selector: 'app-allowed-clients-allow-list',
  imports: [SharedModule],
  templateUrl: './allowed-clients-allow-list-component.html',
  styles: `
    :host {
      display: block;
      padding-bottom: 7.2rem;
    }

    /* Not in the toolkit's slot for fixed elements, which works only for direct children of the page's content. */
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
    // The rows are closed first, because the removal that follows can replace the list while a row
    // is still open.
    await list.closeSlidingItems();
    this.service.onRemoveAllowedClient(client);
  }
}
