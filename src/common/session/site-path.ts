/** The common start of the paths of a site's pages. */
export const sitePath = (siteId: string): string => `/site/${encodeURIComponent(siteId)}`;
