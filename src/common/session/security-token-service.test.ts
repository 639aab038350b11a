import { firstValueFrom } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { AccessTokenState, SecurityTokenService } from './security-token-service';

const { VALID, EXPIRING, EXPIRED } = AccessTokenState;

describe('SecurityTokenService', () => {
  const tokens = new SecurityTokenService();

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it.each<[number | string, [number, AccessTokenState][]]>([
    [
      '3600',
      [
        [1800, VALID],
        [1801, EXPIRING],
        [3600, EXPIRING],
        [3601, EXPIRED],
      ],
    ],
    [
      3,
      [
        [2, VALID],
        [3, EXPIRING],
        [4, EXPIRED],
      ],
    ],
  ])('follows a lifetime of %s s', async (secondsToExpiry, expected) => {
    const start = Date.now();
    tokens.setTokens({ accessToken: 'a', refreshToken: 'b', secondsToExpiry });
    for (const [seconds, state] of expected) {
      vi.setSystemTime(start + seconds * 1000);
      expect(tokens.getAccessTokenState()).toBe(state);
    }
    tokens.clearAccessToken();
    expect(tokens.getAccessTokenState()).toBe(EXPIRED);
    expect(await firstValueFrom(tokens.getRefreshToken())).toBe('b');
  });

  it('reads the data in a token', () => {
    const tokenOf = (payload: string) => `x.${Buffer.from(payload).toString('base64url')}.y`;
    expect(tokens.decodeAccessToken(tokenOf('{"email":"jürgen+ÿ?>@x.test"}'))?.email).toBe('jürgen+ÿ?>@x.test');
    expect(tokens.decodeAccessToken('')).toBeUndefined();
    expect(() => tokens.decodeAccessToken('a.b')).toThrow('JWT must have 3 parts');
    expect(() => tokens.decodeAccessToken('a..c')).toThrow('Cannot decode the token');
    expect(() => tokens.decodeAccessToken('a.abcde.c')).toThrow('Illegal base64url string!');
  });
});
