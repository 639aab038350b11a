import { normalizeUrl } from './normalize-url';

const FIELDS = [
  'backgroundColor',
  'welcomeMsgText',
  'welcomeMsgFontSizeInPx',
  'welcomeMsgFontColor',
  'welcomeMsgFontFamily',
  'logoImageFile',
  'termsTitle',
  'termsTitleFontSizeInPx',
  'termsTitleFontColor',
  'termsTitleFontFamily',
  'termsContent',
  'termsAgreeText',
  'termsAgreeTextFontColor',
  'termsAgreeTextFontFamily',
  'acceptBtnText',
  'acceptBtnBorderRadiusInPx',
  'acceptBtnBackgroundColor',
  'acceptBtnFontColor',
  'acceptBtnFontFamily',
  'redirectUrl',
] as const;

export type InternalAckPageSettingsData = Partial<Pick<InternalAckPageSettings, (typeof FIELDS)[number]>>;

/** The look of the page on which guests accept the terms. */
export class InternalAckPageSettings {
  static readonly WELCOME_MSG_TEXT_MAX_LENGTH = 64;
  static readonly WELCOME_MSG_FONT_SIZE_MIN = 16;
  static readonly WELCOME_MSG_FONT_SIZE_MAX = 64;
  static readonly WELCOME_MSG_FONT_SIZE_STEP = 2;
  /** The length of the data URL in characters. */
  static readonly LOGO_IMAGE_MAXIMUM_SIZE_IN_BITS = 30_000;
  static readonly TERMS_TITLE_MAX_LENGTH = 128;
  static readonly TERMS_TITLE_FONT_SIZE_MIN = 12;
  static readonly TERMS_TITLE_FONT_SIZE_MAX = 24;
  static readonly TERMS_TITLE_FONT_SIZE_STEP = 2;
  static readonly TERMS_CONTENT_MAX_LENGTH = 16_384;
  static readonly TERMS_AGREE_TEXT_MAX_LENGTH = 128;
  static readonly ACCEPT_BUTTON_TEXT_MAX_LENGTH = 32;
  static readonly ACCEPT_BUTTON_BORDER_RADIUS_MIN = 0;
  static readonly ACCEPT_BUTTON_BORDER_RADIUS_MAX = 20;
  static readonly ACCEPT_BUTTON_BORDER_RADIUS_STEP = 1;
  static readonly REDIRECT_URL_MAX_LENGTH = 1023;
  static readonly FONT_FAMILY_OPTIONS = [
    'Arial',
    'Courier',
    'Georgia',
    'Helvetica',
    'Times New Roman',
    'Trebuchet MS',
    'Verdana',
  ];

  backgroundColor?: string;
  welcomeMsgText?: string;
  welcomeMsgFontSizeInPx?: number;
  welcomeMsgFontColor?: string;
  welcomeMsgFontFamily?: string;
  /** A JPEG as data URL. */
  logoImageFile?: string;
  termsTitle?: string;
  termsTitleFontSizeInPx?: number;
  termsTitleFontColor?: string;
  termsTitleFontFamily?: string;
  termsContent?: string;
  termsAgreeText?: string;
  termsAgreeTextFontColor?: string;
  termsAgreeTextFontFamily?: string;
  acceptBtnText?: string;
  acceptBtnBorderRadiusInPx?: number;
  acceptBtnBackgroundColor?: string;
  acceptBtnFontColor?: string;
  acceptBtnFontFamily?: string;
  redirectUrl?: string;

  constructor(data?: InternalAckPageSettingsData | null) {
    Object.assign(this, pickFields(data ?? {}));
  }

  prepareData(): InternalAckPageSettingsData & { kind: 'captivePortalSettings' } {
    return { kind: 'captivePortalSettings', ...pickFields(this), redirectUrl: normalizeUrl(this.redirectUrl) };
  }
}

const pickFields = (source: InternalAckPageSettingsData): InternalAckPageSettingsData =>
  Object.fromEntries(FIELDS.map((field) => [field, source[field]]));
