/** The URL as browsers write it; a text that is none stays as typed. It is not logged, since it may hold a password. */
export function normalizeUrl<Text extends string | null | undefined>(text: Text): Text | string {
  if (!text || URL.canParse(text)) {
    return text && new URL(text).href;
  }
  console.warn('The redirect URL of the guest portal cannot be parsed.');
  return text;
}
