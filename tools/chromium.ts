import { exec } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { promisify } from 'node:util';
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

export async function installChromium(): Promise<void> {
  console.log('Installing Chromium for the browser tests …');
  const isDebian = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  const command = isDebian
    ? 'apt-get update && apt-get install -y --no-install-recommends chromium'
    : 'npx playwright install chromium';
  await promisify(exec)(command, { maxBuffer: Infinity }).catch(({ stderr }) => console.error(stderr));
}
