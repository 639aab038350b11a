/*
 * Shows one toggle for the whole site and saves it as soon as it is switched. The displayed state
 * comes from the periodically read configuration, and the handler sends the new value to the same
 * data source without keeping a copy. After each attempt the capabilities and networks are read
 * again, since other pages depend on them.
 */
import { Component, inject } from '@angular/core';
import { catchError, EMPTY, finalize } from 'rxjs';
import { SharedServicesConfigurationDataSource } from '@common/networks/shared-services-configuration-data-source';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { NetworkService } from '@mobile/site-services/network-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/** Chooses whether networks of the site can share services with each other. */
@Component({
  selector: 'app-shared-services',
  imports: [SharedModule],
  template: `
    <ion-header id="shared-services-page-header">
      <app-toolbar text="shared-services-configuration.title" [back]="networkListPath" />
    </ion-header>

    <ion-content id="shared-services-page-content">
      @if (configuration(); as configuration) {
        <div class="card">
          <app-toggle-block
            id="shared-services-enabled-toggle"
            label="shared-services-configuration.toggle-label"
            [descriptiveLabel]="
              configuration.isSharedServicesEnabled
                ? 'shared-services-configuration.text-description-enabled'
                : 'shared-services-configuration.text-description-disabled'
            "
            [checked]="configuration.isSharedServicesEnabled"
            (toggle)="onSharedServicesConfigurationChange($event)"
          />
        </div>
      } @else {
        <app-loading-spinner size="14rem" />
      }
    </ion-content>
  `,
})
export class SharedServicesPage {
  private readonly capabilities = inject(CapabilitiesService);
  private readonly networkService = inject(NetworkService);
  private readonly sharedServicesConfigurationDataSource = inject(SharedServicesConfigurationDataSource);
  private readonly siteId = inject(SITE_ID);

  protected readonly networkListPath = `${sitePath(this.siteId)}/network/network-list`;
  /**
   * Undefined until a first configuration has arrived, and the template shows the spinner for that
   * time.
   */
  protected readonly configuration = whileShown(this.sharedServicesConfigurationDataSource.getPeriodicallyNonNull());

  /**
   * The subscription isn't tied to the page, so leaving it doesn't cancel a running update.
   */
  protected onSharedServicesConfigurationChange(isSharedServicesEnabled: boolean): void {
    this.sharedServicesConfigurationDataSource
      .update({ isSharedServicesEnabled }, { siteId: this.siteId, inBackground: true })
      .pipe(
        catchError(() => EMPTY),
        finalize(() => {
          // `finalize` runs after success and failure alike, so the refresh also happens when the
          // outcome of the update is unclear.
          this.capabilities.forceRefresh();
          this.networkService.forceRefresh();
        }),
      )
      .subscribe();
  }
}
