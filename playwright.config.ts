import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/chromium.ts';

const app = 'http://localhost:8100';

const browserSettings = [
  // Scrolling takes no time.
  '--disable-smooth-scrolling',
  // Code that runs for seconds only isn't worth compiling twice.
  '--js-flags=--no-maglev --no-turbofan',
  ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
];

export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  workers: '100%',
  forbidOnly: !!process.env['CI'],
  reporter: 'list',
  // Slow computers get the time that they need. What fails is tried again, and that try is recorded.
  timeout: 90_000,
  expect: { timeout: 20_000 },
  retries: 1,
  use: {
    baseURL: app,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-US',
    contextOptions: { reducedMotion: 'reduce' },
    // The browser knows the app already; what a test has stored goes.
    reuseContext: true,
    launchOptions: { executablePath: findChromium(), args: browserSettings },
    trace: 'on-first-retry',
  },
  webServer: [
    { command: 'vite preview --outDir dist/development --port 8100 --strictPort', url: app, reuseExistingServer: true },
    { command: 'node simulator/main.ts', port: 8101, reuseExistingServer: true },
  ],
});
