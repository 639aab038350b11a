import { Injectable } from '@angular/core';
import { NasIpSettings, type NasIpSettingsData } from './nas-ip-settings';
import { RestDataSource } from '@common/session/rest-data-source';

export class RadiusNasSettingsContainer {
  readonly radiusNasSettings: NasIpSettings;

  constructor(reply: NasIpSettingsData) {
    this.radiusNasSettings = new NasIpSettings(reply);
  }
}

@Injectable({ providedIn: 'root' })
export class RadiusNasSettingsDataSource extends RestDataSource<RadiusNasSettingsContainer> {
  protected readonly resourcePath = 'radiusNasSettings';
  protected readonly objectType = RadiusNasSettingsContainer;
}
