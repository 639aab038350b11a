// Prints the current one-time password of a demo account, or for a key that the app has shown:
//   npx node simulator/one-time-password.ts mfa@example.com
import { demoAccounts } from './demo-accounts.ts';
import { oneTimePassword } from './sign-on/one-time-password.ts';

const wanted = process.argv[2] ?? 'mfa@example.com';
const address = wanted.replace(/\+.*@/, '@');
const key = address.includes('@') ? demoAccounts.find((account) => account.email === address)?.mfaKey : wanted;
console.log(key ? oneTimePassword(key) : `${wanted} has no second factor`);
