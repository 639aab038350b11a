import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PlatformService } from './platform-service';
import { followTextSize } from './text-size';
import { Theme, ThemingService } from './theming-service';

/** What the phone shows around the page: launch picture, status bar, keyboard. */
@Injectable({ providedIn: 'root' })
export class PhoneFrame {
  private readonly document = inject(DOCUMENT);
  private readonly platformService = inject(PlatformService);
  private readonly themingService = inject(ThemingService);

  async init(): Promise<void> {
    if (this.platformService.isMobileOnBrowser) {
      return;
    }
    if (this.platformService.isIos) {
      followTextSize(this.document);
    }
    const { SplashScreen } = await import('@capacitor/splash-screen');
    await SplashScreen.hide();
    if (this.platformService.isIos) {
      const { Keyboard, KeyboardResize } = await import('@capacitor/keyboard');
      await Keyboard.setResizeMode({ mode: KeyboardResize.Ionic });
    }
    const { StatusBar, Style } = await import('@capacitor/status-bar');
    this.themingService.theme.subscribe((theme) => {
      void StatusBar.setStyle({ style: theme === Theme.DarkTheme ? Style.Dark : Style.Light });
    });
  }
}
