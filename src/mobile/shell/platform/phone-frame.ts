import { DOCUMENT, inject, Injectable } from '@angular/core';
import { SystemBars, SystemBarsStyle } from '@capacitor/core';
import { fromEvent, merge } from 'rxjs';
import { PlatformService } from './platform-service';
import { followTextSize } from './text-size';
import { Theme, ThemingService } from './theming-service';

/**
 * Up to the version before this one, the page ends at Android's status and navigation bar, which have the background of
 * the phone.
 */
const FIRST_CHROME_UNDER_BARS = 140;

/**
 * Everything that the phone shows around the page: the splash screen, the status and navigation bar, and the keyboard.
 */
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
    this.keepBarsLegible();
  }

  private keepBarsLegible(): void {
    const { theme } = this.themingService;
    const chrome = /Chrome\/(\d+)/.exec(navigator.userAgent);
    const isUnderBars = !chrome || Number(chrome[1]) >= FIRST_CHROME_UNDER_BARS;
    merge(theme, fromEvent(matchMedia('(prefers-color-scheme: dark)'), 'change')).subscribe(() => {
      const style = theme.value === Theme.DarkTheme ? SystemBarsStyle.Dark : SystemBarsStyle.Light;
      void SystemBars.setStyle({ style: isUnderBars ? style : SystemBarsStyle.Default });
    });
  }
}
