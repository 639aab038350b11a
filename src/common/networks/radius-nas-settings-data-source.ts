/*
 * Binds the resource "radiusNasSettings" to the model NasIpSettings; all other behavior comes from
 * RestDataSource.
 */
import { Injectable } from '@angular/core';
import { NasIpSettings } from './nas-ip-settings';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class RadiusNasSettingsDataSource extends RestDataSource<NasIpSettings> {
  protected readonly resourcePath = 'radiusNasSettings';
  protected readonly objectType = NasIpSettings;
}
