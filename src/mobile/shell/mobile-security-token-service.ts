import { inject, Injectable } from '@angular/core';
import { LoggerService } from '@common/vocabulary/logger-service';
import { AccessTokenState, SecurityTokenService } from '@common/session/security-token-service';
import { defer, type Observable } from 'rxjs';
import { SecureStorage } from './platform/secure-storage';

const KEY_PREFIX = 'com.quentatovanel';

/** Keeps the tokens in the secure storage as well, so that the next start finds the user signed in. */
@Injectable({ providedIn: 'root' })
export class MobileSecurityTokenService extends SecurityTokenService {
  private readonly secureStorage = inject(SecureStorage);
  private readonly logger = inject(LoggerService);
  /** One after the other, so that a token on its way to the storage can't outlive the sign-out. */
  private lastChange: Promise<unknown> = Promise.resolve();

  /** Reads what the last run left. The first guard already asks for it. */
  async load(): Promise<void> {
    const keys = [
      SecurityTokenService.REFRESH_TOKEN_KEY,
      SecurityTokenService.ACCESS_TOKEN_KEY,
      SecurityTokenService.TOKEN_EXPIRY_LOWER_BOUND_KEY,
      SecurityTokenService.TOKEN_EXPIRY_UPPER_BOUND_KEY,
    ];
    try {
      const values = await Promise.all(keys.map((key) => this.secureStorage.getItem(KEY_PREFIX + key)));
      values.forEach((value, index) => value && this.entries.set(keys[index], value));
    } catch (error) {
      this.logger.error({ during: 'reading the session', error });
    }
  }

  /** Whether there is a session that the start could not find: a phone that is still locked shows none. */
  async findLateSession(): Promise<boolean> {
    if (this.entries.size) {
      return false;
    }
    await this.lastChange;
    await this.load();
    return !!this.entries.size;
  }

  override getAccessTokenState(): AccessTokenState {
    const state = super.getAccessTokenState();
    if (!this.getAccessToken()) {
      this.logger.debug('No accessToken found');
    } else if (state === AccessTokenState.EXPIRED) {
      this.logger.debug('accessToken found, but its expired');
    } else if (state === AccessTokenState.EXPIRING) {
      this.logger.debug('accessToken found, but its about to expire');
    }
    return state;
  }

  protected override store(key: string, value: string | undefined): void {
    super.store(key, value);
    this.lastChange = this.lastChange
      .then(() =>
        value === undefined
          ? this.secureStorage.removeItem(KEY_PREFIX + key)
          : this.secureStorage.setItem(KEY_PREFIX + key, value),
      )
      .catch((error) => this.logger.error({ during: 'keeping the session', error }));
  }

  protected override whenStored(): Observable<void> {
    return defer(async () => {
      await this.lastChange;
    });
  }
}
