/*
 * Checks that a session outlives a restart of the app, that signing out leaves nothing behind, and
 * that a session hidden by a locked phone is found later. A map plays the phone's storage and
 * survives from one simulated start to the next, while the service is built anew each time. Tokens
 * therefore reach the next start only through the map.
 */
import { TestBed } from '@angular/core/testing';
import { AccessTokenState } from '@common/session/security-token-service';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { MobileSecurityTokenService } from './mobile-security-token-service';
import { SecureStorage } from './platform/secure-storage';

describe('MobileSecurityTokenService', () => {
  const kept = new Map<string, string>();
  const read = async (name: string) => kept.get(name) ?? null;
  /** Writing takes longer than removing. */
  const secureStorage = {
    getItem: vi.fn(read),
    // The delay of 5 ms makes the order matter: without a queue, a removal would finish first and
    // the late write would bring the token back.
    setItem: async (name: string, text: string) => {
      await new Promise((resolve) => setTimeout(resolve, 5));
      kept.set(name, text);
    },
    removeItem: async (name: string) => void kept.delete(name),
  };

  /** Starts the app with the storage of the last run. */
  async function startApp(): Promise<MobileSecurityTokenService> {
    // The reset discards the old service with its tokens in memory. Otherwise the next start would
    // get the same instance.
    TestBed.resetTestingModule().configureTestingModule({
      providers: [{ provide: SecureStorage, useValue: secureStorage }],
    });
    const tokens = TestBed.inject(MobileSecurityTokenService);
    await tokens.load();
    return tokens;
  }

  beforeEach(() => {
    kept.clear();
    vi.spyOn(console, 'log').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
  });

  it('keeps the user signed in for the next start', async () => {
    const tokens = await startApp();
    tokens.setTokens({ accessToken: 'access', refreshToken: 'refresh', secondsToExpiry: 60 });
    // setTokens returns before the writes are done. The four entries are both tokens and the two
    // bounds of the expiry time.
    await vi.waitFor(() => expect(kept.size).toBe(4));
    const next = await startApp();
    expect(next.getAccessToken()).toBe('access');
    expect(next.getAccessTokenState()).toBe(AccessTokenState.VALID);
    expect(await firstValueFrom(next.getRefreshToken())).toBe('refresh');
  });

  it('removes all tokens, even if they are still being written', async () => {
    const tokens = await startApp();
    tokens.setTokens({ accessToken: 'access', refreshToken: 'refresh', secondsToExpiry: 60 });
    // There is no wait between setting and clearing, so the writes are still queued when the
    // removals are added behind them.
    await firstValueFrom(tokens.clearTokens());
    expect(kept.size).toBe(0);
  });

  it.each([
    ['says nothing', () => Promise.resolve(null)],
    ['fails', () => Promise.reject(new Error('locked'))],
  ])('finds the session later if the storage of a locked phone %s', async (_, getItem) => {
    (await startApp()).setTokens({ accessToken: 'access', refreshToken: 'refresh', secondsToExpiry: 60 });
    await vi.waitFor(() => expect(kept.size).toBe(4));
    // This replacement outlasts the test unless it is undone, because beforeEach doesn't restore
    // getItem.
    secureStorage.getItem.mockImplementation(getItem);
    const tokens = await startApp();
    // A failed read is logged and not thrown, so the start succeeds in both cases, just without a
    // token.
    expect(tokens.getAccessToken()).toBeUndefined();
    expect(await tokens.findLateSession()).toBe(false);
    secureStorage.getItem.mockImplementation(read);
    expect(await tokens.findLateSession()).toBe(true);
    expect(tokens.getAccessToken()).toBe('access');
    // The result is true only when this call has found the session. With tokens already in memory,
    // it is false.
    expect(await tokens.findLateSession()).toBe(false);
  });
});
