import { Injectable } from '@angular/core';
import { type Observable, of } from 'rxjs';
import { type TokenSet } from './token-set';

export enum AccessTokenState {
  VALID,
  /** Half of its lifetime has passed, so it is being renewed. */
  EXPIRING,
  EXPIRED,
}

/** The data about the user in the access token. */
export interface AccessTokenData {
  email?: string;
  isMfaEnabled?: boolean;
  recoveryMail?: string;
}

/** The part of its lifetime after which a token is renewed. */
const TOKEN_EXPIRY_TWEAK_RATIO = 0.5;

/** Holds the tokens of the signed-in user in memory. The app overrides it to store them for the next start, too. */
@Injectable({ providedIn: 'root' })
export class SecurityTokenService {
  static readonly ACCESS_TOKEN_KEY = '.ACCESS_TOKEN';
  static readonly REFRESH_TOKEN_KEY = '.REFRESH_TOKEN';
  /** The times from which the access token counts as expiring and as expired, in milliseconds. */
  static readonly TOKEN_EXPIRY_LOWER_BOUND_KEY = '.TOKEN_EXPIRY_LOWER';
  static readonly TOKEN_EXPIRY_UPPER_BOUND_KEY = '.TOKEN_EXPIRY_UPPER';

  protected readonly entries = new Map<string, string>();

  /** Emits when the tokens have been stored. */
  setTokens({ accessToken, refreshToken, secondsToExpiry }: TokenSet): Observable<void> {
    const seconds = parseInt(String(secondsToExpiry), 10);
    const secondsToRenewal = Math.round(seconds * TOKEN_EXPIRY_TWEAK_RATIO);
    this.store(SecurityTokenService.REFRESH_TOKEN_KEY, refreshToken);
    this.store(SecurityTokenService.ACCESS_TOKEN_KEY, accessToken);
    this.store(SecurityTokenService.TOKEN_EXPIRY_LOWER_BOUND_KEY, String(Date.now() + secondsToRenewal * 1000));
    this.store(SecurityTokenService.TOKEN_EXPIRY_UPPER_BOUND_KEY, String(Date.now() + seconds * 1000));
    return this.whenStored();
  }

  /** Emits when the tokens have been removed. */
  clearTokens(): Observable<void> {
    this.store(SecurityTokenService.REFRESH_TOKEN_KEY, undefined);
    return this.clearAccessToken();
  }

  clearAccessToken(): Observable<void> {
    this.store(SecurityTokenService.ACCESS_TOKEN_KEY, undefined);
    this.store(SecurityTokenService.TOKEN_EXPIRY_LOWER_BOUND_KEY, undefined);
    this.store(SecurityTokenService.TOKEN_EXPIRY_UPPER_BOUND_KEY, undefined);
    return this.whenStored();
  }

  getAccessToken(): string | undefined {
    return this.entries.get(SecurityTokenService.ACCESS_TOKEN_KEY);
  }

  getRefreshToken(): Observable<string | undefined> {
    return of(this.entries.get(SecurityTokenService.REFRESH_TOKEN_KEY));
  }

  isExpiredFromBoundary(key: string): boolean {
    return Date.now() > Number(this.entries.get(key) ?? Infinity);
  }

  getAccessTokenState(): AccessTokenState {
    if (!this.getAccessToken() || this.isExpiredFromBoundary(SecurityTokenService.TOKEN_EXPIRY_UPPER_BOUND_KEY)) {
      return AccessTokenState.EXPIRED;
    }
    return this.isExpiredFromBoundary(SecurityTokenService.TOKEN_EXPIRY_LOWER_BOUND_KEY)
      ? AccessTokenState.EXPIRING
      : AccessTokenState.VALID;
  }

  decodeAccessToken(token: string | undefined): AccessTokenData | undefined {
    if (!token) {
      return undefined;
    }
    const parts = token.split('.');
    if (parts.length !== 3) {
      throw new Error('JWT must have 3 parts');
    }
    const payload = this.urlBase64Decode(parts[1]);
    if (!payload) {
      throw new Error('Cannot decode the token');
    }
    return JSON.parse(payload) as AccessTokenData;
  }

  urlBase64Decode(text: string): string {
    if (text.length % 4 === 1) {
      throw new Error('Illegal base64url string!');
    }
    const bytes = atob(text.replaceAll('-', '+').replaceAll('_', '/'));
    return new TextDecoder().decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)));
  }

  /** Removes the entry if there is no value. */
  protected store(key: string, value: string | undefined): void {
    if (value === undefined) {
      this.entries.delete(key);
    } else {
      this.entries.set(key, value);
    }
  }

  protected whenStored(): Observable<void> {
    return of(undefined);
  }
}
