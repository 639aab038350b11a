import { Injectable, signal } from '@angular/core';
import { type GuestPortalSettings } from '@common/guest-portal/guest-portal-settings';

/** The settings under edit, shared by the editor and the pages below it. */
@Injectable()
export class CaptivePortalService {
  /** Changed in place: whoever has done so sets them again, and they are drawn anew. */
  private readonly settings = signal<GuestPortalSettings | undefined>(undefined, { equal: () => false });

  /** The chosen picture, from which the logo is drawn anew on another background. */
  transparentLogo?: { picture: HTMLCanvasElement; file: string };

  getGuestPortalSettings(): GuestPortalSettings | undefined {
    return this.settings();
  }

  setGuestPortalSettings(settings: GuestPortalSettings): GuestPortalSettings {
    this.settings.set(settings);
    return settings;
  }
}
