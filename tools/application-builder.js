/**
 * Builds the app like Angular does, and then changes the result so that it starts faster:
 *
 * - The home page of a signed-in user needs only two files. Angular makes a file of each group of modules that the same
 *   pages share. There were sixty, and each took a request.
 * - In a release, Android compiles the first file as a whole while it loads, and not function by function when they are
 *   called. The first page shows a sixth sooner.
 */
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join, resolve } from 'node:path';
import { buildApplication } from '@angular/build';
import { createBuilder } from '@angular-devkit/architect';
import { rolldown } from 'rolldown';
import { filesAtOnce } from './files-at-once.ts';

const FIRST = 'main.js';

export default createBuilder(async function* (options, context) {
  const { base = options.outputPath, browser = 'browser' } = Object(options.outputPath);
  const folder = resolve(context.workspaceRoot, base, browser);
  for await (const result of buildApplication(options, context)) {
    if (result.success) {
      await joinHome(folder, options.optimization);
      if (options.optimization) {
        const first = join(folder, FIRST);
        writeFileSync(first, `//# allFunctionsCalledOnLoad\n${readFileSync(first, 'utf8')}`);
      }
    }
    yield result;
  }
});

async function joinHome(folder, isMinified) {
  const home = filesAtOnce(folder, ['site-list-routes', 'site-routes', 'home-page']);
  // The sign-in page shares some modules with the home page, but must not wait for the others.
  const signIn = filesAtOnce(folder, ['login-page']);
  const isFor = (page) => (id) => page.has(basename(id));

  const bundle = await rolldown({ input: join(folder, FIRST), preserveEntrySignatures: 'allow-extension' });
  const { output } = await bundle.generate({
    // Short names are needed in development, too: without them, browser tests take 5 % longer.
    minify: { mangle: !isMinified && { keepNames: true }, compress: false },
    chunkFileNames: ({ name }) => `${name.replace(/-[\w-]{8}$/, '')}-[hash].js`,
    codeSplitting: {
      groups: [
        { name: 'main', tags: ['$initial'] },
        { name: 'shared', test: isFor(home.intersection(signIn)) },
        { name: 'home', test: isFor(home) },
      ],
    },
  });
  await bundle.close();
  const files = readdirSync(folder);
  const joined = new Set(output.flatMap(({ moduleIds }) => moduleIds.map((id) => basename(id))));
  files.filter((file) => joined.has(file)).forEach((file) => rmSync(join(folder, file)));
  output.forEach(({ fileName, code }) => writeFileSync(join(folder, fileName), code));
}
