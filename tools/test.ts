/** Runs all checks and tests in parallel, and prints how many have passed. */
import { spawn } from 'node:child_process';
import { stripVTControlCharacters } from 'node:util';
import { findChromium, installChromium } from './chromium.ts';

let passed = 0;
let failed = 0;

/** Adds up the numbers in the last lines of the test runners: "Tests  2 passed", "2 passed (3s)" or "pass 2". */
function count(output: string, word: 'pass' | 'fail'): number {
  const lines = new RegExp(`^\\W*(?:Tests .*?)?(\\d+) ${word}ed|^\\W*${word} (\\d+)`, 'gm');
  return [...output.matchAll(lines)].reduce((sum, line) => sum + Number(line[1] ?? line[2]), 0);
}

/** Runs a command. A command without tests counts as one. */
async function run(name: string, command: string): Promise<boolean> {
  const start = performance.now();
  const child = spawn(command, { shell: true, stdio: ['ignore', 'pipe', 'pipe'] });
  let output = '';
  for (const stream of [child.stdout, child.stderr])
    stream.on('data', (data) => (output += stripVTControlCharacters(String(data))));
  const isGood = await new Promise<boolean>((resolve) => child.on('close', (code) => resolve(code === 0)));

  const fails = count(output, 'fail') || Number(!isGood);
  const passes = count(output, 'pass') || Number(isGood);
  passed += passes;
  failed += fails;
  const seconds = Math.round((performance.now() - start) / 1000);
  console.log(`${name}: ${passes} passed, ${fails} failed (${seconds} s)`);
  // Tests that passed only on the second attempt are printed, too.
  if (!isGood || / flaky$/m.test(output)) console.log(output);
  return isGood;
}

async function testInBrowser(): Promise<void> {
  const [isBuilt] = await Promise.all([
    run('Build', 'npm run ng -- build --configuration development'),
    installChromium(),
  ]);
  if (!findChromium()) {
    console.error('The browser tests need Chromium: install it, or set CHROMIUM_PATH to its program.');
    failed++;
  } else if (isBuilt) {
    await run('Browser tests', 'playwright test');
  }
}

// The types are checked separately, so the builds don't check them again.
process.env['NG_BUILD_TYPE_CHECK'] = '0';
// Each worker loads the whole app.
process.env['VITEST_MAX_WORKERS'] = '2';
await Promise.all([
  run('Types', 'npm run types'),
  run('Lint', 'npm run lint'),
  run('Formatting', 'prettier --check --cache .'),
  run('Texts', 'node tools/check-texts.ts'),
  run('Phone projects', 'node tools/check-phone.ts'),
  run('Unit tests', 'npm run ng -- test'),
  run('Simulator', 'node --test --test-isolation=none "simulator/**/*.test.ts"'),
  testInBrowser(),
]);
console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
