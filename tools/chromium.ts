import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';

/** The browser for the tests: `CHROMIUM_PATH`, one of the computer's, or the one that Playwright keeps. */
export function findChromium(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  const names = ['chromium', 'chromium-browser', 'google-chrome'];
  return [
    process.env['CHROMIUM_PATH'] ?? '',
    ...folders.flatMap((folder) => names.map((name) => join(folder, name))),
    chromium.executablePath(),
  ].find(existsSync);
}

export function installChromium(): void {
  console.log('Installing Chromium for the browser tests …');
  const isDebian = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  const command = isDebian ? 'apt-get update && apt-get install -y chromium' : 'npx playwright install chromium';
  const { status, stderr } = spawnSync(command, { shell: true, encoding: 'utf8' });
  if (status !== 0) console.error(stderr);
}
