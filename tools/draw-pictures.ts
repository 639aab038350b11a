/** Draws the pictures of the app. Run it after changes of a drawing, and commit the results. */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { findChromium } from './chromium.ts';
import { phonePictures } from './pictures/brand.ts';
import { at, fills } from './pictures/parts.ts';
import { partnerPictures, type Picture, pictures } from './pictures/pictures.ts';
import { signs } from './pictures/signs.ts';

const root = join(import.meta.dirname, '..');
/**
 * The font is embedded in the page as base64, so the page needs no server to load it.
 */
const typeface = readFileSync(join(import.meta.dirname, 'pictures/outfit/outfit-semibold.woff2'), 'base64');
/**
 * All calls of `draw` share this browser. If `findChromium` returns undefined, Playwright looks
 * for its own.
 */
const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });

function write(path: string, content: string | Buffer): void {
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, content);
}

/** Removes the empty space around a drawing. */
async function crop(page: Page, screenshot: Buffer): Promise<Buffer> {
  // The browser decodes the PNG. Only serializable values pass between Node.js and the page, so
  // the picture goes in as a data URL and comes back as a list of numbers.
  const cropped = await page.evaluate(
    async (data) => {
      const image = await createImageBitmap(await (await fetch(data)).blob());
      const { width, height } = image;
      const context = new OffscreenCanvas(width, height).getContext('2d')!;
      context.drawImage(image, 0, 0);
      const pixels = context.getImageData(0, 0, width, height);
      // The edges start at the opposite sides, so the first visible pixel sets all four. Right and
      // bottom lie one past the last pixel: a single pixel at x = 10 gives 10 and 11, a width of
      // 1. At least one pixel must be visible.
      let [left, top, right, bottom] = [width, height, 0, 0];
      for (let y = 0; y < height; y++) {
        for (let x = 0; x < width; x++) {
          // Each pixel has four bytes, the last of which is its opacity. Even faint pixels count,
          // so soft edges are kept.
          if (pixels.data[(y * width + x) * 4 + 3]) {
            [left, top] = [Math.min(left, x), Math.min(top, y)];
            [right, bottom] = [Math.max(right, x + 1), y + 1];
          }
        }
      }
      const result = new OffscreenCanvas(right - left, bottom - top);
      result.getContext('2d')!.putImageData(pixels, -left, -top);
      return [...new Uint8Array(await (await result.convertToBlob()).arrayBuffer())];
    },
    `data:image/png;base64,${screenshot.toString('base64')}`,
  );
  return Buffer.from(cropped);
}

/**
 * A picture without a size is centred on a page of 600 × 400 and cropped afterwards. One with a
 * size keeps it, and its drawing counts from the top left corner.
 */
async function draw(all: Record<string, Picture>, folder: string, deviceScaleFactor = 3): Promise<void> {
  const page = await browser.newPage({ deviceScaleFactor });
  await page.setContent(
    `<style>
      @font-face { font-family: Outfit; src: url(data:font/woff2;base64,${typeface}) }
      svg { position: absolute; inset: 0; width: 100%; height: 100%; font-family: Outfit }
    </style>
    <svg xmlns="http://www.w3.org/2000/svg"><defs>${fills}</defs><g></g></svg>`,
  );
  // Browsers load a font only when text needs it. Without this wait, the first screenshot could
  // show another typeface.
  await page.evaluate(() => document.fonts.load('1em Outfit'));
  for (const [name, { size, drawing }] of Object.entries(all)) {
    const [width, height] = size ?? [600, 400];
    await page.setViewportSize({ width, height });
    await page
      .locator('g')
      .first()
      .evaluate((group, content) => (group.innerHTML = content), size ? drawing : at(width / 2, height / 2, drawing));
    // `crop` needs the transparent background to find the edges of the drawing.
    const screenshot = await page.screenshot({ omitBackground: true });
    write(join(root, folder, `${name}.png`), size ? screenshot : await crop(page, screenshot));
  }
  await page.close();
}

for (const [name, svg] of Object.entries(signs)) write(join(root, 'src/assets/img', `${name}.svg`), svg);
await draw(pictures, 'src/assets/img');
await draw(partnerPictures, 'src/assets-partner/img');
// The names are already paths from the root. With a scale of 1, a size of 1024 gives a PNG 1024
// pixels wide.
await draw(phonePictures, '.', 1);
await browser.close();
