import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * The files of a build that load together: those with the given names, such as "home-page", and all files that they
 * import.
 */
export function filesAtOnce(folder: string, names: string[]): Set<string> {
  const found = new Set<string>();
  const add = (file: string) => {
    if (found.has(file)) return;
    found.add(file);
    const code = readFileSync(join(folder, file), 'utf8');
    for (const [, next] of code.matchAll(/(?:from|import)\s*"\.\/([^"]+)"/g)) add(next);
  };
  const isNamed = (file: string) => file.endsWith('.js') && names.includes(file.replace(/(-[\w-]{8})?\.js$/, ''));
  readdirSync(folder).filter(isNamed).forEach(add);
  return found;
}
