import { randomBytes } from 'node:crypto';

/** Random texts that stand for something until they are used or run out. */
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

  /** Finds it for the last time. */
  take(token: string): T | undefined {
    const value = this.find(token);
    this.held.delete(token);
    return value;
  }
}
