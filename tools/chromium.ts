import { exec } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { promisify } from 'node:util';
import { chromium } from '@playwright/test';

/** That of Debian without any windows, in which the tests take two thirds of the time. */
const headless = 'chromium-headless-shell';

/** The browser for the tests: `CHROMIUM_PATH`, one of the computer's, or the one that Playwright keeps. */
export function findChromium(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  const names = [headless, 'chromium', 'chromium-browser', 'google-chrome'];
  return [
    process.env['CHROMIUM_PATH'] ?? '',
    ...names.flatMap((name) => folders.map((folder) => join(folder, name))),
    chromium.executablePath(),
  ].find(existsSync);
}

/** Sees to it that there is one. */
export async function installChromium(): Promise<void> {
  const found = findChromium();
  const canInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get') && !process.env['CHROMIUM_PATH'];
  if (canInstall ? found?.endsWith(headless) : found) return;
  console.log('Installing Chromium for the browser tests …');
  const command = canInstall
    ? `apt-get update && apt-get install -y --no-install-recommends ${headless}`
    : 'npx playwright install chromium';
  await promisify(exec)(command, { maxBuffer: Infinity }).catch(({ stderr }) => console.error(stderr));
}
