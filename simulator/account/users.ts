/*
 * Lets users read, change and delete their own account and create codes for technical support. The
 * calls work directly on the stored account, and userRecord picks what a client may see: the
 * password is left out and the authenticator key becomes a mere yes or no.
 */
import { randomInt } from 'node:crypto';
import { flag, optional, read, record, text } from '../body.ts';
import { Refusal } from '../http.ts';
import type { AccountCall, Route } from '../route.ts';
import { type Account, notificationFlags } from './state/account.ts';

const secondsCodeIsActive = 2 * 86_400;

/**
 * Builds one optional check per flag name, so a new name in notificationFlags is accepted here
 * too. The cast restores the names, which Object.fromEntries loses in its type.
 */
const notificationSettings = record(
  Object.fromEntries(notificationFlags.map((name) => [name, optional(flag)])) as Record<
    (typeof notificationFlags)[number],
    ReturnType<typeof optional<boolean>>
  >,
);

export function userRecord(account: Account) {
  return {
    id: account.id,
    email: account.email,
    isMfaEnabled: account.mfaKey !== undefined,
    isMspUserAccount: account.providerName !== undefined,
    linkedMspName: account.providerName,
    techSupportCodes: account.techSupportCodes.map((code) => ({ code })),
    recoveryEmail: account.recoveryEmail,
    promotionalOffersEmailEnabled: account.promotionalOffersEmailEnabled,
    countryCode: account.countryCode,
    notificationSettings: account.notificationSettings,
  };
}

/** Changes the members of the account that were sent. */
function change({ account, body }: AccountCall) {
  const sent = read(body, {
    isMfaEnabled: optional(flag),
    recoveryEmail: optional(text),
    promotionalOffersEmailEnabled: optional(flag),
    countryCode: optional(text),
    notificationSettings: optional(notificationSettings),
  });
  // Checked before the first assignment, so a refused call changes nothing. Sending true with a
  // key in place has no effect, and false deletes the key.
  if (sent.isMfaEnabled && !account.mfaKey) throw new Refusal(400, { error: 'enrol an authenticator app first' });
  if (sent.isMfaEnabled === false) account.mfaKey = undefined;
  // Missing and null both arrive as undefined and keep the old value, while an empty text or false
  // is stored.
  account.recoveryEmail = sent.recoveryEmail ?? account.recoveryEmail;
  account.promotionalOffersEmailEnabled = sent.promotionalOffersEmailEnabled ?? account.promotionalOffersEmailEnabled;
  account.countryCode = sent.countryCode ?? account.countryCode;
  // Replaces the whole set: flags that weren't sent are gone afterwards.
  account.notificationSettings = sent.notificationSettings ?? account.notificationSettings;
  return userRecord(account);
}

function remove({ world, account }: AccountCall): void {
  if (account.providerName) throw new Refusal(400, { error: "a provider's account cannot be deleted" });
  world.remove(account);
}

function generateTechSupportCode({ world, account, body }: AccountCall) {
  // Users can get a code only for their own address, in the same spelling.
  if (read(body, { siteOwnerEmail: text }).siteOwnerEmail !== account.email) throw new Refusal(400);
  // The upper bound is exclusive, so the code runs from 10000000 to 99999999 and has eight digits.
  const code = String(randomInt(10_000_000, 100_000_000));
  account.techSupportCodes.push(code);
  // Runs on the simulated clock, so moving that forward by 172,800 seconds expires the code. Other
  // codes of the account stay.
  world.clock.after(secondsCodeIsActive, () => {
    account.techSupportCodes = account.techSupportCodes.filter((each) => each !== code);
  });
  return { code };
}

export const users: Route<AccountCall>[] = [
  { method: 'GET', path: 'users', answer: ({ account }) => userRecord(account) },
  { method: 'PUT', path: 'users', answer: change },
  { method: 'DELETE', path: 'users', answer: remove },
  { method: 'POST', path: 'users', action: 'generateTechSupportCode', answer: generateTechSupportCode },
  { method: 'GET', path: 'notificationSettings', answer: ({ account }) => account.notificationSettings },
];
