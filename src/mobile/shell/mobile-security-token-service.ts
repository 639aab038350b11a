import { inject, Injectable } from '@angular/core';
import { LoggerService } from '@common/vocabulary/logger-service';
import { AccessTokenState, SecurityTokenService } from '@common/session/security-token-service';
import { defer, type Observable } from 'rxjs';
import { SecureStorage } from './platform/secure-storage';

const KEY_PREFIX = 'com.quentatovanel';

/** Also stores the tokens on the phone, so that the user is still signed in at the next start. */
@Injectable({ providedIn: 'root' })
export class MobileSecurityTokenService extends SecurityTokenService {
  private readonly secureStorage = inject(SecureStorage);
  private readonly logger = inject(LoggerService);
  /** The storage gets one change at a time. Otherwise a token could be stored after the sign-out has deleted it. */
  private lastChange: Promise<unknown> = Promise.resolve();

  /** Reads the tokens of the last run. Must be called before the first guard runs. */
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

  /** While the phone is locked, the storage is empty. Looks again for a session that the start could not find. */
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
