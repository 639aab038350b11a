/** Draws the pictures of src/assets/img. Run it by hand after a change: the results are kept in Git. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium } from '@playwright/test';
import { findChromium } from './chromium.ts';
import { partnerPictures, type Picture, pictures } from './pictures/pictures.ts';
import { signs } from './pictures/signs.ts';

const source = join(import.meta.dirname, '../src');
const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });
const page = await browser.newPage({ deviceScaleFactor: 2 });

function write(path: string, content: string | Buffer): void {
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, content);
}

async function draw(all: Record<string, Picture>, folder: string): Promise<void> {
  for (const [name, { width, height, drawing }] of Object.entries(all)) {
    await page.setViewportSize({ width, height });
    await page.setContent(
      `<style>body{margin:0}svg{display:block}</style>
      <svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${drawing}</svg>`,
    );
    write(join(source, folder, `${name}.png`), await page.screenshot({ omitBackground: true }));
  }
}

for (const [name, svg] of Object.entries(signs)) write(join(source, 'assets/img', `${name}.svg`), svg);
await draw(pictures, 'assets/img');
await draw(partnerPictures, 'assets-partner/img');
await browser.close();
