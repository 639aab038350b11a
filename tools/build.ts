/**
 * Builds the app for release into dist/app and checks the result: its size, and that it contains nothing of the
 * simulated cloud or the galleries. Arguments are passed to `ng build`.
 */
import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';
import { filesAtOnce } from './files-at-once.ts';

/**
 * The size of the first page and everything that it loads. Modules that only other pages need must be in other files.
 */
const greatestStart = 200;
/** The size of the first page and the home page of a signed-in user. */
const greatestHome = 275;
const greatestChunk = 100;
const folder = 'dist/app';

const credentials = { SSO_CLIENT_ID: 'TOVANEL_SSO_CLIENT_ID', SSO_ADMIN_CREDENTIAL: 'TOVANEL_SSO_ADMIN_CREDENTIAL' };
const missing = Object.values(credentials).filter((variable) => !process.env[variable]);
const defines = Object.entries(credentials).flatMap(([name, variable]) => [
  '--define',
  `${name}=${JSON.stringify(process.env[variable] ?? '')}`,
]);

const ng = join('node_modules', '@angular', 'cli', 'bin', 'ng.js');
const { status } = spawnSync(process.execPath, [ng, 'build', ...defines, ...process.argv.slice(2)], {
  stdio: 'inherit',
});
if (status !== 0) process.exit(1);

const files = readdirSync(folder).filter((name) => name.endsWith('.js'));
const code = new Map(files.map((name) => [name, readFileSync(join(folder, name), 'utf8')]));
const kilobytes = (names: string[]) =>
  Math.ceil(names.reduce((sum, name) => sum + brotliCompressSync(code.get(name)!).length, 0) / 1000);

const start = filesAtOnce(folder, ['main']);
const home = filesAtOnce(folder, ['home']);
const chunks = files
  .filter((name) => !start.has(name) && !home.has(name))
  .map((name) => ({ name, size: kilobytes([name]) }));
const problems = [
  ...chunks.filter(({ size }) => size > greatestChunk).map(({ name, size }) => `${name} has ${size} kB compressed.`),
  ...files
    .filter((name) => /localhost:810|simulator|app-gallery/.test(code.get(name)!))
    .map((name) => `${name} holds a trace of the simulated cloud or of a gallery.`),
];
const startSize = kilobytes([...start]);
if (startSize > greatestStart) problems.push(`The app starts with ${startSize} kB of JavaScript compressed.`);
const homeSize = kilobytes([...home]);
if (homeSize > greatestHome) problems.push(`The home page starts with ${homeSize} kB of JavaScript compressed.`);

console.log(
  `JavaScript compressed: ${startSize} kB at the start, ${homeSize} kB for the home page, then at most ${Math.max(...chunks.map(({ size }) => size))} kB at once.`,
);
if (missing.length) console.log(`Nobody can sign in to this build: ${missing.join(' and ')} not set.`);
for (const problem of problems) console.error(problem);
process.exitCode = problems.length ? 1 : 0;
