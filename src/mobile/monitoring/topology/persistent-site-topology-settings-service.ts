import { Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';
import { SiteTopologySettingsService } from '@common/monitoring/site-topology-settings-service';

/** Stores the settings in the storage of the app, since phones may clear the one of the browser. */
@Injectable()
export class PersistentSiteTopologySettingsService extends SiteTopologySettingsService {
  protected override readonly storageName = 'storage';

  protected override async read(): Promise<string | null> {
    return (await Preferences.get({ key: this.storageKey })).value;
  }

  protected override write(value: string): Promise<void> {
    return Preferences.set({ key: this.storageKey, value });
  }
}
