import type { Provider } from '../../sites/state/members.ts';

export const notificationFlags = [
  'connectionProblemMobileNotificationsEnabled',
  'connectionProblemEmailNotificationsEnabled',
  'deviceProblemMobileNotificationsEnabled',
  'deviceProblemEmailNotificationsEnabled',
  'deviceOverloadMobileNotificationsEnabled',
  'deviceOverloadEmailNotificationsEnabled',
  'newSoftwareMobileNotificationsEnabled',
  'newSoftwareEmailNotificationsEnabled',
  'watchlistMobileNotificationsEnabled',
  'watchlistEmailNotificationsEnabled',
] as const;

/** A provider's request to manage the sites of an account. */
export interface Takeover {
  id: string;
  provider: Provider;
  userName: string;
  userEmail: string;
  raisedTime: number;
}

/** A user account. It can have access to several sites. */
export interface Account {
  id: string;
  email: string;
  password: string;
  isActivated: boolean;
  isLocked: boolean;
  /** The key of the authenticator app. Two-factor authentication is on if there is a key. */
  mfaKey?: string;
  recoveryEmail: string;
  countryCode?: string;
  promotionalOffersEmailEnabled: boolean;
  notificationSettings: Partial<Record<(typeof notificationFlags)[number], boolean>>;
  techSupportCodes: string[];
  /** The managed service provider that the user works for. */
  providerName?: string;
  /** Whether the user's phone finds the devices of the workshop instead of those of the shop. */
  isInWorkshop?: boolean;
  /** The request of a provider that waits for the user's answer. */
  takeover?: Takeover;
}

export function newAccount(id: string, email: string, password: string): Account {
  return {
    id,
    email,
    password,
    isActivated: false,
    isLocked: false,
    recoveryEmail: '',
    promotionalOffersEmailEnabled: false,
    notificationSettings: {
      connectionProblemMobileNotificationsEnabled: true,
      deviceProblemMobileNotificationsEnabled: true,
      newSoftwareEmailNotificationsEnabled: true,
    },
    techSupportCodes: [],
  };
}
