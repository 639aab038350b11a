/*
 * Manages who may administer or operate a site. Members are kept on the site by address and can
 * exist before the account does, so names, ids and the second factor are looked up in the world
 * when a record is made. Adding and replacing share one check of the new address and end in an
 * invitation; the member then starts as not activated. Locking and removing work on the same
 * member list.
 */
import { oneOf, read, text } from '../body.ts';
import { existing, Refusal } from '../http.ts';
import type { Route, SiteCall } from '../route.ts';
import type { World } from '../world.ts';
import type { Site } from './site.ts';
import type { Member } from './state/members.ts';

const maxMembers = 3;

/** The id of a member's account. If there is no account yet, an id made of the address. */
export function userIdOf(world: World, member: Member): string {
  return world.accountOf(member.email)?.id ?? `user-${member.email}`;
}

/** Sends an invitation. People without an account are asked to create one. */
function invite({ cloud, site, world }: SiteCall, email: string): void {
  const account = world.accountOf(email);
  const first = account ? 'Sign in to' : 'Create an account for this address in';
  cloud.mailbox.send(account?.email ?? email, `Manage ${site.name}`, `${first} the app to manage the site.`);
}

/** A member as shown in `administration` and in a provider's takeover request. */
export function memberRecord(world: World, site: Site, member: Member, viewer: string) {
  // Undefined for somebody who was invited but hasn't signed up; the record then shows the
  // invitation's address and no second factor.
  const account = world.accountOf(member.email);
  return {
    // The account may spell the address in another way than the invitation.
    email: account?.email ?? member.email,
    isCurrentUser: member === site.memberOf(viewer),
    isPrimaryAccount: member === site.members.find((each) => each.role === 'administrator'),
    roleOnSite: member.role,
    isMfaEnabled: account?.mfaKey !== undefined,
  };
}

/**
 * Shared by adding and replacing. It runs before either of them changes the list, so a refused
 * address leaves the members as they were.
 */
function checkNewMember(site: Site, email: string): void {
  if (!/^\S+@\S+$/.test(email)) throw new Refusal(400, { error: 'not an e-mail address' });
  if (site.memberOf(email)) throw new Refusal(409, { error: 'already on this site' });
}

function removeAccount(site: Site, email: string): void {
  const member = existing(site.memberOf(email));
  const remaining = site.members.filter((each) => each !== member);
  // Only activated administrators count. With one activated and one merely invited administrator,
  // the activated one can't be removed, but the invited one can.
  const isLast = !remaining.some((each) => each.role === 'administrator' && each.isActivated);
  if (member.role === 'administrator' && member.isActivated && isLast) {
    throw new Refusal(400, { error: 'a site needs an administrator' });
  }
  site.members = remaining;
}

/**
 * Returns a handler for one direction, so that locking and unlocking share the lookup by the id
 * that the member list shows.
 */
function setLock(isLocked: boolean) {
  return ({ site, world, body }: SiteCall) => {
    const { accountId } = read(body, { accountId: text });
    existing(site.members.find((member) => userIdOf(world, member) === accountId)).isLocked = isLocked;
  };
}

export const administration: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'administration',
    answer: ({ site, world, account }) => ({
      siteName: site.name,
      accounts: site.members.map((member) => ({
        ...memberRecord(world, site, member, account.email),
        userId: userIdOf(world, member),
        isActivated: member.isActivated,
        isLocked: member.isLocked,
      })),
    }),
  },
  {
    method: 'PUT',
    path: 'administration',
    answer: ({ site, body }) => {
      site.name = read(body, { siteName: text }).siteName;
    },
  },
  {
    method: 'POST',
    path: 'administration',
    action: 'addAccount',
    answer: (call) => {
      const { site, body } = call;
      const { email, roleOnSite } = read(body, { email: text, roleOnSite: oneOf(['administrator', 'operator']) });
      checkNewMember(site, email);
      // Invited members count before they activate: with 3 on the list, a fourth is refused.
      if (site.members.length >= maxMembers) throw new Refusal(400, { error: 'no more than 3 accounts' });
      site.members.push({ email, role: roleOnSite, isActivated: false, isLocked: false });
      invite(call, email);
    },
  },
  {
    method: 'POST',
    path: 'administration',
    action: 'removeAccount',
    answer: ({ site, body }) => removeAccount(site, read(body, { email: text }).email),
  },
  {
    method: 'POST',
    path: 'administration',
    action: 'replaceAccount',
    answer: (call) => {
      const { site, body } = call;
      const { currentAccountEmail, newAccountEmail } = read(body, { currentAccountEmail: text, newAccountEmail: text });
      const member = existing(site.memberOf(currentAccountEmail));
      checkNewMember(site, newAccountEmail);
      // Changes the member in place, so the role and the position in the list stay. The number of
      // members doesn't grow, so the limit needs no check here.
      Object.assign(member, { email: newAccountEmail, isActivated: false, isLocked: false });
      invite(call, newAccountEmail);
    },
  },
  { method: 'POST', path: 'administration', action: 'lockAccount', answer: setLock(true) },
  { method: 'POST', path: 'administration', action: 'unlockAccount', answer: setLock(false) },
];
