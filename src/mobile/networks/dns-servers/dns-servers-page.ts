/*
 * Shows the DNS settings of a site in a form and sends each effective change to the data source,
 * without a save button. The first answer fills the form and the radio items, and only then does
 * the page listen to the form. From there on, a private copy of the settings records what was sent
 * last. Each change of the form is compared with that copy, which decides whether a request is
 * needed.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY } from 'rxjs';
import { DnsServerDataSource } from '@common/networks/dns-server-data-source';
import { DnsServerMode } from '@common/networks/dns-server-mode';
import { DnsServerSettings } from '@common/networks/dns-server-settings';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { type ApiDnsServerMode } from '@common/vocabulary/api-enums';
import { CustomValidators } from '@common/validation/custom-validators';
import { cloneOf } from '@common/vocabulary/clone-of';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { InlineEditListComponent } from '@mobile/components/forms/inline-edit-list-component';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';

/** Chooses the DNS servers of the site. Each change is saved at once. */
@Component({
  selector: 'app-dns-servers',
  imports: [InlineEditListComponent, SharedModule],
  templateUrl: './dns-servers-page.html',
})
export class DnsServersPage {
  private readonly capabilities = inject(CapabilitiesService);
  private readonly dnsServerDataSource = inject(DnsServerDataSource);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly siteId = inject(SITE_ID);
  private readonly translateService = inject(TranslateService);

  protected readonly deviceListPath = `${sitePath(this.siteId)}/tabs/inventory/device-list`;
  protected readonly validateIpV4Address = CustomValidators.validateIpV4Address;
  protected readonly maxLength = CustomValidators.IPV4_MAX_LENGTH;
  protected readonly maxCount = DnsServerSettings.MAX_CUSTOM_DNS_COUNT;

  /** Empty until the settings have been read. */
  protected readonly radioItems = signal<RadioItem<string>[]>([]);
  /**
   * Addresses are kept as strings here and become IpV4Address objects again when they are saved.
   * The mode is held as its API id, which is also the value of the radio items.
   */
  protected readonly form = new FormGroup({
    dnsServerMode: new FormControl<ApiDnsServerMode | undefined>(undefined, { nonNullable: true }),
    customDnsServers: new FormControl<string[]>([], { nonNullable: true }),
  });

  constructor() {
    // Without an argument, takeUntilDestroyed() needs an injection context, hence the place in the
    // constructor. If the user leaves before the answer arrives, init() does not run.
    this.dnsServerDataSource
      .getFirstAnswer()
      .pipe(takeUntilDestroyed())
      .subscribe((settings) => this.init(settings));
  }

  private init(settings: DnsServerSettings): void {
    // This must come before the subscription to valueChanges below. Otherwise, filling the form
    // would already count as a change by the user.
    this.form.setValue({
      dnsServerMode: settings.dnsServerMode?.getApiId(),
      customDnsServers: settings.customDnsServers.map(String),
    });
    this.radioItems.set(this.describeModes(settings));
    // Later changes replace whole properties of this copy, so the settings object received from
    // the data source keeps its values.
    const settingsUnderEdit = cloneOf(settings);
    this.form.valueChanges.subscribe(() => this.updateDnsServers(settingsUnderEdit));
  }

  private describeModes(settings: DnsServerSettings): RadioItem<string>[] {
    const infrastructure = this.capabilities.isGatewayConfigurationSupported
      ? 'infrastructure-gateway'
      : 'infrastructure';
    // Takes the first address of the list, if there is one: A and B give "(A)", an empty list
    // gives an empty text. The translation is read once with instant(), so these texts do not
    // follow a later change of the language.
    const describe = (mode: string, [first]: IpV4Address[]) =>
      this.replacePipe.transform(this.translateService.instant(`dns-servers.${mode}.description`) as string, {
        dns: first ? `(${first})` : '',
      });
    // The first two descriptions are finished texts, as they can contain an address. The third is
    // still a translation key.
    return [
      {
        id: 'dns-servers-automatic',
        value: DnsServerMode.AUTOMATIC.getApiId()!,
        label: 'dns-servers.automatic.label',
        descriptiveLabel: describe('automatic', settings.automaticDnsServers),
      },
      {
        id: 'dns-servers-infrastructure',
        value: DnsServerMode.INFRASTRUCTURE.getApiId()!,
        label: `dns-servers.${infrastructure}.label`,
        descriptiveLabel: describe(infrastructure, settings.infrastructureDnsServers),
      },
      {
        id: 'dns-servers-custom',
        value: DnsServerMode.CUSTOM.getApiId()!,
        label: 'dns-servers.custom.label',
        descriptiveLabel: 'dns-servers.custom.description',
      },
    ];
  }

  /** Saves the changes. If the user has chosen custom servers, it waits until there is at least one address. */
  private updateDnsServers(settings: DnsServerSettings): void {
    const { customDnsServers, dnsServerMode } = this.form.getRawValue();
    const mode = DnsServerMode.fromStoredApiId(dnsServerMode);
    const known = settings.customDnsServers.map(String);
    // The length reveals an added or removed address, the second test a replaced one. From A, B to
    // A, C the length stays 2, but C is not known, so the list has changed.
    const customDnsChanged =
      customDnsServers.length !== known.length || customDnsServers.some((address) => !known.includes(address));
    // In custom mode with an empty list nothing is sent and the copy stays as it is. Adding the
    // first address changes the form again and leads to the request.
    if (
      (mode === settings.dnsServerMode && !customDnsChanged) ||
      (mode === DnsServerMode.CUSTOM && !customDnsServers.length)
    ) {
      return;
    }
    // The copy is updated before the request is answered, so the next change is compared with the
    // values sent last.
    settings.dnsServerMode = mode;
    settings.customDnsServers = customDnsServers.map((address) => new IpV4Address(address));
    // Each change starts its own request. EMPTY ends a failed one quietly, where subscribe()
    // without an error handler would report an unhandled error. The subscription to the form is
    // separate and goes on.
    this.dnsServerDataSource
      .update(settings, { siteId: this.siteId, inBackground: true })
      // The data source has told the user. The page keeps showing the user's choice until it is opened again.
      .pipe(catchError(() => EMPTY))
      .subscribe();
  }
}
