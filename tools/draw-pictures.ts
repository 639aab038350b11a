/** Draws the pictures of src/assets/img. Run it by hand after a change: the results are kept in Git. */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium } from '@playwright/test';
import { findChromium } from './chromium.ts';
import { fills } from './pictures/parts.ts';
import { partnerPictures, type Picture, pictures } from './pictures/pictures.ts';
import { signs } from './pictures/signs.ts';

const root = join(import.meta.dirname, '..');
const typeface = readFileSync(join(import.meta.dirname, 'pictures/outfit/outfit-semibold.woff2'));
const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });
const page = await browser.newPage({ deviceScaleFactor: 3, viewport: { width: 800, height: 600 } });
await page.setContent(
  `<style>
    @font-face { font-family: Outfit; src: url(data:font/woff2;base64,${typeface.toString('base64')}) }
    svg { position: absolute; left: 300px; top: 300px; overflow: visible; font-family: Outfit }
  </style>
  <svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"><defs>${fills}</defs><g></g></svg>`,
);

function write(path: string, content: string | Buffer): void {
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, content);
}

/** Where the page shows anything. */
async function findDrawing(): Promise<{ x: number; y: number; width: number; height: number }> {
  const screenshot = await page.screenshot({ omitBackground: true });
  return page.evaluate(
    async (data) => {
      const image = await createImageBitmap(await (await fetch(data)).blob());
      const context = new OffscreenCanvas(image.width, image.height).getContext('2d')!;
      context.drawImage(image, 0, 0);
      const pixels = context.getImageData(0, 0, image.width, image.height).data;
      let [left, top, right, bottom] = [image.width, image.height, 0, 0];
      for (let i = 3; i < pixels.length; i += 4) {
        if (pixels[i]) {
          const [x, y] = [((i - 3) / 4) % image.width, Math.floor(i / 4 / image.width)];
          [left, top] = [Math.min(left, x), Math.min(top, y)];
          [right, bottom] = [Math.max(right, x + 1), Math.max(bottom, y + 1)];
        }
      }
      const scale = devicePixelRatio;
      return { x: left / scale, y: top / scale, width: (right - left) / scale, height: (bottom - top) / scale };
    },
    `data:image/png;base64,${screenshot.toString('base64')}`,
  );
}

async function draw(all: Record<string, Picture>, folder: string): Promise<void> {
  for (const [name, { size, drawing }] of Object.entries(all)) {
    await page.evaluate(async (content) => {
      document.querySelector('g')!.innerHTML = content;
      await document.fonts.ready;
    }, drawing);
    const clip = size ? { x: 300, y: 300, width: size[0], height: size[1] } : await findDrawing();
    write(join(root, folder, `${name}.png`), await page.screenshot({ clip, omitBackground: true }));
  }
}

for (const [name, svg] of Object.entries(signs)) write(join(root, 'src/assets/img', `${name}.svg`), svg);
await draw(pictures, 'src/assets/img');
await draw(partnerPictures, 'src/assets-partner/img');
await browser.close();
