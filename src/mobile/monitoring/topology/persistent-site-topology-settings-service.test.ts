/*
 * Checks how the topology settings are read from and written to the app's `Preferences`. The tests
 * share one service and one storage key, so each of them first stores the value that it needs.
 */
import { TestBed } from '@angular/core/testing';
import { Preferences } from '@capacitor/preferences';
import { firstValueFrom } from 'rxjs';
import { afterEach, expect, it, vi } from 'vitest';
import { TopologyOrientation } from '@common/monitoring/topology-orientation';
import { PersistentSiteTopologySettingsService } from './persistent-site-topology-settings-service';

const { LEFT_RIGHT, TOP_BOTTOM } = TopologyOrientation;
const service = TestBed.runInInjectionContext(() => new PersistentSiteTopologySettingsService());

afterEach(() => vi.restoreAllMocks());

// Each row has the stored text and the settings expected from it. An unknown orientation falls
// back alone, while cut-off JSON gives both defaults.
it.each([
  ['null', false, LEFT_RIGHT],
  ['{"explodeStack":true,"orientation":"TOP_BOTTOM"}', true, TOP_BOTTOM],
  ['{"explodeStack":true,"orientation":"DIAGONAL"}', true, LEFT_RIGHT],
  ['{"explodeStack":', false, LEFT_RIGHT],
])('reads %s', async (value, explodeStack, orientation) => {
  await Preferences.set({ key: 'site-topology', value });
  // Keeps errors that are logged during the reading out of the test's output.
  vi.spyOn(console, 'error').mockReturnValue();
  expect(await firstValueFrom(service.readSettings())).toEqual({ explodeStack, orientation });
});

it('reads what it has written', async () => {
  service.saveSettings({ orientation: TOP_BOTTOM, explodeStack: true });
  // This compares text, so the order of the keys counts: `explodeStack` comes first although the
  // call names it last.
  expect((await Preferences.get({ key: 'site-topology' })).value).toBe(
    '{"explodeStack":true,"orientation":"TOP_BOTTOM"}',
  );
});
