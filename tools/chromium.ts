import { exec } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { promisify } from 'node:util';
import { chromium } from '@playwright/test';

/** Debian's Chromium without windows. The tests run in two thirds of the time with it. */
const headless = 'chromium-headless-shell';

/** Finds the browser for the tests: the one in `CHROMIUM_PATH`, an installed one, or the one of Playwright. */
export function findChromium(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  const names = [headless, 'chromium', 'chromium-browser', 'google-chrome'];
  return [
    process.env['CHROMIUM_PATH'] ?? '',
    ...names.flatMap((name) => folders.map((folder) => join(folder, name))),
    chromium.executablePath(),
  ].find(existsSync);
}

/** Installs Chromium if there is none. */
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
