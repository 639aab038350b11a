/*
 * Turns the landing page summary, fetched periodically, into a list of counters and renders a
 * button for each. A click emits the client type, so the parent decides what to open. A count of
 * zero stays visible, but its button is disabled.
 */
import { Component, computed, inject, output } from '@angular/core';
import { whileShown } from '@mobile/components/while-shown';
import { LandingPageDataSource } from '@common/sites/landing-page-data-source';
import { ClientType } from '@common/clients/client-type';
import { NetworkTopology } from '@common/sites/network-topology';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The numbers of wireless and wired clients. A site without a wired or wireless network shows only the other number.
 */
@Component({
  selector: 'lib-clients-per-type-counter',
  imports: [TranslatePipe],
  template: `
    <span class="clients-label">{{ 'devices-topology.label-clients' | translate }}</span>
    @for (counter of counters(); track counter.type) {
      <button
        type="button"
        class="counter-group"
        [disabled]="!counter.count"
        [attr.aria-label]="(counter.type.getLongName() | translate) + ': ' + counter.count"
        (click)="clientCounterClick.emit(counter.type)"
      >
        <i class="counter-icon" [class]="counter.icon" aria-hidden="true"></i>
        <span [class]="counter.count ? 'normal-text-clickable' : 'no-link-counter'">{{ counter.count }}</span>
      </button>
    }
  `,
  styleUrl: './clients-per-type-counter-component.scss',
})
export class ClientsPerTypeCounterComponent {
  readonly clientCounterClick = output<ClientType>();

  private readonly landingPageDataSource = inject(LandingPageDataSource);
  /**
   * Holds the latest summary as a signal, so each new one recalculates the counters.
   */
  private readonly landingPage = whileShown(this.landingPageDataSource.getPeriodicallyNonNull());

  protected readonly counters = computed(() => {
    const summary = this.landingPage();
    // Before the first summary there is nothing to count, so only the label shows instead of
    // misleading zeros.
    if (!summary) {
      return [];
    }
    // Each counter is left out only for the opposite topology. WIRED gives the wired counter
    // alone, WIRELESS the wireless one alone, and any other value gives both, wireless first.
    const topology = summary.getNetworkTopology();
    return [
      {
        type: ClientType.WIRELESS,
        icon: 'kob-old-radios',
        count: summary.wirelessClientsCount,
        isShown: topology !== NetworkTopology.WIRED,
      },
      {
        type: ClientType.WIRED,
        icon: 'kob-wire',
        count: summary.groupedWiredClientsCount,
        isShown: topology !== NetworkTopology.WIRELESS,
      },
    ].filter(({ isShown }) => isShown);
  });
}
