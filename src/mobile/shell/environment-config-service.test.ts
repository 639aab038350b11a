/*
 * Checks which addresses and locale the service gives out for a saved choice, for an unknown one,
 * and when the choice can't be read. The tests save an id through the service itself and then take
 * the first value of its observables, so storage, lookup and fallback run together.
 */
import { TestBed } from '@angular/core/testing';
import { environment } from '@environment';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { EnvironmentConfigService } from './environment-config-service';

describe('EnvironmentConfigService', () => {
  let config: EnvironmentConfigService;

  beforeEach(() => {
    // On the web, `Preferences` keeps its values in `localStorage`, so a choice saved by one test
    // would still be there in the next.
    localStorage.clear();
    config = TestBed.inject(EnvironmentConfigService);
  });

  // 'gone' matches no entry, so the default is used. 'custom' switches to the file instead, and
  // the failed read leads to the same default.
  it.each([
    [undefined, environment.urlRestApi, 'DEV'],
    ['BetaDemo', 'https://api-beta.tovanel.example', 'PRD'],
    ['QALAB-MTL', 'https://api-qalab.tovanel.example', 'DEV'],
    ['gone', environment.urlRestApi, 'DEV'],
    // The file doesn't exist.
    ['custom', environment.urlRestApi, 'DEV'],
  ])('uses the cloud that was chosen last: %s', async (id, restUrl, ssoEnv) => {
    if (id) {
      await config.saveEnvironment(id);
    }
    expect(await firstValueFrom(config.getRestApiUrlObservable())).toBe(restUrl);
    expect(await firstValueFrom(config.getSsoBaseUrl())).toBe(environment.ssoBaseUrl[ssoEnv as 'PRD' | 'DEV']);
  });

  it("uses the settings of the build if the choice can't be read", async () => {
    // Makes the fallback in `getSettings` answer, which leaves out the locale even if the build
    // has one.
    vi.spyOn(config, 'getEnvironment').mockRejectedValue(new Error('no storage'));
    expect(await firstValueFrom(config.getHealthApiUrlObservable())).toBe(environment.urlHealthApi);
    expect(await firstValueFrom(config.getLocale())).toBeUndefined();
  });

  it('offers production first and the file last', () => {
    const ids = config.getAvailableEnvironments().map(({ id }) => id);
    expect(ids).toEqual(['default', 'BetaDemo', 'AlphaUsers', 'maintenance', 'QALAB-MTL', 'custom']);
  });
});
