const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** Letters and digits that nobody can guess. */
export function generateRandomString(length: number): string {
  // The bytes above the last whole multiple would favour the first letters.
  const limit = 256 - (256 % alphabet.length);
  let text = '';
  while (text.length < length) {
    const usable = crypto.getRandomValues(new Uint8Array(length)).filter((byte) => byte < limit);
    text += Array.from(usable, (byte) => alphabet[byte % alphabet.length]).join('');
  }
  return text.slice(0, length);
}

/** What the sign-on service is told of a secret that it gets to see only later. */
export async function generateCodeChallenge(verifier: string): Promise<string> {
  const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(verifier));
  return btoa(String.fromCharCode(...new Uint8Array(digest)))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replaceAll('=', '');
}
