/*
 * Builds the sentence about one radio from its two inputs, the device and the radio data. Computed
 * values turn the radio's band and client count into translation keys and element ids, so they
 * follow when an input changes. Two ways lead out of the sentence: the link in the warning goes to
 * the list of networks, and gotoClientList stores a filter in the client list service before it
 * navigates to the clients.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { type ClientListItem } from '@common/clients/client-list-item';
import { type Device } from '@common/devices/device';
import { type RadioData } from '@common/devices/radio-data';
import { sitePath } from '@common/session/site-path';
import { ListFilter } from '@common/vocabulary/list-filter';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { type InlineLink, InlineLinksDirective } from '@mobile/components/inline-links-directive';
import { PluralService } from '@mobile/components/plural-service';
import { SharedModule } from '@mobile/components/shared-module';
import { ClientListService } from '@mobile/site-services/client-list-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/** Describes one radio of an access point in a sentence. The number of clients in it is a link to their list. */
@Component({
  selector: 'app-device-radio',
  imports: [InlineLinksDirective, SharedModule],
  templateUrl: './device-radio-component.html',
  styleUrl: './device-radio-component.scss',
})
export class DeviceRadioComponent {
  readonly device = input.required<Device>();
  readonly radio = input.required<RadioData>();

  private readonly clientListService = inject(ClientListService);
  private readonly navController = inject(NavController);
  private readonly pluralService = inject(PluralService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);
  /**
   * Inside this initializer, sitePath(...) is the imported function, while the field is reached
   * through this.sitePath.
   */
  private readonly sitePath = sitePath(inject(SITE_ID));

  /**
   * Uses pluralService, so it has to stay below that field, because class fields are initialized
   * from top to bottom.
   */
  protected readonly radioBeforeMapping = this.pluralService.createPluralMapping('device-details.radio.clients.before');
  protected readonly radioAfterMapping = this.pluralService.createPluralMapping('device-details.radio.clients.after');
  /**
   * A radio that isn't in use counts as having no clients, even if its clientCount is above 0.
   */
  protected readonly hasClients = computed(() => this.radio().isInUse && this.radio().clientCount > 0);

  /** The band as it is used in element ids: "24", "5" or "6". */
  private readonly band = computed(() =>
    this.radio()
      .band?.getApiId()
      ?.replace(/\.|ghz/g, ''),
  );
  /**
   * A band with the id "2.4ghz" becomes "24" and gives the key
   * "device-details.radio.radio-24ghz-disabled-warning". The translations need a key for each band
   * in this form, without the dot.
   */
  protected readonly disabledWarning = computed(() => `device-details.radio.radio-${this.band()}ghz-disabled-warning`);
  protected readonly disabledWarningLinks = computed((): InlineLink[] => [
    {
      placeholder: 'link-0',
      id: `radio-${this.band()}-disable-link`,
      text: this.translateService.instant('device-details.radio.radio-disabled-link'),
      action: () => void this.navController.navigateForward(`${this.sitePath}/network/network-list`),
    },
  ]);

  protected gotoClientList(): void {
    const { id, band } = this.radio();
    // The band is translated first, and the result is then put into the label's text together with
    // the device name.
    const label = this.replacePipe.transform(
      this.translateService.instant('clients-list.label-filter-device') as string,
      { radioBand: this.translateService.instant(band?.getStr() ?? ''), deviceName: this.device().name },
    );
    // Clients are matched by the radio's id. The label with the band and device name is for
    // display and plays no part in the matching.
    const filter = new ListFilter(ListFilter.valueEqual<ClientListItem, 'radioId'>('radioId', id), label);
    this.clientListService.setFiltering({ filter, label });
    void this.navController.navigateForward(`${this.sitePath}/clients/client-list`);
  }
}
