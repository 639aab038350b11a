/*
 * Gets a picture as a `Blob`, from a file field in the browser or from the camera plug-in on the
 * phone. A failure on either way is logged and ends in undefined, unless its text says that access
 * was refused. Then the user is offered the phone's settings, and the whole choice starts again
 * after the return.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { TranslateService } from '@ngx-translate/core';
import { PhoneSettings } from './phone-settings';
import { PlatformService } from './platform-service';

/** Lets the user take a picture or choose one. */
@Injectable({ providedIn: 'root' })
export class PicturePicker {
  private readonly platformService = inject(PlatformService);
  private readonly phoneSettings = inject(PhoneSettings);
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(LoggerService);
  private readonly document = inject(DOCUMENT);

  /** Undefined if the user cancels. */
  async pick(): Promise<Blob | undefined> {
    try {
      // Without `await`, a rejection would go straight to the caller and skip the `catch`.
      return this.platformService.isMobileOnBrowser ? await this.pickFile() : await this.pickOnPhone();
    } catch (error) {
      this.logger.info(`No picture: ${logText(error)}`);
      // Only the text tells a refusal from a cancellation. "User denied access to photos" yields
      // `photos` and so the obstacle `photos-refused`; without a match, `refused` is undefined and
      // nothing is offered.
      const [, refused] = /denied access to (camera|photos)/.exec(String(error)) ?? [];
      const isChanged = refused && (await this.phoneSettings.offer(`${refused as 'camera' | 'photos'}-refused`));
      return isChanged ? this.pick() : undefined;
    }
  }

  private async pickOnPhone(): Promise<Blob> {
    const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera');
    const text = (name: string) => this.translateService.instant(`picture-picker.${name}`) as string;
    // Other calls of the plug-in don't let the user choose between camera and gallery.
    const { dataUrl = '' } = await Camera.getPhoto({
      resultType: CameraResultType.DataUrl,
      source: CameraSource.Prompt,
      allowEditing: false,
      saveToGallery: true,
      promptLabelHeader: text('title'),
      promptLabelPhoto: text('library'),
      promptLabelPicture: text('camera'),
      promptLabelCancel: this.translateService.instant('popup-confirm.button-cancel') as string,
    });
    // With `data:image/jpeg;base64,AAAA`, the head gives the type `image/jpeg`, and `AAAA` becomes
    // three bytes.
    const [head, data] = dataUrl.split(',');
    const bytes = Uint8Array.from(atob(data), (character) => character.charCodeAt(0));
    return new Blob([bytes], { type: /:(.*?);/.exec(head)?.[1] });
  }

  private pickFile(): Promise<Blob | undefined> {
    const field = this.document.createElement('input');
    field.type = 'file';
    field.accept = 'image/*';
    return new Promise((resolve) => {
      field.addEventListener('change', () => resolve(field.files?.[0]));
      // Without this event, the promise would stay pending after the user closes the dialog.
      field.addEventListener('cancel', () => resolve(undefined));
      field.click();
    });
  }
}
