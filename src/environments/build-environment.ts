import { type PhoneBluetooth } from '@mobile/shell/platform/phone-bluetooth';

/** The settings fixed when the app is built. */
export interface BuildEnvironment {
  readonly production: boolean;
  /** The brand of this edition. */
  readonly whiteLabellingName: 'Tovanel' | 'Vantor';
  /** Scheme and host of the cloud. */
  readonly urlRestApi: string;
  readonly urlHealthApi: string;
  readonly ssoEnv: 'PRD' | 'DEV';
  /** Scheme and host of the single sign-on service; the host begins with "sso", by which its calls are recognised. */
  readonly ssoBaseUrl: Readonly<Record<'PRD' | 'DEV', string>>;
  readonly ssoRedirectUrl: string;
  /** The language that a build for tests forces on the app; empty for that of the phone. */
  readonly locale: string;
  /** Credentials of the app itself, put in by the build. Whoever has the app can read them: they protect nothing alone. */
  readonly ssoClientIdAuthZ: string;
  readonly ssoAdminCredential: string;
  /** What a browser offers in place of a phone's facilities, so that every road can be walked at a desk. */
  readonly phoneStandIns?: {
    /** Undefined when nothing is read. */
    scanBarcode(): string | undefined;
    getBluetooth(getAccount: () => string): PhoneBluetooth;
  };
}
