import { booleanAttribute, Component, computed, inject, input, model } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type ClientListItem } from '@common/clients/client-list-item';
import { sitePath } from '@common/session/site-path';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';

/** A client with its connection. A tap opens its page, unless it is just being blocked or restarted. */
@Component({
  selector: 'app-client-list-row-item',
  imports: [SharedModule],
  templateUrl: './client-list-row-item-component.html',
  styles: ':host { display: contents; }',
})
export class ClientListRowItemComponent {
  readonly client = input.required<ClientListItem>();
  /** Whether to show at the edge that the row can be slid open. */
  readonly isSlidable = input(false, { transform: booleanAttribute });
  /** Whether a page is being opened. All rows of a list share it, so that two quick taps open only one client. */
  readonly clientNavigationInProgress = model(false);

  private readonly navController = inject(NavController);
  private readonly sitePath = sitePath(inject(SITE_ID));

  protected readonly isTransientState = computed(() => this.client().isBlocked || this.client().isPowerCycling);

  protected getInactiveText(): string {
    return this.client().isBlocked ? 'clients-list.blocked' : 'clients-list.power-cycling';
  }

  protected getConnectionText(): string {
    return this.client().isOnline ? 'clients-list.text-duration.connected' : 'clients-list.text-duration.disconnected';
  }

  protected async onClientSelected(): Promise<void> {
    if (this.isTransientState() || this.clientNavigationInProgress()) {
      return;
    }
    this.clientNavigationInProgress.set(true);
    try {
      await this.navController.navigateForward(
        `${this.sitePath}/clients/client-overview/${encodeURIComponent(this.client().id)}`,
      );
    } finally {
      this.clientNavigationInProgress.set(false);
    }
  }
}
