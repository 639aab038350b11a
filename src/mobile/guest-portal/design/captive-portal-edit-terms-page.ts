/*
 * Supplies the terms page with fields for three texts: the title, the terms themselves and the
 * line with which guests agree. The class only names the page and hands its list over through
 * getFields(); the behaviour is inherited from the base class, and the template is shared with the
 * other design pages. Maximum lengths and the range of font sizes are taken from
 * InternalAckPageSettings.
 */
import { Component } from '@angular/core';
import { InternalAckPageSettings } from '@common/guest-portal/internal-ack-page-settings';
import { InputSliderSelectComponent } from '@mobile/components/forms/input-slider-select-component';
import { SharedModule } from '@mobile/components/shared-module';
import { ColorPickerComponent } from '../color-picker-component';
import { CaptivePortalDesignPageBase, type DesignField, sizesBetween } from './captive-portal-design-page-base';

/**
 * The style fields of a text follow directly after it. Keep them together: the labels for font
 * colour and font family each occur twice, once for the title and once for the agreement line, so
 * the label alone doesn't tell which text is meant. Only the title has a font size, and the long
 * text has no style fields.
 */
const fields: DesignField[] = [
  {
    name: 'termsTitle',
    kind: 'text',
    id: 'captive-portal-edit-terms-title-text',
    label: 'guest-portal.internal-ack.label-title-text',
    max: InternalAckPageSettings.TERMS_TITLE_MAX_LENGTH,
  },
  {
    name: 'termsTitleFontSizeInPx',
    kind: 'size',
    id: 'captive-portal-edit-terms-title-font-size',
    label: 'guest-portal.internal-ack.label-font-size',
    sizes: sizesBetween(
      InternalAckPageSettings.TERMS_TITLE_FONT_SIZE_MIN,
      InternalAckPageSettings.TERMS_TITLE_FONT_SIZE_MAX,
      InternalAckPageSettings.TERMS_TITLE_FONT_SIZE_STEP,
    ),
  },
  {
    name: 'termsTitleFontColor',
    kind: 'color',
    id: 'captive-portal-edit-terms-title-font-color',
    label: 'guest-portal.internal-ack.label-font-color',
  },
  {
    name: 'termsTitleFontFamily',
    kind: 'font',
    id: 'captive-portal-edit-terms-title-font-family',
    label: 'guest-portal.internal-ack.label-font-family',
  },
  {
    name: 'termsContent',
    kind: 'long-text',
    id: 'captive-portal-edit-terms-content',
    label: 'guest-portal.internal-ack.label-terms-content',
    max: InternalAckPageSettings.TERMS_CONTENT_MAX_LENGTH,
  },
  {
    name: 'termsAgreeText',
    kind: 'text',
    id: 'captive-portal-edit-terms-agree-text',
    label: 'guest-portal.internal-ack.label-agree-text',
    max: InternalAckPageSettings.TERMS_AGREE_TEXT_MAX_LENGTH,
  },
  {
    name: 'termsAgreeTextFontColor',
    kind: 'color',
    id: 'captive-portal-edit-terms-agree-text-font-color',
    label: 'guest-portal.internal-ack.label-font-color',
  },
  {
    name: 'termsAgreeTextFontFamily',
    kind: 'font',
    id: 'captive-portal-edit-terms-agree-text-font-family',
    label: 'guest-portal.internal-ack.label-font-family',
  },
];

/** Edits the terms that guests must accept. */
@Component({
  selector: 'app-captive-portal-edit-terms',
  imports: [ColorPickerComponent, InputSliderSelectComponent, SharedModule],
  templateUrl: './captive-portal-design-page.html',
  styleUrl: './captive-portal-design-page.scss',
})
export class CaptivePortalEditTermsPage extends CaptivePortalDesignPageBase {
  /**
   * Equals the path of this page in guestPortalRoutes, and the ids of the fields above start with
   * it.
   */
  protected readonly pageName = 'captive-portal-edit-terms';
  protected readonly title = 'guest-portal.internal-ack.design-editor-terms-and-conditions-title';

  protected getFields(): DesignField[] {
    return fields;
  }
}
