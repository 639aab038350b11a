/** Starts the app and a simulated cloud on this computer. */
import { type ChildProcess, spawn } from 'node:child_process';
import { connect } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

const appPort = 8100;
const cloudPort = 8101;

const answers = (port: number) =>
  new Promise<boolean>((resolve) => {
    const socket = connect(port, 'localhost', () => {
      socket.destroy();
      resolve(true);
    }).on('error', () => resolve(false));
  });

const parts: ChildProcess[] = [];

/** Starts a process. If it ends, the others are stopped, too. Errors are always printed. */
function start(output: 'inherit' | 'ignore', ...args: string[]): void {
  const part = spawn(process.execPath, args, { stdio: ['inherit', output, 'inherit'] });
  part.on('exit', () => stop(1));
  parts.push(part);
}

function stop(code: number): void {
  for (const part of parts) part.kill();
  process.exit(code);
}

for (const port of [appPort, cloudPort]) {
  if (await answers(port)) {
    console.error(`Port ${port} is in use. End the program that uses it and start again.`);
    process.exit(1);
  }
}
process.on('SIGINT', () => stop(0)).on('SIGTERM', () => stop(0));
console.log('Building the app …');
// Its output is hidden, since the long lists of files would hide the addresses.
start('ignore', 'node_modules/@angular/cli/bin/ng.js', 'serve');
while (!(await answers(appPort))) await wait(200);
console.log(`\nThe app is at http://localhost:${appPort}. Ctrl-C ends it.`);
start('ignore', '--watch-path=src/texts', '--watch-preserve-output', 'tools/join-texts.ts');
start('inherit', 'simulator/main.ts');
