import { Injectable } from '@angular/core';
import { type AuthenticationServerSettingsData } from '@common/networks/authentication-server-settings';
import { PortAccessControlSettings } from './port-access-control-settings';
import { RestDataSource } from '@common/session/rest-data-source';

export class PortAccessControlSettingsContainer {
  private readonly portBasedAccessControlSetting: PortAccessControlSettings;

  constructor(reply: AuthenticationServerSettingsData) {
    this.portBasedAccessControlSetting = new PortAccessControlSettings(reply);
  }

  getPortBasedAccessControlSettings(): PortAccessControlSettings {
    return this.portBasedAccessControlSetting;
  }
}

@Injectable({ providedIn: 'root' })
export class PortAccessControlSettingsDataSource extends RestDataSource<PortAccessControlSettingsContainer> {
  protected readonly resourcePath = 'portAccessControlSettings';
  protected readonly objectType = PortAccessControlSettingsContainer;
}
