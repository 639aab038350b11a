/** Where the pages of a site lie in the app. */
export const sitePath = (siteId: string): string => `/site/${encodeURIComponent(siteId)}`;
