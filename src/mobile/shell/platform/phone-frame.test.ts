/*
 * Checks which style the phone's bars get when the theme changes, with a Chrome version on either
 * side of 140, the first one that lays the page under the bars. The plugins are mocks, and the
 * platform service is made to look like an Android phone.
 */
import { TestBed } from '@angular/core/testing';
import { MobilePlatform } from '@common/vocabulary/mobile-platform';
import { afterEach, expect, it, vi } from 'vitest';
import { PhoneFrame } from './phone-frame';
import { PlatformService } from './platform-service';
import { ThemingService } from './theming-service';

const setStyle = vi.hoisted(() => vi.fn());
vi.mock('@capacitor/core', async (load) => ({ ...(await load<object>()), SystemBars: { setStyle } }));
vi.mock('@capacitor/splash-screen', () => ({ SplashScreen: { hide: async () => {} } }));

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it.each([
  ['the page, which lies under them', 'Chrome/140.0', ['LIGHT', 'DARK', 'LIGHT']],
  ["the phone's own background on an older Android", 'Chrome/138.0', ['DEFAULT', 'DEFAULT', 'DEFAULT']],
])('the bars of the phone can be read on %s', async (_, userAgent, styles) => {
  // Stands in for the media query, so that the test can fire its `change` event.
  const modes = new EventTarget();
  vi.stubGlobal('matchMedia', () => modes);
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
  setStyle.mockReset();
  const platform = { devicePlatform: 'mobile', mobilePlatformEnum: MobilePlatform.ANDROID };
  Object.assign(TestBed.inject(PlatformService), platform);
  const themingService = TestBed.inject(ThemingService);
  // Comes before `init`, which applies the current theme at once: that is the first of the three
  // styles.
  themingService.enableLightTheme();
  await TestBed.inject(PhoneFrame).init();
  themingService.enableDarkTheme();
  themingService.enableLightTheme();
  expect(setStyle.mock.calls.map(([{ style }]) => style)).toEqual(styles);
  // A change of the phone's own mode sets the style again, though the app's theme is the same.
  modes.dispatchEvent(new Event('change'));
  expect(setStyle).toHaveBeenCalledTimes(4);
});
