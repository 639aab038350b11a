/*
 * Handles accounts before and beside sign-in: creating them, and changing or resetting their
 * passwords. An app first trades its fixed credential for an administrative session token, which
 * sign-up and reset then demand; a password change relies on the old password instead. Sign-up and
 * reset finish later, in callbacks behind mailed links that keep hold of the account.
 */
import { newAccount } from '../account/state/account.ts';
import { flag, listOf, optional, read, record, text } from '../body.ts';
import { Refusal } from '../http.ts';
import type { Call, Route } from '../route.ts';
import { registeredApp } from './registered-app.ts';

// Error codes of the sign-on service.
const wrongAddressOrPassword = { code: 32 };
const samePassword = { code: 6 };
const tooSimple = { code: 18 };

const marketing = optional(record({ email: flag }));
const addresses = optional(listOf(record({ country: optional(text) })));

/**
 * Needs 10 to 127 characters with one of each of the four kinds. 'password12' is long enough but
 * has no uppercase letter and no symbol; 'short1!A' has all four kinds but only 8 characters.
 */
function isStrong(password: string): boolean {
  const isLongEnough = password.length >= 10 && password.length <= 127;
  return isLongEnough && [/[a-z]/, /[A-Z]/, /\d/, /[^a-zA-Z\d]/].every((kind) => kind.test(password));
}

const passwordForm = `
  <form method="post">
    <label>New password <input type="password" name="password" required></label>
    <p>At least 10 characters: a lowercase and an uppercase letter, a number and a symbol</p>
    <button>Save</button>
  </form>`;

/**
 * A missing or malformed header reaches `isValid` as an empty token, so the check itself has to
 * turn that down.
 */
function checkBearer({ headers }: Call, isValid: (token: string) => boolean): void {
  if (!isValid(/^Bearer (.+)$/.exec(headers.authorization ?? '')?.[1] ?? '')) throw new Refusal(401);
}

function checkSession(call: Call): void {
  // `find` gives `undefined` for unknown and expired tokens, so the comparison turns both into a
  // refusal.
  checkBearer(call, (token) => call.cloud.signOn.administrativeSessions.find(token) === true);
}

/** Creates an account, which the user must confirm. If it isn't confirmed yet, sends the confirmation mail again. */
function signUp(call: Call): void {
  checkSession(call);
  const sent = read(call.body, { userName: text, password: text, marketing, addresses });
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(sent.userName)) throw new Refusal(400, { error: 'not an e-mail address' });
  if (!isStrong(sent.password)) throw new Refusal(400, tooSimple);
  const world = call.cloud.worldOf(sent.userName);
  const known = world.accountOf(sent.userName);
  if (known?.isActivated) throw new Refusal(409, { response: { scimType: 'uniqueness' } });

  // An account that still waits for confirmation is reused, and takes over the password and
  // details of the latest request.
  const account = known ?? newAccount(`user-${sent.userName}`, sent.userName, sent.password);
  account.password = sent.password;
  account.promotionalOffersEmailEnabled = sent.marketing?.email ?? false;
  account.countryCode = sent.addresses?.[0]?.country;
  world.add(account);
  const link = call.cloud.mailbox.link(call, () => {
    account.isActivated = true;
    return 'Your account is active. Go back to the app.';
  });
  call.cloud.mailbox.send(account.email, 'Confirm your address', link);
}

function changePassword({ cloud, body }: Call): void {
  const sent = read(body, { mail: text, oldPassword: text, newPassword: text, marketing, addresses });
  const account = cloud.accountOf(sent.mail);
  // Covers an unknown address too, because `undefined` differs from the text that was sent.
  if (account?.password !== sent.oldPassword) throw new Refusal(400, wrongAddressOrPassword);
  if (sent.newPassword === sent.oldPassword) throw new Refusal(400, samePassword);
  if (!isStrong(sent.newPassword)) throw new Refusal(400, tooSimple);
  account.password = sent.newPassword;
  // Details left out of the request keep their stored values, whereas sign-up sets the offers to
  // false.
  account.promotionalOffersEmailEnabled = sent.marketing?.email ?? account.promotionalOffersEmailEnabled;
  account.countryCode = sent.addresses?.[0]?.country ?? account.countryCode;
}

function resetPassword(call: Call): void {
  checkSession(call);
  const account = call.cloud.accountOf(read(call.body, { mail: text }).mail);
  if (!account) throw new Refusal(400, wrongAddressOrPassword);
  // Opening the link shows the form, since the empty password isn't strong. A posted password that
  // is too weak brings the form back; a strong one is stored.
  const link = call.cloud.mailbox.link(call, ({ method, body }) => {
    const password = method === 'POST' ? read(body, { password: text }).password : '';
    if (!isStrong(password)) return passwordForm;
    account.password = password;
    return 'Your password has been changed. Go back to the app.';
  });
  call.cloud.mailbox.send(account.email, 'Reset your password', link);
}

export const registration: Route<Call>[] = [
  {
    method: 'GET',
    path: 'ezu/api/v1/session_token',
    answer: (call) => {
      checkBearer(call, (token) => token === registeredApp.adminCredential);
      return { sessionToken: call.cloud.signOn.administrativeSessions.issue(true) };
    },
  },
  { method: 'POST', path: 'ezu/api/v1/scim', answer: signUp },
  { method: 'POST', path: 'ezu/api/v1/change_password', answer: changePassword },
  { method: 'POST', path: 'ezu/api/v1/reset_password', answer: resetPassword },
];
