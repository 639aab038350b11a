/*
 * Answers the calls that check a password and manage the second factor. A correct sign-in ends in
 * a session token from `signOn.sessions`. A new authenticator key waits in `signOn.enrolments`
 * until a code made with it is verified; then it becomes `account.mfaKey`, and validation demands
 * a code from that point on. A code mailed to the recovery address is kept in `signOn.mailedCodes`
 * and is accepted in place of one from the authenticator.
 */
import { randomInt } from 'node:crypto';
import type { Account } from '../account/state/account.ts';
import { optional, read, text } from '../body.ts';
import { Refusal } from '../http.ts';
import type { Call, Route } from '../route.ts';
import { isOneTimePassword, newAuthenticatorKey } from './one-time-password.ts';

const refuse = (error_description: string) => new Refusal(400, { error: 'invalid_grant', error_description });

/**
 * Returns the account if the password is right and it can sign in. Callers learn that an account is locked only if they
 * know its password.
 */
function checkPassword({ cloud }: Call, username: string, password: string): Account {
  const account = cloud.accountOf(username);
  // An unknown user name gives `undefined`, which never equals the text that was sent, so it is
  // refused with the same words as a wrong password.
  if (account?.password !== password) throw refuse('wrong user name or password');
  if (account.isLocked) throw refuse('account locked');
  if (!account.isActivated) throw refuse('account disabled');
  return account;
}

function validate(call: Call) {
  const { username, password, otp } = read(call.body, { username: text, password: text, otp: optional(text) });
  const { signOn } = call.cloud;
  const account = checkPassword(call, username, password);
  if (account.mfaKey) {
    // Without the check for `undefined`, a call without a code would match an account that has no
    // mailed code, since both sides would be `undefined`.
    const isMailed = otp !== undefined && signOn.mailedCodes.get(account) === otp;
    if (!isMailed && !isOneTimePassword(account.mfaKey, otp ?? '')) throw refuse('OTP missing or wrong');
    // Makes a mailed code work once. It is also dropped when the authenticator's code was used
    // instead.
    signOn.mailedCodes.delete(account);
  }
  return { access_token: signOn.sessions.issue(account) };
}

function enroll(call: Call) {
  const { username, password } = read(call.body, { username: text, password: text });
  const account = checkPassword(call, username, password);
  if (account.mfaKey) throw new Refusal(400, { error: 'enrolled' });
  const key = newAuthenticatorKey();
  // Enrolling again before verification replaces the waiting key, so codes made with the earlier
  // key no longer verify.
  call.cloud.signOn.enrolments.set(account, key);
  return { key };
}

function verifyEnrolment({ cloud, body }: Call): void {
  const { username, otp, recoveryemail } = read(body, { username: text, otp: text, recoveryemail: text });
  const account = cloud.accountOf(username);
  const key = account && cloud.signOn.enrolments.get(account);
  if (!key || !isOneTimePassword(key, otp)) throw new Refusal(400, { error: 'invalid_otp' });
  cloud.signOn.enrolments.delete(account);
  account.mfaKey = key;
  account.recoveryEmail = recoveryemail;
}

/** Answers the same for wrong addresses, so that nobody can find out which ones exist. */
function mailCode({ cloud, body }: Call): void {
  const { username, recoveryemail } = read(body, { username: text, recoveryemail: text });
  const account = cloud.accountOf(username);
  if (!account?.mfaKey || account.recoveryEmail.toLowerCase() !== recoveryemail.toLowerCase()) return;
  // The number lies between 0 and 999999; padding keeps six digits, so 42 becomes '000042'.
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  cloud.signOn.mailedCodes.set(account, code);
  cloud.mailbox.send(account.recoveryEmail, 'Your one-time password', code);
}

export const credentials: Route<Call>[] = [
  { method: 'POST', path: 'ezu/api/v1/mfa/validate/full', answer: validate },
  { method: 'POST', path: 'ezu/api/v1/mfa/enroll', answer: enroll },
  { method: 'POST', path: 'ezu/api/v1/mfa/enroll/verify', answer: verifyEnrolment },
  { method: 'POST', path: 'ezu/api/v1/mfa/lost', answer: mailCode },
];
