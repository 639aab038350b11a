import { afterNextRender, Component, ElementRef, inject, input, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { sitePath } from '@common/session/site-path';
import { NetworkTopology } from '@common/sites/network-topology';
import {
  InputSegmentSelectComponent,
  type SegmentOption,
} from '@mobile/components/forms/input-segment-select-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { NetworkService } from '@mobile/site-services/network-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/** Chooses whether a new network is wired or wireless. Each type has its own page, so a change replaces the page. */
@Component({
  selector: 'app-network-type',
  imports: [FormsModule, InputSegmentSelectComponent, TranslatePipe],
  templateUrl: './network-type-component.html',
  styleUrl: './network-type-component.scss',
})
export class NetworkTypeComponent {
  /** The id of the `NetworkTopology` that the page is for. */
  readonly selectedNetworkType = input.required<string>();
  readonly networkId = input<string>();
  /** While the page of the other type is being opened, that type. */
  protected readonly shownNetworkType = linkedSignal<unknown>(() => this.selectedNetworkType());

  protected readonly networkService = inject(NetworkService);
  private readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);
  private readonly sitePath = sitePath(inject(SITE_ID));

  protected readonly options: SegmentOption<string>[] = [
    { value: NetworkTopology.WIRED.getId()!, label: 'network-overview.label-select-wired' },
    { value: NetworkTopology.WIRELESS.getId()!, label: 'network-overview.label-select-wireless' },
  ];

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    // After a change of the type, this is another page. Puts the focus on the option that the user has just selected.
    if (inject(Router).currentNavigation()?.extras.state?.['isTypeChosen']) {
      afterNextRender(() => {
        const index = this.options.findIndex(({ value }) => value === this.selectedNetworkType());
        host.querySelectorAll('input')[index]?.focus();
      });
    }
  }

  protected async onNetworkSelectChange(type: unknown): Promise<void> {
    this.shownNetworkType.set(type);
    const isWired = type === NetworkTopology.WIRED.getId();
    const page = isWired ? 'network-wired-overview' : 'network-wireless-overview';
    const id = this.networkId();
    const path = `${this.sitePath}/network/${page}${id ? `/${encodeURIComponent(id)}` : ''}`;
    const hasOpened = await this.navController.navigateForward(path, {
      animated: false,
      replaceUrl: true,
      state: { isTypeChosen: true },
    });
    if (!hasOpened) {
      // The default settings of that type couldn't be read, so this page still makes a network of its own type.
      this.shownNetworkType.set(this.selectedNetworkType());
    }
  }

  protected showMaxWirelessNetworksReachedMessage(): void {
    this.tell('network-overview.max-wireless-networks-reached-message');
  }

  protected showMaxWiredNetworksReachedMessage(): void {
    this.tell('network-overview.max-wired-networks-reached-message');
  }

  private tell(message: string): void {
    void this.popupService.ask({ message, buttonItems: [{ text: 'popup-confirm.button-ok' }] });
  }
}
