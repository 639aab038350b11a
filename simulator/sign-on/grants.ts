import { randomBytes } from 'node:crypto';

/** Random tokens that stand for a value until they are used or expire. */
export class Grants<T> {
  private readonly held = new Map<string, { value: T; until: number }>();
  private readonly lifetimeInSeconds: number;

  constructor(lifetimeInSeconds: number) {
    this.lifetimeInSeconds = lifetimeInSeconds;
  }

  issue(value: T): string {
    const token = randomBytes(24).toString('base64url');
    this.held.set(token, { value, until: Date.now() + this.lifetimeInSeconds * 1000 });
    return token;
  }

  find(token: string): T | undefined {
    const grant = this.held.get(token);
    return grant && grant.until > Date.now() ? grant.value : undefined;
  }

  /** Returns the value of a token and makes the token invalid. */
  take(token: string): T | undefined {
    const value = this.find(token);
    this.held.delete(token);
    return value;
  }
}
