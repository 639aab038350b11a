import { Component, inject } from '@angular/core';
import { InputSliderSelectComponent } from '@mobile/components/forms/input-slider-select-component';
import { SharedModule } from '@mobile/components/shared-module';
import { PicturePicker } from '@mobile/shell/platform/picture-picker';
import { ColorPickerComponent } from '../color-picker-component';
import { CaptivePortalDesignPageBase, type DesignField } from './captive-portal-design-page-base';
import { toLogo } from './logo';

const fields: DesignField[] = [
  {
    name: 'backgroundColor',
    kind: 'color',
    id: 'captive-portal-edit-background-color',
    label: 'guest-portal.internal-ack.design-editor-background-title',
  },
];

/** The colour behind the portal, and its logo. */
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

  protected override async getPhoto(): Promise<void> {
    const picture = await this.picturePicker.pick();
    const logo = picture && (await toLogo(picture, this.page.backgroundColor));
    if (logo) {
      this.change({ logoImageFile: logo });
      this.form.markAsDirty();
    }
  }
}
