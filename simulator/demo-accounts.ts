import { type SiteKind } from './site/site.ts';

export interface DemoAccount {
  email: string;
  shows: string;
  isActivated?: boolean;
  isLocked?: boolean;
}

export interface DemoSite {
  id: string;
  name: string;
  timezoneIana: string;
  /** What the site is made of: each area's start data has one set for each kind. */
  kind: SiteKind;
  administrators: string[];
  operators?: string[];
}

/** The password of every demo account. */
export const demoPassword = 'Welcome123!';

export const demoAccounts: DemoAccount[] = [
  { email: 'owner@example.com', shows: 'one site with everything: every kind of device, hundreds of clients, alerts' },
  { email: 'operator@example.com', shows: "an operator on the owner's site" },
  { email: 'new@example.com', shows: 'no site yet' },
  { email: 'locked@example.com', shows: 'a locked account', isLocked: true },
  { email: 'inactive@example.com', shows: 'an account not activated yet', isActivated: false },
];

export const demoSites: DemoSite[] = [
  {
    id: 'office',
    name: 'Riverside Office',
    timezoneIana: 'Europe/Paris',
    kind: 'office',
    administrators: ['owner@example.com'],
    operators: ['operator@example.com'],
  },
];
