/**
 * Resets everything before each test file. Test files share processes, since starting one for each would take longer
 * than all the tests.
 */
import { vi } from 'vitest';

vi.resetModules();
vi.useRealTimers();
vi.restoreAllMocks();
vi.unstubAllGlobals();

await (await import('@common/vocabulary/time')).loadDates();
