/*
 * Runs `PicturePicker` against a mocked camera plug-in and checks what two calls of `pick` make of
 * three failures and one picture.
 */
import { TestBed } from '@angular/core/testing';
import { LoggerService } from '@common/vocabulary/logger-service';
import { TranslateService } from '@ngx-translate/core';
import { expect, it, vi } from 'vitest';
import { PhoneSettings } from './phone-settings';
import { PicturePicker } from './picture-picker';
import { PlatformService } from './platform-service';

/**
 * `vi.mock` is moved above the imports, so the function that its factory refers to has to be
 * hoisted as well.
 */
const getPhoto = vi.hoisted(() => vi.fn());
vi.mock('@capacitor/camera', () => ({ Camera: { getPhoto }, CameraResultType: {}, CameraSource: {} }));

it('opens the settings if the camera or the photos were refused, but not if the user cancels', async () => {
  const offer = vi.fn().mockResolvedValue(true);
  TestBed.configureTestingModule({
    providers: [
      { provide: LoggerService, useValue: { info: () => {} } },
      { provide: PhoneSettings, useValue: { offer } },
      { provide: PlatformService, useValue: { isMobileOnBrowser: false } },
      { provide: TranslateService, useValue: { instant: () => '' } },
    ],
  });
  // The answers are used up in this order. The first `pick` takes three of them, as `offer`
  // resolves with true after each refusal and leads to another try. The second takes the
  // cancellation, which must not reach `offer`.
  getPhoto
    .mockRejectedValueOnce(new Error('User denied access to camera'))
    .mockRejectedValueOnce(new Error('User denied access to photos'))
    .mockResolvedValueOnce({ dataUrl: 'data:image/jpeg;base64,AAAA' })
    .mockRejectedValueOnce(new Error('User cancelled photos app'));
  const picker = TestBed.inject(PicturePicker);
  expect((await picker.pick())?.type).toBe('image/jpeg');
  expect(await picker.pick()).toBeUndefined();
  expect(offer.mock.calls).toEqual([['camera-refused'], ['photos-refused']]);
});
