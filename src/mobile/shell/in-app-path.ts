/** An address that came from outside if it is a page of this app, else the list of sites. */
export function inAppPath(url: string): string {
  return /^(?!.*(\/\/|\\))\//s.test(url) ? url : '/site-list';
}
