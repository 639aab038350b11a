/*
 * Declares the accounts and sites that exist for demonstration, each chosen to show a certain
 * state. Accounts and sites are separate lists, joined by name: a site's member "owner" is the
 * account whose e-mail address has that part before the "@". Objects that several entries need,
 * such as the provider and the takeover request, are constants shared by reference.
 */
import type { Account, Takeover } from './account/state/account.ts';
import type { SiteStart } from './sites/site.ts';
import type { Member, Provider } from './sites/state/members.ts';

/**
 * Everything but the address and the description is optional, so an entry states just what is
 * special about it.
 */
interface DemoAccount extends Partial<Account> {
  email: string;
  /** What the account is good for. Printed when the simulator starts. */
  shows: string;
}

/**
 * The order of the members matters. Both "ann" and "several" administer the workshop site, but
 * "ann" comes first and is therefore its primary account; in the shop it is the other way round.
 * The third element holds the state of a member on this site, so the same name can differ between
 * sites: "ann" is locked in the shop but not in the workshop.
 */
interface DemoSite extends SiteStart {
  /** The e-mail addresses without "@example.com". The first administrator is the primary account. */
  members: [name: string, role: Member['role'], state?: Partial<Member>][];
}

/** The password of every demo account. */
export const demoPassword = 'Welcome123!';

/**
 * One constant for the sites run by the provider, the takeover request and the provider's own
 * account, so that the name is the same in all of them.
 */
const provider: Provider = { id: 'provider-northwind', name: 'Northwind Networks' };

/**
 * Two accounts share this object, and so the same id. The address is that of the provider's demo
 * account. The time is worked out once, when the module loads: 7,200 seconds, or two hours,
 * earlier, in whole seconds since 1970 like the simulator's clock.
 */
const takeover: Takeover = {
  id: 'takeover-1',
  provider,
  userName: 'Robin Vance',
  userEmail: 'provider@example.com',
  raisedTime: Math.floor(Date.now() / 1000) - 7200,
};

/**
 * The part before the "@" must match the member names in demoSites, so renaming an account means
 * renaming it there, too. The accounts "new", "locked" and "inactive" aren't members of any site.
 * In the other direction, "ann" and "bo" are members without an entry here.
 */
export const demoAccounts: DemoAccount[] = [
  { email: 'owner@example.com', shows: 'one site with everything: every kind of device, hundreds of clients, alerts' },
  { email: 'operator@example.com', shows: "an operator on the owner's site, and on one run by a service provider" },
  {
    email: 'several@example.com',
    shows: 'a site in every state, and a provider who asks to take them over',
    takeover,
    promotionalOffersEmailEnabled: true,
    countryCode: 'CA',
  },
  { email: 'takeover@example.com', shows: 'the same request to the owner of a single site', takeover },
  { email: 'new@example.com', shows: 'no site yet' },
  { email: 'crowd@example.com', shows: 'a site with 60 devices and 2,000 clients' },
  {
    email: 'trouble@example.com',
    shows: 'a site where stacks are down, badly wired and more, and a cable makes a loop',
  },
  {
    email: 'workshop@example.com',
    shows: 'what seldom happens: broken, odd and very many devices',
    isInWorkshop: true,
  },
  {
    email: 'mfa@example.com',
    shows: 'two-factor authentication; npx node simulator/one-time-password.ts prints the code',
    mfaKey: 'JBSWY3DPEHPK3PXPJBSWY3DPEHPK3PXP',
    recoveryEmail: 'recovery@example.com',
  },
  { email: 'provider@example.com', shows: 'works for a service provider', providerName: provider.name },
  { email: 'locked@example.com', shows: 'a locked account', isLocked: true },
  { email: 'inactive@example.com', shows: 'an account that is not activated yet', isActivated: false },
];

/**
 * The same array serves the bench, the campus and the kiosk, so changing it in place would change
 * the members of all three.
 */
const ownedByWorkshop: DemoSite['members'] = [['workshop', 'administrator']];
/**
 * Shared by the sites where "several" is the sole member. The shop and the workshop have more
 * members and list their own.
 */
const ownedBySeveral: DemoSite['members'] = [['several', 'administrator']];

/**
 * Each site varies few properties, so that one state can be seen by itself: trouble,
 * compatibility, network types, internet access or guest portal. The ids must differ from each
 * other. The id "workshop" is easily confused with the account of that name: this site belongs to
 * "ann" and "several", while the account "workshop" has the bench, the campus and the kiosk, which
 * carry isInWorkshop just as the account does. Remarks in names, such as the number of devices,
 * are plain text and must be kept in step by hand.
 */
