/*
 * Simulates a provider's request to take over the management of an account's sites. The request is
 * stored on the account, and the calls here show it, accept it for chosen sites or deny it. Its
 * alert isn't stored but derived from the request, so answering the request also removes the
 * alert.
 */
import { listOf, read, text } from '../body.ts';
import { existing, Refusal } from '../http.ts';
import type { AccountCall, Route } from '../route.ts';
import { memberRecord, userIdOf } from '../sites/administration.ts';
import type { Site } from '../sites/site.ts';
import type { Takeover } from './state/account.ts';
import { userRecord } from './users.ts';

/**
 * Used by both the request and the alert, so that a client can match the two by id.
 */
const alertIdOf = (takeover: Takeover) => `alert-${takeover.id}`;

/** The sites that the account can hand over: it must be an administrator, and the site must have no provider yet. */
function sitesToHandOver({ world, account }: AccountCall): Site[] {
  return world
    .sitesOf(account)
    .filter((site) => !site.provider && site.memberOf(account.email)?.role === 'administrator');
}

function takeoverRecord(call: AccountCall) {
  const takeover = existing(call.account.takeover);
  return {
    id: takeover.id,
    alertId: alertIdOf(takeover),
    mspId: takeover.provider.id,
    mspName: takeover.provider.name,
    mspUserName: takeover.userName,
    mspUserEmail: takeover.userEmail,
    sites: sitesToHandOver(call).map((site) => ({
      siteId: site.id,
      siteName: site.name,
      siteAccounts: site.members.map((member) => {
        // An address can be a member without having an account, and then the spread adds nothing.
        // Later members win, so the id and the facts of the membership replace those of the same
        // name from the account.
        const account = call.world.accountOf(member.email);
        return {
          ...(account && userRecord(account)),
          id: userIdOf(call.world, member),
          ...memberRecord(call.world, site, member, call.account.email),
        };
      }),
    })),
  };
}

function accept(call: AccountCall): void {
  const { provider } = existing(call.account.takeover);
  const { siteIds } = read(call.body, { siteIds: listOf(text) });
  const sites = sitesToHandOver(call).filter((site) => siteIds.includes(site.id));
  // The set makes duplicates harmless: shop sent twice is one site and passes. Shop with a site
  // that isn't on offer finds one of two and is refused, before anything has changed.
  if (sites.length !== new Set(siteIds).size) throw new Refusal(400, { error: 'not all are sites of the request' });
  for (const site of sites) {
    site.provider = provider;
    // Administrators become operators as well, so the provider's arrival leaves no administrator
    // among the members.
    for (const member of site.members) member.role = 'operator';
  }
  call.account.takeover = undefined;
}

export const mspTakeover: Route<AccountCall>[] = [
  { method: 'GET', path: 'mspTakeover', answer: takeoverRecord },
  { method: 'POST', path: 'mspTakeover', action: 'acceptMspTakeoverRequest', answer: accept },
  {
    method: 'POST',
    path: 'mspTakeover',
    action: 'denyMspTakeoverRequest',
    // Only the request is cleared, and the sites stay as they are. Without a waiting request,
    // existing refuses the call.
    answer: ({ account }) => {
      existing(account.takeover);
      account.takeover = undefined;
    },
  },
  {
    method: 'GET',
    path: 'globalAlerts',
    answer: ({ account: { takeover } }) => ({
      elements: takeover
        ? [
            {
              id: alertIdOf(takeover),
              type: 'mspTakeoverRequest',
              severity: 'info',
              raisedTime: takeover.raisedTime,
              alertTypeProperties: {},
            },
          ]
        : [],
    }),
  },
];
