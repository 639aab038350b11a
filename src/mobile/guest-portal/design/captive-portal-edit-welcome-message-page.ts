/*
 * Supplies the page for the welcome message with one text and its font size, colour and family. As
 * on the other design pages, the class contributes only names and a list of fields, while the base
 * class and the shared template bring the behaviour. The limits are constants of
 * InternalAckPageSettings.
 */
import { Component } from '@angular/core';
import { InternalAckPageSettings } from '@common/guest-portal/internal-ack-page-settings';
import { InputSliderSelectComponent } from '@mobile/components/forms/input-slider-select-component';
import { SharedModule } from '@mobile/components/shared-module';
import { ColorPickerComponent } from '../color-picker-component';
import { CaptivePortalDesignPageBase, type DesignField, sizesBetween } from './captive-portal-design-page-base';

/**
 * The list of sizes is worked out once, when the module loads, from a minimum, a maximum and a
 * step. Each name is the key under which the value is edited, so it must match the settings; the
 * id serves only the page.
 */
const fields: DesignField[] = [
  {
    name: 'welcomeMsgText',
    kind: 'text',
    id: 'captive-portal-edit-welcome-message-text',
    label: 'guest-portal.internal-ack.label-text',
    max: InternalAckPageSettings.WELCOME_MSG_TEXT_MAX_LENGTH,
  },
  {
    name: 'welcomeMsgFontSizeInPx',
    kind: 'size',
    id: 'captive-portal-edit-welcome-message-font-size',
    label: 'guest-portal.internal-ack.label-font-size',
    sizes: sizesBetween(
      InternalAckPageSettings.WELCOME_MSG_FONT_SIZE_MIN,
      InternalAckPageSettings.WELCOME_MSG_FONT_SIZE_MAX,
      InternalAckPageSettings.WELCOME_MSG_FONT_SIZE_STEP,
    ),
  },
  {
    name: 'welcomeMsgFontColor',
    kind: 'color',
    id: 'captive-portal-edit-welcome-message-font-color',
    label: 'guest-portal.internal-ack.label-font-color',
  },
  {
    name: 'welcomeMsgFontFamily',
    kind: 'font',
    id: 'captive-portal-edit-welcome-message-font-family',
    label: 'guest-portal.internal-ack.label-font-family',
  },
];

/** Edits the greeting at the top of the portal. */
@Component({
  selector: 'app-captive-portal-edit-welcome-message',
  imports: [ColorPickerComponent, InputSliderSelectComponent, SharedModule],
  templateUrl: './captive-portal-design-page.html',
  styleUrl: './captive-portal-design-page.scss',
})
export class CaptivePortalEditWelcomeMessagePage extends CaptivePortalDesignPageBase {
  /**
   * Equals the path of this page in guestPortalRoutes.
   */
  protected readonly pageName = 'captive-portal-edit-welcome-message';
  protected readonly title = 'guest-portal.internal-ack.design-editor-welcome-message-title';

  protected getFields(): DesignField[] {
    return fields;
  }
}