export const demoSites: DemoSite[] = [
  {
    id: 'office',
    name: 'Riverside Office',
    timezoneIana: 'Europe/Paris',
    kind: 'office',
    guestPortal: 'designed',
    members: [
      ['owner', 'administrator'],
      ['operator', 'operator'],
    ],
  },
  {
    id: 'clinic',
    name: 'Harbour Clinic',
    timezoneIana: 'Europe/London',
    kind: 'small',
    provider,
    members: [
      ['provider', 'administrator'],
      ['operator', 'operator'],
    ],
  },
  {
    id: 'conference',
    name: 'Conference Centre',
    timezoneIana: 'America/Los_Angeles',
    kind: 'crowded',
    members: [['crowd', 'administrator']],
  },
  {
    id: 'depot',
    name: 'Tram Depot',
    timezoneIana: 'Europe/Amsterdam',
    kind: 'faulty',
    members: [['trouble', 'administrator']],
  },
  {
    id: 'studio',
    name: 'Attic Studio',
    timezoneIana: 'Europe/Berlin',
    kind: 'small',
    members: [['mfa', 'administrator']],
  },
  {
    id: 'bakery',
    name: 'Corner Bakery',
    timezoneIana: 'America/New_York',
    kind: 'small',
    members: [['takeover', 'administrator']],
  },
  {
    id: 'bench',
    name: 'Test Bench',
    timezoneIana: 'Europe/Prague',
    kind: 'workshop',
    compatibility: 'PartiallyCompatible',
    isInWorkshop: true,
    members: ownedByWorkshop,
  },
  {
    id: 'campus',
    name: 'Campus (54 devices)',
    timezoneIana: 'Europe/Prague',
    kind: 'campus',
    internetAccess: 'static',
    isInWorkshop: true,
    members: ownedByWorkshop,
  },
  {
    id: 'kiosk',
    name: 'Kiosk (few features)',
    timezoneIana: 'Europe/Prague',
    kind: 'small',
    internetAccess: 'pppoe',
    capabilities: [],
    isInWorkshop: true,
    members: ownedByWorkshop,
  },
  {
    id: 'shop',
    name: 'Market Street Shop',
    timezoneIana: 'America/New_York',
    kind: 'small',
    guestPortal: 'provider',
    members: [
      ['several', 'administrator'],
      ['ann', 'administrator', { isLocked: true }],
      ['bo', 'operator', { isActivated: false }],
    ],
  },
  {
    id: 'workshop',
    name: 'Workshop',
    timezoneIana: 'Asia/Kolkata',
    kind: 'small',
    trouble: 'minor',
    guestPortal: 'asianProvider',
    members: [
      ['ann', 'administrator'],
      ['several', 'administrator'],
      ['bo', 'operator', { isLocked: true }],
    ],
  },
  {
    id: 'warehouse',
    name: 'Warehouse',
    timezoneIana: 'Europe/Madrid',
    kind: 'small',
    trouble: 'major',
    guestPortal: 'ownServer',
    members: ownedBySeveral,
  },
  {
    id: 'library',
    name: 'Library',
    timezoneIana: 'Europe/Rome',
    kind: 'small',
    isUpdating: true,
    guestPortal: 'withdrawn',
    members: ownedBySeveral,
  },
  {
    id: 'archive',
    name: 'Archive (wired only)',
    timezoneIana: 'Europe/Lisbon',
    kind: 'small',
    networkTypes: 'wiredOnly',
    members: ownedBySeveral,
  },
  {
    id: 'cafe',
    name: 'Garden Café (wireless only)',
    timezoneIana: 'Europe/Vienna',
    kind: 'small',
    networkTypes: 'wirelessOnly',
    isOutdoors: true,
    members: ownedBySeveral,
  },
  { id: 'annexe', name: 'Annexe (no devices)', timezoneIana: 'Asia/Tokyo', kind: 'new', members: ownedBySeveral },
  {
    id: 'market',
    name: 'Winter Market (unreachable)',
    timezoneIana: 'Europe/Helsinki',
    kind: 'small',
    trouble: 'unreachable',
    members: ownedBySeveral,
  },
  {
    id: 'museum',
    name: 'Museum (incompatible)',
    timezoneIana: 'Europe/Athens',
    kind: 'small',
    compatibility: 'Incompatible',
    members: ownedBySeveral,
  },
  {
    id: 'hotel',
    name: 'Lakeside Hotel',
    timezoneIana: 'Europe/Zurich',
    kind: 'small',
    provider,
    members: ownedBySeveral,
  },
];
