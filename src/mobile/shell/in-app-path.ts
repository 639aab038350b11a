/** Returns an address from outside the app if it belongs to a page of the app, else that of the list of sites. */
export function inAppPath(url: string): string {
  return /^(?!.*(\/\/|\\))\//s.test(url) ? url : '/site-list';
}
