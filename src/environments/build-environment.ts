import { type PhoneBluetooth } from '@mobile/shell/platform/phone-bluetooth';

/** The settings that are fixed when the app is built. */
export interface BuildEnvironment {
  readonly production: boolean;
  /** The brand of this edition. */
  readonly whiteLabellingName: 'Tovanel' | 'Vantor';
  /** The scheme and host of the cloud. */
  readonly urlRestApi: string;
  readonly urlHealthApi: string;
  readonly ssoEnv: 'PRD' | 'DEV';
  /**
   * The scheme and host of the sign-on service. The host must begin with "sso", since calls to it are recognised by
   * that.
   */
  readonly ssoBaseUrl: Readonly<Record<'PRD' | 'DEV', string>>;
  readonly ssoRedirectUrl: string;
  /** The language of a test build. If empty, the app uses the language of the phone. */
  readonly locale: string;
  /**
   * The credentials of the app itself, set by the build. Anyone who has the app can read them, so they protect nothing
   * by themselves.
   */
  readonly ssoClientIdAuthZ: string;
  readonly ssoAdminCredential: string;
  /** Replacements for the phone's scanner and Bluetooth, so that everything can be used in a browser. */
  readonly phoneStandIns?: {
    /** Undefined if nothing was scanned. */
    scanBarcode(): string | undefined;
    getBluetooth(getAccount: () => string): PhoneBluetooth;
  };
}
