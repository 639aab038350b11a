/*
 * Supplies the page that edits the accept button with a page name, a title and a list of field
 * descriptions. The class has no editing logic of its own: it hands the list over through
 * getFields(), inherits the behaviour from its base class and names the same template as the other
 * design pages. Length limits and the range of the border radius come from
 * InternalAckPageSettings, so they aren't repeated here as numbers.
 */
import { Component } from '@angular/core';
import { InternalAckPageSettings } from '@common/guest-portal/internal-ack-page-settings';
import { CustomValidators } from '@common/validation/custom-validators';
import { InputSliderSelectComponent } from '@mobile/components/forms/input-slider-select-component';
import { SharedModule } from '@mobile/components/shared-module';
import { ColorPickerComponent } from '../color-picker-component';
import { CaptivePortalDesignPageBase, type DesignField, sizesBetween } from './captive-portal-design-page-base';

/**
 * Built once when the module loads, and shared by each instance of the page. The redirect address
 * is the one entry with validators of its own. Its length limit is given twice, as max and through
 * maxSize; both must use the same constant to stay in step.
 */
const fields: DesignField[] = [
  {
    name: 'acceptBtnText',
    kind: 'text',
    id: 'captive-portal-edit-accept-button-text',
    label: 'guest-portal.internal-ack.label-text',
    max: InternalAckPageSettings.ACCEPT_BUTTON_TEXT_MAX_LENGTH,
  },
  {
    name: 'redirectUrl',
    kind: 'address',
    id: 'captive-portal-edit-redirect-url',
    label: 'guest-portal.internal-ack.label-redirect-url',
    max: InternalAckPageSettings.REDIRECT_URL_MAX_LENGTH,
    validators: [
      CustomValidators.validateBasicCharsetControl,
      CustomValidators.maxSize(InternalAckPageSettings.REDIRECT_URL_MAX_LENGTH),
      CustomValidators.validateUrl,
    ],
  },
  {
    name: 'acceptBtnBorderRadiusInPx',
    kind: 'size',
    id: 'captive-portal-edit-accept-button-border-radius',
    label: 'guest-portal.internal-ack.label-border-radius',
    sizes: sizesBetween(
      InternalAckPageSettings.ACCEPT_BUTTON_BORDER_RADIUS_MIN,
      InternalAckPageSettings.ACCEPT_BUTTON_BORDER_RADIUS_MAX,
      InternalAckPageSettings.ACCEPT_BUTTON_BORDER_RADIUS_STEP,
    ),
  },
  {
    name: 'acceptBtnBackgroundColor',
    kind: 'color',
    id: 'captive-portal-edit-accept-button-background-color',
    label: 'guest-portal.internal-ack.label-background-color',
  },
  {
    name: 'acceptBtnFontColor',
    kind: 'color',
    id: 'captive-portal-edit-accept-button-font-color',
    label: 'guest-portal.internal-ack.label-font-color',
  },
  {
    name: 'acceptBtnFontFamily',
    kind: 'font',
    id: 'captive-portal-edit-accept-button-font-family',
    label: 'guest-portal.internal-ack.label-font-family',
  },
];

/** Designs the button that lets guests in, and sets the page that it opens. */
@Component({
  selector: 'app-captive-portal-edit-accept-button',
  imports: [ColorPickerComponent, InputSliderSelectComponent, SharedModule],
  templateUrl: './captive-portal-design-page.html',
  styleUrl: './captive-portal-design-page.scss',
})
export class CaptivePortalEditAcceptButtonPage extends CaptivePortalDesignPageBase {
  /**
   * Same text as the path of this page in guestPortalRoutes.
   */
  protected readonly pageName = 'captive-portal-edit-accept-button';
  protected readonly title = 'guest-portal.internal-ack.design-editor-accept-button-title';

  /**
   * Returns the module's own array, not a copy, so a caller that changed it would also change it
   * for later instances.
   */
  protected getFields(): DesignField[] {
    return fields;
  }
}
