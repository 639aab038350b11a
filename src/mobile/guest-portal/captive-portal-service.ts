import { Injectable, signal } from '@angular/core';
import { type GuestPortalSettings } from '@common/guest-portal/guest-portal-settings';

/** The portal settings that the editor and its sub-pages edit. */
@Injectable()
export class CaptivePortalService {
  /** Changed in place. After a change they must be set again, so that the views are updated. */
  private readonly settings = signal<GuestPortalSettings | undefined>(undefined, { equal: () => false });

  /** The picture that the user has chosen. The logo is made from it again when the background colour changes. */
  transparentLogo?: { picture: HTMLCanvasElement; file: string };

  getGuestPortalSettings(): GuestPortalSettings | undefined {
    return this.settings();
  }

  setGuestPortalSettings(settings: GuestPortalSettings): GuestPortalSettings {
    this.settings.set(settings);
    return settings;
  }
}
