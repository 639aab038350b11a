/**
 * The URL as browsers write it. A text that is no URL is returned as it is. Nothing is logged, since the URL may hold a
 * password.
 */
export function normalizeUrl<Text extends string | null | undefined>(text: Text): Text | string {
  if (!text || URL.canParse(text)) {
    return text && new URL(text).href;
  }
  console.warn('The redirect URL of the guest portal cannot be parsed.');
  return text;
}
