/** Builds the icon font, its style sheet and the SVG sprite, unless they are up to date. */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const root = join(import.meta.dirname, '..');
const target = join(root, 'src/assets/fonts');
const stateFile = join(target, '.state');

/** A hash of everything that the result depends on. */
function currentState(): string {
  const hash = createHash('sha256').update(readFileSync(join(root, 'package-lock.json')));
  const folder = join(import.meta.dirname, 'icons');
  for (const file of readdirSync(folder).sort()) {
    hash.update(file).update(readFileSync(join(folder, file)));
  }
  return hash.digest('hex');
}

const state = currentState();
if (!existsSync(stateFile) || readFileSync(stateFile, 'utf8') !== state) {
  mkdirSync(target, { recursive: true });
  const { buildFont } = await import('./icons/build-font.ts');
  await buildFont(target);
  writeFileSync(stateFile, state);
}
