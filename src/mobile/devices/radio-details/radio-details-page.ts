/*
 * Edits the radio settings of one access point on a copy of its record. show() combines the
 * device's values with those of the site and puts them into signals, which the handlers change
 * before they call saveChanges. write() carries the signals over into the copy and sends it. The
 * mapping of radio bands decides which bands can be configured, and the same check applies to
 * showing and to writing them.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { EMPTY, type Observable } from 'rxjs';
import { type Device } from '@common/devices/device';
import { RadioBand } from '@common/devices/radio-band';
import { RadioBandMapping } from '@common/devices/radio-band-mapping';
import { type RadioManagement } from '@common/devices/radio-management';
import { cloneOf } from '@common/vocabulary/clone-of';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { RadioBandComponent } from '../radios/radio-band-component';
import { RadioBandSettings } from '../radios/radio-band-settings';
import { RadioSettingsBase } from '../radios/radio-settings-base';

/** The radio settings of a single access point, which replace those of the site. */
@Component({
  selector: 'app-radio-details',
  imports: [RadioBandComponent, SharedModule],
  templateUrl: './radio-details-page.html',
})
export class RadioDetailsPage extends RadioSettingsBase {
  private readonly inventoryService = inject(InventoryService);

  /** A copy that the user's changes go into. Changes by others don't affect it. */
  protected readonly device = this.inventoryService.getCurrentDevice()?.clone();
  protected readonly devicePath = inject(InventoryNavigationService).getDeviceDetailsPath(this.device?.id ?? '');

  protected readonly useDeviceRadioBandMapping = signal(!!this.device?.useDeviceRadioBandMapping);
  /**
   * The device's own mapping counts only while its use is switched on and its id is known.
   * Otherwise the site's mapping applies, which is undefined until the site's settings are there.
   */
  private readonly effectiveRadioBandMapping = computed(
    () =>
      (this.useDeviceRadioBandMapping() ? RadioBandMapping.fromId(this.radioBandMapping()) : undefined) ??
      this.radioManagement()?.radioBandMapping,
  );

  /** The bands with settings of their own. */
  protected readonly specificBands = signal<ReadonlySet<RadioBand>>(
    new Set(RadioBand.members.filter((band) => this.device?.getRadio(band)?.useDeviceRadioManagementConfig)),
  );
  /**
   * Depends on the mapping in effect, so bands can appear or disappear when the user changes it.
   * Their settings stay in the map meanwhile.
   */
  protected readonly bands = computed(() =>
    [...this.settings().keys()].filter((band) => this.canConfigureRadio(band, this.device)),
  );

  protected onUseMappingChange(isUsed: boolean): void {
    this.useDeviceRadioBandMapping.set(isUsed);
    this.saveChanges();
  }

  protected onRadioBandMappingChange(id: string): void {
    this.radioBandMapping.set(id);
    this.saveChanges();
  }

  protected onSpecificChange(band: RadioBand, isSpecific: boolean): void {
    // Adds the band first and then filters it out again if it was switched off, so repeating a
    // choice changes nothing. A new set is needed for the signal to notice the change.
    this.specificBands.update((bands) => new Set([...bands, band].filter((each) => isSpecific || each !== band)));
    this.saveChanges();
  }

  /** The radio that connects the access point wirelessly to another one must use the channel of that one. */
  protected isAutomatic(band: RadioBand): boolean {
    return band !== RadioBand.BAND_2_4GHZ && !!this.device?.isOverTheAirConnectivity();
  }

  protected show(radioManagement: RadioManagement): void {
    // Preselects the device's own mapping even while it isn't used, and the site's if the device
    // has none.
    this.radioBandMapping.set((this.device?.radioBandMapping ?? radioManagement.radioBandMapping)?.getId());
    this.settings.set(
      new Map(
        RadioBand.members.flatMap((band): [RadioBand, RadioBandSettings][] => {
          const radio = this.device?.getRadio(band);
          const siteConfiguration = radioManagement.configurations.get(band);
          // The device's own configuration comes first, and the site's is the starting point for a
          // radio without one. A band with no radio or neither configuration is left out of the
          // map.
          const start = radio?.radioManagementConfig ?? siteConfiguration;
          if (!radio || !start) {
            return [];
          }
          // Cloned because the user's edits must not reach the configuration of the site or the
          // radio before they are applied.
          const configuration = cloneOf(start);
          if (siteConfiguration) {
            configuration.replaceNullValues(siteConfiguration);
          }
          return [[band, new RadioBandSettings(band, radio.drtRadioAvailableChannels, configuration)]];
        }),
      ),
    );
  }

  protected write(): Observable<unknown> {
    // EMPTY completes without a value, so nothing is sent when no device was selected.
    if (!this.device) {
      return EMPTY;
    }
    // The changes stay in the copy even if the request fails, so the next write contains them
    // again.
    this.applyChanges(this.device);
    return this.inventoryService.updateDevice(this.device, { inBackground: true });
  }

  private applyChanges(device: Device): void {
    // Devices without this capability keep their mapping fields untouched. For the others, an id
    // that isn't known leaves the previous mapping in place.
    if (device.capabilities.radioBandMapping) {
      device.useDeviceRadioBandMapping = this.useDeviceRadioBandMapping();
      if (device.useDeviceRadioBandMapping) {
        device.radioBandMapping = RadioBandMapping.fromId(this.radioBandMapping()) ?? device.radioBandMapping;
      }
    }
    for (const [band, settings] of this.settings()) {
      const radio = device.getRadio(band);
      if (radio && this.canConfigureRadio(band, device)) {
        const isSpecific = this.specificBands().has(band);
        // Bands that the user hasn't touched are skipped. Otherwise, a radio that follows the site
        // would get the site's values stored as its own configuration, merely because another band
        // was edited.
        if (settings.isChanged() || isSpecific !== radio.useDeviceRadioManagementConfig) {
          radio.useDeviceRadioManagementConfig = isSpecific;
          radio.radioManagementConfig = settings.configuration();
        }
      }
    }
  }

  /**
   * Judges by the mapping currently chosen on the page, not by the one last saved. Without a
   * device, no band can be configured.
   */
  private canConfigureRadio(band: RadioBand, device: Device | undefined): boolean {
    return !!device?.canConfigureRadio(band, this.effectiveRadioBandMapping());
  }
}
