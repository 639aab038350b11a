const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** A random text of letters and digits that can't be guessed. */
export function generateRandomString(length: number): string {
  // Bytes above the last multiple are skipped: they would make the first letters more frequent.
  const limit = 256 - (256 % alphabet.length);
  let text = '';
  while (text.length < length) {
    const usable = crypto.getRandomValues(new Uint8Array(length)).filter((byte) => byte < limit);
    text += Array.from(usable, (byte) => alphabet[byte % alphabet.length]).join('');
  }
  return text.slice(0, length);
}

/** The hash of a secret. The sign-on service gets it first, and checks it when the app sends the secret later. */
export async function generateCodeChallenge(verifier: string): Promise<string> {
  const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(verifier));
  return btoa(String.fromCharCode(...new Uint8Array(digest)))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replaceAll('=', '');
}
