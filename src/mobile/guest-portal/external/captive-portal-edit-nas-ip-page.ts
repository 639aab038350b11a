import { Component, inject, type OnDestroy, signal } from '@angular/core';
import { NasIpSettings } from '@common/networks/nas-ip-settings';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { NasIpComponent } from '@mobile/components/authentication-servers/nas-ip-component';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';
import { CaptivePortalService } from '../captive-portal-service';

/** Chooses the address from which the RADIUS requests for an external portal are sent. */
@Component({
  selector: 'app-captive-portal-edit-nas-ip',
  imports: [NasIpComponent, SharedModule],
  template: `
    <ion-header id="captive-portal-edit-nas-ip-page-header">
      <app-toolbar
        text="nas-ip.title-short"
        discardId="captive-portal-edit-nas-ip-page-discard-button"
        [back]="editorPath"
        [discards]="isFormValid() === false"
      />
    </ion-header>

    <ion-content id="captive-portal-edit-nas-ip-page-content">
      <app-nas-ip
        [radiusNasSettings]="radiusNasSettings"
        [readonly]="!isAdministrator"
        (validForm)="isFormValid.set($event)"
      />
    </ion-content>
  `,
})
export class CaptivePortalEditNasIpPage implements OnDestroy {
  private readonly captivePortalService = inject(CaptivePortalService);
  private readonly settings = this.captivePortalService.getGuestPortalSettings()!;
  protected readonly editorPath = `${sitePath(inject(SITE_ID))}/network/network-list`;
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();
  /** The copy that the form changes. */
  protected readonly radiusNasSettings = new NasIpSettings(this.settings.externalPageSettings.radiusNasIpSettings);
  /** Undefined until something was changed. */
  protected readonly isFormValid = signal<boolean | undefined>(undefined);

  ngOnDestroy(): void {
    if (this.isFormValid()) {
      this.settings.externalPageSettings.radiusNasIpSettings = this.radiusNasSettings;
      this.captivePortalService.setGuestPortalSettings(this.settings);
    }
  }
}
