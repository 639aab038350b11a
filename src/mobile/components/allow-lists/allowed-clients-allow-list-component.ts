import { Component, inject } from '@angular/core';
import { type AllowListClient } from '@common/networks/allow-list-client';
import { type IonList } from '@ionic/angular/ion-list';
import { SharedModule } from '@mobile/components/shared-module';
import { addIcons } from 'ionicons';
import { add } from 'ionicons/icons';
import { AllowedClientsAllowListBaseService } from './allowed-clients-allow-list-base-service';

/** The body of a page that lists who is admitted. The page provides the `AllowedClientsAllowListBaseService`. */
@Component({
  selector: 'app-allowed-clients-allow-list',
  imports: [SharedModule],
  templateUrl: './allowed-clients-allow-list-component.html',
})
export class AllowedClientsAllowListComponent {
  protected readonly service = inject(AllowedClientsAllowListBaseService);

  constructor() {
    addIcons({ add });
  }

  protected async remove(client: AllowListClient, list: IonList): Promise<void> {
    await list.closeSlidingItems();
    this.service.onRemoveAllowedClient(client);
  }
}
