/**
 * Runs before `npm start` and `npm test`, with any version of Node.js: installs what is missing, including the
 * project's own Node.js, and generates files.
 */
import { execSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import process from 'node:process';
import { fileURLToPath } from 'node:url';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));

const packagesIn = (lockFile) => JSON.parse(readFileSync(lockFile, 'utf8')).packages;

function isInstalled() {
  if (!existsSync('node_modules/.package-lock.json') || !existsSync('node_modules/node/bin')) {
    return false;
  }
  const installed = packagesIn('node_modules/.package-lock.json');
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  );
}

/** Runs a command. If it fails, prints a line and exits. */
function run(command, failure) {
  try {
    execSync(command, { stdio: 'inherit' });
  } catch {
    giveUp(`${failure}: see the lines above.`);
  }
}

function giveUp(message) {
  console.error(message);
  process.exit(1);
}

if (parseInt(process.versions.node) < 20) {
  giveUp(`Node.js 20 or later is needed; this is ${process.version}.`);
}
if (!isInstalled()) {
  console.log('Installing packages, which takes a minute or two …');
  run('npm ci --loglevel=error', 'The packages could not be installed');
}
run('npm run --silent assets', 'The texts and icons could not be made');
