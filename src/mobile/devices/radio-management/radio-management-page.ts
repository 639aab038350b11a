import { Component, computed, inject } from '@angular/core';
import { type Observable } from 'rxjs';
import { RadioBand } from '@common/devices/radio-band';
import { RadioBandMapping } from '@common/devices/radio-band-mapping';
import { type RadioManagement } from '@common/devices/radio-management';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';
import { RadioBandComponent } from '../radios/radio-band-component';
import { RadioBandSettings } from '../radios/radio-band-settings';
import { RadioSettingsBase } from '../radios/radio-settings-base';

/** The radio settings of the site. They apply to all access points without settings of their own. */
@Component({
  selector: 'app-radio-management',
  imports: [RadioBandComponent, SharedModule],
  templateUrl: './radio-management-page.html',
})
export class RadioManagementPage extends RadioSettingsBase {
  private readonly capabilities = inject(CapabilitiesService);
  private readonly popupService = inject(PopupService);
  private readonly siteId = inject(SITE_ID);
  protected readonly deviceListPath = `${sitePath(this.siteId)}/tabs/inventory/device-list`;

  /** The choice that the user has last confirmed. The page may show another one meanwhile. */
  private originalRadioBandMapping?: string;

  protected readonly show6GHzBand = computed(() => !!this.radioManagement()?.has6EChannels);
  protected readonly showRadioBandMapping = computed(
    () => this.capabilities.isRadioBandMappingSupported && this.show6GHzBand(),
  );
  protected readonly showNo6GhzSupportWarning = computed(
    () =>
      this.capabilities.isRadioBandMappingSupported &&
      !!this.radioManagement()?.has6EDeviceInSite &&
      !this.show6GHzBand(),
  );
  protected readonly showAdvancedRadioControlConfig = computed(() => this.capabilities.isAdvancedRadioControlSupported);
  protected readonly bands = computed(() =>
    RadioBand.members.filter(
      (band) =>
        (band !== RadioBand.BAND_6GHZ || this.show6GHzBand()) && (!this.radioManagement() || this.settings().has(band)),
    ),
  );

  protected async onRadioBandMappingChanged(id: string): Promise<void> {
    this.radioBandMapping.set(id);
    if (id === this.originalRadioBandMapping) {
      return;
    }
    if (this.showMeshWarning() && !(await this.confirmMapping())) {
      this.radioBandMapping.set(this.originalRadioBandMapping);
      return;
    }
    this.originalRadioBandMapping = id;
    this.saveChanges();
  }

  protected write(): Observable<unknown> {
    const radioManagement = this.radioManagement()!;
    radioManagement.radioBandMapping = RadioBandMapping.fromId(this.originalRadioBandMapping);
    this.settings().forEach(({ configuration }, band) => radioManagement.configurations.set(band, configuration()));
    return this.radioManagementDataSource.update(radioManagement, { siteId: this.siteId, inBackground: true });
  }

  protected show(radioManagement: RadioManagement): void {
    this.originalRadioBandMapping = radioManagement.radioBandMapping?.getId();
    this.radioBandMapping.set(this.originalRadioBandMapping);
    this.settings.set(
      new Map(
        [...radioManagement.configurations].map(([band, configuration]) => [
          band,
          new RadioBandSettings(band, radioManagement.getAvailable(band), configuration),
        ]),
      ),
    );
  }

  private async confirmMapping(): Promise<boolean> {
    const confirm = { text: 'popup-confirm.button-confirm' };
    const answer = await this.popupService.ask({
      title: 'radio-management.zorwik-radio-frequencies-select-label',
      message: 'radio-management.zorwik-5ghz-required-for-mesh-confirmation-msg',
      buttonItems: [{ text: 'popup-confirm.button-cancel' }, confirm],
    });
    return answer?.text === confirm.text;
  }
}
