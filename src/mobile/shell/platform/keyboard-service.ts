/*
 * Tracks whether the keyboard is visible through events of the Capacitor plugin, and opens or
 * closes it on request. The plugin is imported at the moment of use.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { PlatformService } from './platform-service';

/** The phone's on-screen keyboard. A browser doesn't tell the app about it. */
@Injectable({ providedIn: 'root' })
export class KeyboardService {
  readonly keyboardShown = new BehaviorSubject(false);

  private readonly platformService = inject(PlatformService);

  constructor() {
    // The constructor can't wait, so the value stays false until the listeners are in place.
    void this.watch();
  }

  /** Opens the keyboard. Only Android allows that. */
  async show(): Promise<void> {
    if (this.platformService.isMobileOnDevice && this.platformService.isAndroid) {
      const { Keyboard } = await import('@capacitor/keyboard');
      await Keyboard.show();
    }
  }

  async hide(): Promise<void> {
    // In a browser, `watch` adds no listeners, so nothing here sets this to true and the plugin
    // isn't loaded.
    if (this.keyboardShown.value) {
      const { Keyboard } = await import('@capacitor/keyboard');
      await Keyboard.hide();
    }
  }

  private async watch(): Promise<void> {
    if (this.platformService.isMobileOnDevice) {
      const { Keyboard } = await import('@capacitor/keyboard');
      await Keyboard.addListener('keyboardWillShow', () => this.keyboardShown.next(true));
      await Keyboard.addListener('keyboardWillHide', () => this.keyboardShown.next(false));
    }
  }
}
