import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/chromium.ts';

const app = 'http://localhost:8100';

const browserSettings = [
  // Scrolling is immediate.
  '--disable-smooth-scrolling',
  // The tests take only seconds, so it isn't worth optimising their code.
  '--js-flags=--no-maglev --no-turbofan',
  ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
];

export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  workers: '100%',
  forbidOnly: !!process.env['CI'],
  reporter: 'list',
  // Long enough for slow computers. A failed test is repeated once, with a recording.
  timeout: 90_000,
  expect: { timeout: 20_000 },
  retries: 1,
  use: {
    baseURL: app,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-US',
    contextOptions: { reducedMotion: 'reduce' },
    // Keeps the browser's cache between tests, but not what they have stored.
    reuseContext: true,
    launchOptions: { executablePath: findChromium(), args: browserSettings },
    trace: 'on-first-retry',
  },
  webServer: [
    { command: 'vite preview --outDir dist/development --port 8100 --strictPort', url: app, reuseExistingServer: true },
    { command: 'node simulator/main.ts', port: 8101, reuseExistingServer: true },
  ],
});
