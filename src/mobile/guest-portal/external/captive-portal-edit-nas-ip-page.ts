import { Component, inject, signal } from '@angular/core';
import { NasIpSettings } from '@common/networks/nas-ip-settings';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { type ViewWillLeave } from '@ionic/angular';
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
export class CaptivePortalEditNasIpPage implements ViewWillLeave {
  private readonly captivePortalService = inject(CaptivePortalService);
  private readonly settings = this.captivePortalService.getGuestPortalSettings()!;
  protected readonly editorPath = `${sitePath(inject(SITE_ID))}/network/network-list`;
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();
  /** The copy that the form changes. */
  protected readonly radiusNasSettings = new NasIpSettings(this.settings.externalPageSettings.radiusNasIpSettings);
  /** Undefined until something was changed. */
  protected readonly isFormValid = signal<boolean | undefined>(undefined);

  /** Not when the page is destroyed: if a notification opens another page, the editor has been saved by then. */
  ionViewWillLeave(): void {
    if (this.isFormValid()) {
      // The form goes on changing its own copy if the user comes back.
      this.settings.externalPageSettings.radiusNasIpSettings = new NasIpSettings(this.radiusNasSettings);
      this.captivePortalService.setGuestPortalSettings(this.settings);
    }
  }
}
