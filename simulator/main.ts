/*
 * Starts the simulated cloud on the loopback address and, once it listens, prints the accounts to
 * sign in with and the serial numbers of the stock devices that have no ignoredReason.
 */
import { demoAccounts, demoPassword } from './demo-accounts.ts';
import { stock } from './onboarding/state/stock.ts';
import { createSimulator } from './server.ts';

const port = 8101;

createSimulator(console.log).listen(port, '127.0.0.1', () => {
  const free = stock.filter((device) => !device.ignoredReason).map((device) => device.serialNumber);
  console.log(`The simulated cloud answers on http://localhost:${port}. Sign in with the password ${demoPassword} as`);
  for (const { email, shows } of demoAccounts) console.log(`  ${email.padEnd(24)}${shows}`);
  console.log(`Devices to add, by serial number: ${free.join(' ')}`);
});
