/*
 * Edits the background colour and the logo together, because a JPEG logo has the background drawn
 * into its transparent parts. A picked picture is scaled down, drawn onto the current colour and
 * stored as the logo; a later colour change draws it again from the kept canvas. That canvas is
 * held in CaptivePortalService, next to the file that was made from it.
 */
import { Component, inject } from '@angular/core';
import { type InternalAckPageSettings } from '@common/guest-portal/internal-ack-page-settings';
import { InputSliderSelectComponent } from '@mobile/components/forms/input-slider-select-component';
import { SharedModule } from '@mobile/components/shared-module';
import { PicturePicker } from '@mobile/shell/platform/picture-picker';
import { ColorPickerComponent } from '../color-picker-component';
import { CaptivePortalDesignPageBase, type DesignField } from './captive-portal-design-page-base';
import { isTransparent, readPicture, toLogo } from './logo';

const fields: DesignField[] = [
  {
    name: 'backgroundColor',
    kind: 'color',
    id: 'captive-portal-edit-background-color',
    label: 'guest-portal.internal-ack.design-editor-background-title',
  },
];

/** Sets the background colour and the logo of the portal. */
@Component({
  selector: 'app-captive-portal-edit-background',
  imports: [ColorPickerComponent, InputSliderSelectComponent, SharedModule],
  templateUrl: './captive-portal-design-page.html',
  styleUrl: './captive-portal-design-page.scss',
})
export class CaptivePortalEditBackgroundPage extends CaptivePortalDesignPageBase {
  protected readonly pageName = 'captive-portal-edit-background';
  protected readonly title = 'guest-portal.internal-ack.design-editor-background-title';
  protected override readonly showsLogo = true;
  private readonly picturePicker = inject(PicturePicker);

  protected getFields(): DesignField[] {
    return fields;
  }

  /**
   * Leaves the logo as it was if nothing was picked or the file can't be read as a picture. The
   * logo isn't one of the fields, so the form is marked as dirty by hand.
   */
  protected override async getPhoto(): Promise<void> {
    const file = await this.picturePicker.pick();
    const picture = file && (await readPicture(file));
    if (picture) {
      this.drawLogo(picture);
      this.form.markAsDirty();
    }
  }

  /**
   * Passes the new values on first, because drawLogo reads the colour from page(). The comparison
   * of files skips a kept canvas that doesn't belong to the current logo.
   */
  protected override change(values: Partial<InternalAckPageSettings>): void {
    super.change(values);
    const { transparentLogo } = this.captivePortalService;
    if (transparentLogo && transparentLogo.file === this.page().logoImageFile) {
      this.drawLogo(transparentLogo.picture);
    }
  }

  /**
   * Uses super.change, since this class's own change() would find the file just stored and draw it
   * again without end. An opaque picture isn't kept, as no background shows through it.
   */
  private drawLogo(picture: HTMLCanvasElement): void {
    const file = toLogo(picture, this.page().backgroundColor);
    this.captivePortalService.transparentLogo = isTransparent(picture) ? { picture, file } : undefined;
    super.change({ logoImageFile: file });
  }
}
