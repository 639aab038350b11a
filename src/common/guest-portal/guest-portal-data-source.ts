import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { GuestPortalSettings, type GuestPortalSettingsData } from './guest-portal-settings';
import { answeredAs, RestDataSource, type WriteOptions } from '@common/session/rest-data-source';

export class GuestPortalSettingsContainer {
  private readonly guestPortalSettings: GuestPortalSettings;

  constructor(reply: GuestPortalSettingsData) {
    this.guestPortalSettings = new GuestPortalSettings(reply);
  }

  getGuestPortalSettings(): GuestPortalSettings {
    return this.guestPortalSettings;
  }
}

@Injectable({ providedIn: 'root' })
export class GuestPortalDataSource extends RestDataSource<GuestPortalSettingsContainer> {
  protected readonly resourcePath = 'guestPortalSettings';
  protected readonly objectType = GuestPortalSettingsContainer;

  override update(settings: GuestPortalSettings, options?: WriteOptions): Observable<GuestPortalSettings> {
    return super.update(settings, options).pipe(answeredAs(GuestPortalSettings));
  }
}
