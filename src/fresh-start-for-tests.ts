/** Files of tests share processes, since starting one for each takes longer than all the tests: nothing is left to the next. */
import { vi } from 'vitest';

vi.resetModules();
vi.useRealTimers();
vi.restoreAllMocks();
vi.unstubAllGlobals();

await (await import('@common/vocabulary/time')).loadDates();
