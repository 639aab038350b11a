/*
 * Issues access tokens as signed JWTs and reads the address back from them. Both directions share
 * one random secret, so a token is valid only for the instance that made it.
 */
import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Account } from '../account/state/account.ts';

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** Creates and checks access tokens. */
export class Tokens {
  private readonly secret = randomBytes(32);

  accessToken(account: Account, lifetimeInSeconds: number): string {
    const now = Math.floor(Date.now() / 1000);
    const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode({
      sub: account.id,
      email: account.email,
      isMfaEnabled: account.mfaKey !== undefined,
      recoveryMail: account.recoveryEmail,
      iat: now,
      exp: now + lifetimeInSeconds,
    })}`;
    return `${content}.${this.sign(content).toString('base64url')}`;
  }

  /** The e-mail address in a valid token. */
  emailIn(token: string): string | undefined {
    const parts = token.split('.');
    const signature = Buffer.from(parts[2] ?? '', 'base64url');
    const expected = this.sign(`${parts[0]}.${parts[1]}`);
    // `timingSafeEqual` throws when the lengths differ, so they are compared first.
    if (signature.length !== expected.length || !timingSafeEqual(signature, expected)) return undefined;
    // Parsed only after the signature matched, so the content is what `accessToken` encoded.
    const claims = JSON.parse(Buffer.from(parts[1], 'base64url').toString()) as { email: string; exp: number };
    return claims.exp > Date.now() / 1000 ? claims.email : undefined;
  }

  private sign(content: string): Buffer {
    return createHmac('sha256', this.secret).update(content).digest();
  }
}
