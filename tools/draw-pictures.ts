/** Draws the pictures of src/assets/img. Run it by hand after a change: the results are kept in Git. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium } from '@playwright/test';
import { findChromium } from './chromium.ts';
import { pictures } from './pictures/pictures.ts';
import { signs } from './pictures/signs.ts';

const target = join(import.meta.dirname, '../src/assets/img');

function fileFor(name: string): string {
  const path = join(target, name);
  mkdirSync(dirname(path), { recursive: true });
  return path;
}

for (const [name, svg] of Object.entries(signs)) {
  writeFileSync(fileFor(`${name}.svg`), svg);
}
const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });
const page = await browser.newPage({ deviceScaleFactor: 2 });
for (const [name, { width, height, drawing }] of Object.entries(pictures)) {
  await page.setViewportSize({ width, height });
  await page.setContent(
    `<style>body{margin:0}svg{display:block}</style>
    <svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${drawing}</svg>`,
  );
  await page.screenshot({ path: fileFor(`${name}.png`), omitBackground: true });
}
await browser.close();
