import { createHmac, randomBytes } from 'node:crypto';

const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567';
const periodInSeconds = 30;

/** A new key in the format for authenticator apps. */
export function newAuthenticatorKey(): string {
  return Array.from(randomBytes(32), (byte) => alphabet[byte % 32]).join('');
}

/** The code that an authenticator app shows for the key (RFC 6238 with SHA-1, 30 seconds, 6 digits). */
export function oneTimePassword(key: string, time = Date.now() / 1000): string {
  const counter = Buffer.alloc(8);
  counter.writeBigUInt64BE(BigInt(Math.floor(time / periodInSeconds)));
  const digest = createHmac('sha1', decodeKey(key)).update(counter).digest();
  const offset = digest[digest.length - 1] & 0xf;
  return String((digest.readUInt32BE(offset) & 0x7fffffff) % 1_000_000).padStart(6, '0');
}

/** Also accepts the codes before and after the current one, since clocks can differ. */
export function isOneTimePassword(key: string, code: string): boolean {
  const now = Date.now() / 1000;
  return [-periodInSeconds, 0, periodInSeconds].some((shift) => oneTimePassword(key, now + shift) === code);
}

function decodeKey(key: string): Buffer {
  const bits = Array.from(key.toUpperCase(), (letter) => alphabet.indexOf(letter).toString(2).padStart(5, '0')).join(
    '',
  );
  return Buffer.from((bits.match(/.{8}/g) ?? []).map((byte) => parseInt(byte, 2)));
}
