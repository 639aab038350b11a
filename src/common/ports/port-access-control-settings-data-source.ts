import { Injectable } from '@angular/core';
import { PortAccessControlSettings } from './port-access-control-settings';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class PortAccessControlSettingsDataSource extends RestDataSource<PortAccessControlSettings> {
  protected readonly resourcePath = 'portAccessControlSettings';
  protected readonly objectType = PortAccessControlSettings;
}
